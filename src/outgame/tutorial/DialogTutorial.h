// A character explains something, page by page. A tap anywhere leads to the next page, and out after the last.
#pragma once

#include "ui/dialog/DialogBase.h"

class CustomUIButton;
class CustomUILabel;
class UITexture;

class DialogTutorial final : public DialogBase {
public:
    void InitParam(const List<std::string>& textArray, Action<> tutorialEndCallback);
    void Fields(FieldList& list) override;

private:
    void Init() override;
    void finishHide() override;
    void onClickNextButton();
    void setTutorial();

    Ref<CustomUILabel> tutorialExpain, nameLabel, pageLabel;
    Ref<UITexture> guide;
    Ref<CustomUIButton> touchCollider;

    List<std::string> pages;
    int currentPage = 0;
    Action<> endCallback;
};
