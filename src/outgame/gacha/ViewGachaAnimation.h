// Shows how those who were drawn arrive, and leads to the result.
#pragma once

#include "ui/screen/ViewBase.h"

class CustomUIButton;
class TweenAlpha;
class UIPanel;

class ViewGachaAnimation final : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override { callbackFinishView(); }
    void OnBackKey() override {}   // it can only be skipped

    void Fields(FieldList& list) override;

private:
    void skipExec();

    Ref<UIPanel> skipButtonPanel;   // in front of everybody
    Ref<CustomUIButton> skipButton;
    Ref<TweenAlpha> curtain;
    bool hasPresentation = false;
    bool isChangeView = false;
};
