/*
 * Moves groups of widgets by hanging them under animated pattern objects. Registering creates the
 * pattern and lists it with its timing; Play begins the entries of one timing, each after its own
 * delay through the delay manager. An entry goes from NONE to WAIT to PLAY, and IsPlaying reads
 * that state together with the pattern. Once a screen has come in, finished patterns are parked in
 * a pool, which Clear empties between two screens.
 */
#include "ui/screen/ViewAnimationManager.h"

#include "core/dispatch/DelayExecManager.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/figure/PartsNaviCharacter.h"
#include "ui/screen/TweenPattern.h"
#include "ui/screen/ViewDefine.h"

FIELDS(ViewAnimationManager, delayExecManager, usedTweenParamPool)

static constexpr int DELAY_EXEC_RECYCLE_LIST_SIZE = 64;

void ViewAnimationManager::onInit() { delayExecManager->CreateRecycleList(DELAY_EXEC_RECYCLE_LIST_SIZE); }

void ViewAnimationManager::CreateAndRegisterTweenParam(const SettingParam& setting, bool isSetTargetAsChild)
{
    Ref<SceneObject> target = setting.TargetTransform;
    // The template is found by name: SLIDE_IN_R becomes TWEEN_PATTERN_SLIDE_IN_R. A pattern
    // without such a resource gives NONE.
    auto resource = ParseEnum("TWEEN_PATTERN_" + NameOf(setting.Pattern), eResourceId::NONE);
    auto pattern = resourceMgr->InstantiateAndGetComponent<TweenPattern>(resource, target->Parent());
    if (!pattern)
        return;
    pattern->sceneObject->ChangeChildObjectLayer(target->layer);

    auto tween = MakeShared<TweenParam>();
    static_cast<SettingParam&>(*tween) = setting;
    tween->PatternObject = pattern;
    // Must be read here, before the group moves under the pattern, because Play sets the group's
    // own position to zero.
    tween->targetInitLocalPosition = target->LocalPosition();
    activeTweenParamList.Add(tween);
    if (isSetTargetAsChild)
        target->SetParent(pattern->sceneObject, false);
    if (setting.StartTiming == eStartTiming::IMMEDIATELY)
        Begin(tween);
}

void ViewAnimationManager::UnregisterTweenParam(const SceneObject& target)
{
    // Also sweeps out entries whose group no longer exists.
    activeTweenParamList.RemoveAll([&](const Shared<TweenParam>& tween) {
        return !tween->TargetTransform || tween->TargetTransform.Get() == &target;
    });
}

void ViewAnimationManager::Play(eStartTiming timing)
{
    for (const Shared<TweenParam>& tween : activeTweenParamList)
        if (tween->StartTiming == timing)
            Begin(tween);
}

void ViewAnimationManager::Begin(Shared<TweenParam> tween)
{
    // The entry waits from now on, so WaitFinish covers the delay as well. The callback holds a
    // share of it and stays valid even if the list drops the entry meanwhile.
    tween->State = TweenParam::WAIT;
    delayExecManager->AddListAndBegin(tween->StartDelay, Bind(this, [tween] { tween->Play(); }));
}

// The pattern's object takes the group's place, and carries it from there.
void ViewAnimationManager::TweenParam::Play()
{
    if (!TargetTransform || !PatternObject)
        return;
    TargetTransform->SetParent(PatternObject->sceneObject, false);
    // A group at (30, 0) ends up at zero inside a pattern at (30, 0), so it looks unmoved; the
    // tween's positions are shifted by the same amount.
    TargetTransform->SetLocalPosition({});
    PatternObject->sceneObject->SetLocalPosition(targetInitLocalPosition);
    PatternObject->AddOffsetTweenPosition(targetInitLocalPosition);
    PatternObject->ResetWidgetAlpha();
    PatternObject->PlayForward();
    State = PLAY;
}

bool ViewAnimationManager::TweenParam::IsPlaying() const
{
    if (ExcludePlayingJudgment || !PatternObject)
        return false;
    // Patterns that only loop don't count, or a wait for them would never end.
    return State == PLAY ? PatternObject->IsPlayingStyleOnce() : State == WAIT && PatternObject->IsContainStyleOnce();
}

bool ViewAnimationManager::IsPlaying() const
{
    for (const Shared<TweenParam>& tween : activeTweenParamList)
        if (tween->IsPlaying())
            return true;
    return false;
}

Routine ViewAnimationManager::WaitFinish(Action<> callback)
{
    while (IsPlaying())
        co_await NextFrame();
    callback();
}

void ViewAnimationManager::Clear(Ref<PartsNaviCharacter> naviCharacter)
{
    // Has to come before the Play calls below, or it would drop the animations that they have just
    // queued.
    delayExecManager->Clear();
    for (const Shared<TweenParam>& tween : activeTweenParamList)
        if (tween->State == TweenParam::WAIT)   // nobody will start it any more
            tween->State = TweenParam::NONE;
    while (usedTweenParamPool->ChildCount() > 0)
        usedTweenParamPool->Child(0)->Destroy();
    Play(eStartTiming::ON_START_WAIT);
    if (naviCharacter && !naviCharacter->IsStaying())
        Play(eStartTiming::ON_START_WAIT_NAVI_CHARA);
}

void ViewAnimationManager::DestroySlideInTweenParam(eViewId view)
{
    if (view == eViewId::ROOM_TOP)   // its groups come in again and again
        return;
    // Backwards, since RemoveAt shifts the entries behind the removed one.
    for (int i = activeTweenParamList.Count() - 1; i >= 0; i--) {
        Shared<TweenParam> tween = activeTweenParamList[i];
        // A slide-in that only loops is kept, as it goes on while the screen is open.
        bool isOver = tween->StartTiming == eStartTiming::ON_START_WAIT ||
                      (tween->StartTiming == eStartTiming::ON_START_VIEW_SLIDE_IN && tween->PatternObject &&
                       tween->PatternObject->IsContainStyleOnce());
        if (!isOver || !tween->DestoryOnFinishSlideIn)
            continue;
        activeTweenParamList.RemoveAt(i);
        if (!tween->PatternObject)
            continue;
        SceneObject& pattern = *tween->PatternObject->sceneObject;
        // The group goes back to the pattern's parent first; otherwise it would be switched off
        // with the pattern and later destroyed with it.
        if (tween->TargetTransform && tween->TargetTransform->Parent() == Ref(&pattern))
            tween->TargetTransform->SetParent(pattern.Parent());
        pattern.SetParent(usedTweenParamPool, false);
        pattern.SetActive(false);
    }
}
