// Lifts objects of the screen above a dark backdrop, and puts them back when it is closed.
#pragma once

#include "ui/dialog/DialogBase.h"

class DialogFocusObject final : public DialogBase {
public:
    void SetFocus(Action<> finishShowCallback, const List<Ref<SceneObject>>& objects);

protected:
    void finishShow() override { onFinishShow(); }
    void finishHide() override;

private:
    struct Lifted {
        Ref<SceneObject> object, parent;
        Vector3 position, scale;
    };
    List<Lifted> lifted;
    Action<> onFinishShow;
};
