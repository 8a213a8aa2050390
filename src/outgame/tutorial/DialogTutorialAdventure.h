// A story of the tutorial, over the screen that it belongs to. Stories can't be played yet: the dialog says so, and a tap
// goes on as at a story's end.
#pragma once

#include "ui/dialog/DialogBase.h"

class CustomUIButton;

class DialogTutorialAdventure final : public DialogBase {
public:
    void InitParam(Action<> finishHide, Action<> finishShow);
    void Fields(FieldList& list) override;

private:
    void Init() override;
    void finishShow() override { finishShowCallBack(); }
    void finishHide() override { std::exchange(finishHideCallBack, nullptr)(); }

    Ref<CustomUIButton> touchCollider;
    Action<> finishHideCallBack, finishShowCallBack;
};
