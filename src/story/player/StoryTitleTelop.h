// The picture of a chapter's title: it fades in while it blurs the scene, stays, and fades out. Meanwhile taps are held.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class BlurOptimized;
class TweenAlpha;
class UITexture;

class StoryTitleTelop final : public Component {
public:
    void Setup(int telopId, Action<> callback);   // told once it is gone
    void PlayFadeIn();
    void PlayFadeOut();
    void CutOffBlur();   // for devices that are not the fastest

    void Fields(FieldList& list) override;

protected:
    void Wake() override;
    void Update() override;

private:
    void OnFadedIn();
    void OnFadedOut();

    Ref<UITexture> telopTexture;
    Ref<BlurOptimized> blur;
    Ref<TweenAlpha> telopTextureAlpha;
    float fullBlurSize = 0, toBlurSize = 0, stepBlurSize = 0;   // a step is a frame's
    bool enableBlur = true;
    Action<> callback;
    Func<bool> holdTaps;
};
