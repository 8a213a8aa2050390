/*
 * Registers its object's animation with the ViewAnimationManager, either in Wake from the
 * template's values or later from code, and removes it when the object is destroyed.
 */
#include "ui/screen/TweenPatternSetting.h"

#include "ui/screen/ViewManager.h"

FIELDS(TweenPatternSetting, startTiming, pattern, startDelay, destoryOnFinishSlideIn, excludePlayingJudgment,
       createStandbyObject, standbyObjectStartTiming)

void TweenPatternSetting::Wake() { CreateAndRegisterTweenParam(startTiming, pattern, createStandbyObject); }

void TweenPatternSetting::CreateAndRegisterTweenParam(eStartTiming timing, ePattern newPattern, bool hasStandbyObject)
{
    // NONE returns before isCreated is set, so a Wake without a pattern leaves the one
    // registration to a later call.
    if (newPattern == ePattern::NONE || std::exchange(isCreated, true))
        return;
    auto animations = ViewAnimationManager::Instance();
    animations->CreateAndRegisterTweenParam(
        {sceneObject, newPattern, timing, startDelay, destoryOnFinishSlideIn, excludePlayingJudgment});
    // The hiding has no delay of its own and is always left out of the playing judgment.
    if (hasStandbyObject)
        animations->CreateAndRegisterTweenParam(
            {sceneObject, ePattern::WIDGET_OFF, standbyObjectStartTiming, 0, destoryOnFinishSlideIn, true}, true);
}

void TweenPatternSetting::CreateStepwise(const Component& plate, int line)
{
    Ref<TweenPatternSetting> entrance = plate.sceneObject->GetComponentInChildren<TweenPatternSetting>();
    if (!entrance || !ViewManager::Instance()->IsChanging())
        return;
    // Must be set before the call below, which reads it.
    entrance->startDelay = CalcStepwiseDelay(line);
    entrance->CreateAndRegisterTweenParam(eStartTiming::ON_START_VIEW_SLIDE_IN, ePattern::SCALE_IN, true);
}

void TweenPatternSetting::OnDestroy()
{
    // The manager may be gone already when the object is destroyed.
    if (auto animations = ViewAnimationManager::Instance())
        animations->UnregisterTweenParam(*sceneObject);
}
