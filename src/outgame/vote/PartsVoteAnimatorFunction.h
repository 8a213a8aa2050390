// Lights up the podium. What the screen shows without it is how the reveal ends.
#pragma once

#include "ui/widget/AnimatorFunction.h"

class UITexture;

class PartsVoteAnimatorFunction final : public AnimatorFunction {
public:
    void SetViewCallback(Action<> callback) { viewCallback = std::move(callback); }   // at its end
    void StartAnimation();
    void StopAnimation();
    void CallEndAnimation();   // jumps there

    // For clips:
    void onAnimationEnd() { viewCallback(); }
    void drawingCalcParam();   // the cover is nearly clear

    bool OnClipEvent(const ClipEvent& event) override;
    void Fields(FieldList& list) override;

private:
    Ref<UITexture> blackTexture;
    Action<> viewCallback;
};
