/*
 * Shows the title's picture in a chain of callbacks: PlayFadeIn starts the alpha tween, its end
 * starts a wait, the wait starts PlayFadeOut, and the end of that releases the taps and tells the
 * caller. Beside this chain, Update moves the blur towards toBlurSize by one step a frame. Where
 * the blur is off, Update does nothing and the fades run without it.
 */
#include "story/player/StoryTitleTelop.h"

#include "core/device/QualityManager.h"
#include "engine/ui/UITexture.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "story/player/StoryManager.h"
#include "story/scene/StoryScene.h"
#include "ui/effect/BlurOptimized.h"
#include "ui/util/WaitComponent.h"

FIELDS(StoryTitleTelop, telopTexture, blur, telopTextureAlpha)

void StoryTitleTelop::Wake()
{
    enableBlur = QualityManager::GetGPUQualityLevel() >= GPUQualityLevel::Level_3;
    holdTaps = Bind(this, [] { return true; });
    // Kept here because PlayFadeIn sets the blur's own size to zero.
    fullBlurSize = blur->blurSize;
}

void StoryTitleTelop::Setup(int /*telopId*/, Action<> onGone) { callback = std::move(onGone); }

void StoryTitleTelop::PlayFadeIn()
{
    StoryManager::Instance()->SetTouchDelegate(holdTaps);
    telopTextureAlpha->SetOnFinished(Bind(this, &StoryTitleTelop::OnFadedIn));
    telopTextureAlpha->PlayForward();
    if (enableBlur)
        blur->SetEnabled(true);
    toBlurSize = fullBlurSize;
    blur->blurSize = 0;
    // Counts on 30 frames a second: with a fade of 0.5 seconds, a blur of 3 takes 15 steps of 0.2.
    stepBlurSize = toBlurSize / (telopTextureAlpha->duration * 30);
}

void StoryTitleTelop::Update()
{
    if (!blur->IsEnabled() || blur->blurSize == toBlurSize)
        return;
    // The last step lands on the target itself, or rounding could keep the sizes unequal and the
    // blur would swing around it.
    bool isLastStep = std::abs(toBlurSize - blur->blurSize) <= std::abs(stepBlurSize);
    blur->blurSize = isLastStep ? toBlurSize : blur->blurSize + stepBlurSize;
}

void StoryTitleTelop::OnFadedIn()
{
    constexpr int MAX_TIME_COUNT = 60;
    // The tween may end before the steps do.
    blur->blurSize = toBlurSize;
    auto& scene = *StoryManager::Instance()->StoryScene;
    WaitComponent::Wait(scene.sceneObject, MAX_TIME_COUNT * scene.CommandTimeScale(), Bind(this, &StoryTitleTelop::PlayFadeOut));
}

void StoryTitleTelop::PlayFadeOut()
{
    telopTextureAlpha->SetOnFinished(Bind(this, &StoryTitleTelop::OnFadedOut));
    telopTextureAlpha->PlayReverse();
    toBlurSize = 0;
    stepBlurSize = -stepBlurSize;
}

void StoryTitleTelop::OnFadedOut()
{
    blur->SetEnabled(false);
    StoryManager::Instance()->RemoveTouchDelegate(holdTaps);
    callback();
}

void StoryTitleTelop::CutOffBlur()
{
    if (QualityManager::GetGPUQualityLevel() != GPUQualityLevel::Level_4)
        blur->SetEnabled(false);
}
