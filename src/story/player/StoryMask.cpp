/*
 * Uses one texture for two jobs: a cover that takes taps, switched together with its collider, and
 * a coloured fade. The fades change only colour and alpha; EnableMask and DisableMask decide
 * whether the texture is on. A timed fade runs from Fade through the tween's finish handler into
 * FinishFade, which calls back.
 */
#include "story/player/StoryMask.h"

#include "engine/input/BoxCollider.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "outgame/tutorial/TutorialStoryManager.h"
#include "story/player/StoryChoiceController.h"
#include "story/player/StoryManager.h"
#include "story/scene/AdvDefine.h"

FIELDS(StoryMask, maskTexture, tweenFade, boxCollider)

void StoryMask::EnableMask(int sortingOrder)
{
    SetCovering(true);
    // Only ever raises the order: a panel already at 10 ignores a request for 5.
    if (auto panel = maskTexture->Panel(); panel && panel->SortingOrder() < sortingOrder)
        SetOrder(sortingOrder);
}

void StoryMask::DisableMask(TempData::eStoryType type)
{
    bool isDialog = type != TempData::eStoryType::NORMAL;
    Ref<StoryPlayer> player = isDialog ? Ref<StoryPlayer>(TutorialStoryManager::Instance()) : StoryManager::Instance();
    if (player && player->IsEndStory)
        return;
    auto choices = StoryChoiceController::Instance();
    // Dialog stories don't look at the choices. In a normal story a waiting choice keeps the
    // cover, though the order below still goes back to its default.
    if (isDialog || !choices || !choices->IsWaitSelect)
        SetCovering(false);
    SetOrder(isDialog ? AdvDefine::MASK_DEFAULT_SORT_ORDER_DIALOG_STORY : AdvDefine::MASK_DEFAULT_SORT_ORDER);
}

void StoryMask::SetCovering(bool isCovering)
{
    maskTexture->SetEnabled(isCovering);
    boxCollider->SetEnabled(isCovering);
}

void StoryMask::SetOrder(int sortingOrder)
{
    if (auto panel = maskTexture->Panel())
        panel->SetSortingOrder(sortingOrder);
    maskTexture->SetDepth(sortingOrder);
}

void StoryMask::ColorFadeOut(Color color, Action<> callback, float endAlpha, float fadeTime)
{
    maskTexture->SetColor(color);
    // No tween and no extra frame here: the callback runs before this method returns.
    if (fadeTime == 0) {
        maskTexture->SetAlpha(endAlpha);
        callback();
        return;
    }
    Fade(0, endAlpha, fadeTime, std::move(callback));
}

void StoryMask::ColorFadeIn(Color color, Action<> callback, float startAlpha, float fadeTime)
{
    maskTexture->SetColor(color);
    if (fadeTime == 0) {   // scripts give the alpha at which it stays
        maskTexture->SetAlpha(startAlpha);
        callback();
        return;
    }
    Fade(startAlpha, 0, fadeTime, std::move(callback));
}

void StoryMask::Fade(float from, float to, float seconds, Action<> callback)
{
    tweenFade->from = from;
    tweenFade->to = to;
    tweenFade->duration = seconds;
    // The range and duration are set first, so the reset starts from the new values.
    tweenFade->ResetToBeginning();
    tweenFade->SetOnFinished(Bind(this, [this, to, callback] { StartRoutine(FinishFade(to, callback)); }));
    tweenFade->PlayForward();
}

Routine StoryMask::FinishFade(float alpha, Action<> callback)
{
    maskTexture->SetAlpha(alpha);
    // Cleared before the callback, which may start another fade; clearing afterwards would remove
    // that fade's handler.
    tweenFade->onFinished.Clear();
    co_await NextFrame();
    callback();
}
