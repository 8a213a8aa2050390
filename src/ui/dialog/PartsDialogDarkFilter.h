// The backdrop under a dialog: darkens the screen and takes the touches beside the dialog.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class BoxCollider;
class CustomUIButton;
class TweenAlpha;
class UIPanel;
class UIWidget;

class PartsDialogDarkFilter final : public Component {
public:
    void SetDark(bool isDark);   // otherwise it is invisible, and takes touches all the same
    void SetCollider(bool on);
    void SetDepth(int baseDepth);   // one below the dialog

    float GetDuration() const;
    void SetDuration(float seconds);
    void SetFinishCallback(Action<> callback);
    void PlayForward();
    void PlayReverse();
    bool IsAnimation() const { return GetDuration() > 0; }

    void SetOnClickDelegate(Action<> action, bool isCloseBackKey);
    void ClearOnClickDelegate();

    void Fields(FieldList& list) override;

private:
    Ref<UIWidget> curUITexture;
    Ref<BoxCollider> curBoxCollider;
    Ref<TweenAlpha> curTweenAlpha;
    Ref<UIPanel> curUiPanel;
    Ref<CustomUIButton> uiButton;
};
