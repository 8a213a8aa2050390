// Covers the screen: takes the taps while choices are open, and carries the fades to black, white and other colours.
#pragma once

#include "engine/ui/UITexture.h"
#include "player/TempData.h"

class BoxCollider;
class TweenAlpha;

class StoryMask final : public Component {
public:
    void EnableMask(int sortingOrder);
    void DisableMask(TempData::eStoryType type);   // it stays once the story has ended, and while a choice waits

    // `fadeTime` in seconds; 0 is at once. Both end a frame after the fade.
    void ColorFadeOut(Color color, Action<> callback, float endAlpha, float fadeTime);
    void ColorFadeIn(Color color, Action<> callback, float startAlpha, float fadeTime);

    void Fields(FieldList& list) override;

private:
    void SetCovering(bool isCovering);
    void SetOrder(int sortingOrder);
    void Fade(float from, float to, float seconds, Action<> callback);
    Routine FinishFade(float alpha, Action<> callback);

    Ref<UITexture> maskTexture;
    Ref<TweenAlpha> tweenFade;
    Ref<BoxCollider> boxCollider;
};
