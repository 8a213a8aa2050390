/*
 * Shows a scene object for as long as the particles and tweens below it play. Both ways to play
 * set a position and go through Begin, which starts at most one routine: WaitForEnd polls the
 * parts, MoveOnRealTime counts unscaled seconds up to playTime. Either one leaves through End,
 * which hides the object and then calls back. Being active is what counts as playing, so the
 * manager may hand the object out again as soon as it is hidden.
 */
#include "resource/EffectObject.h"

#include "engine/particle/ParticleSystem.h"
#include "engine/scene/World.h"
#include "engine/ui/tween/UITweener.h"
#include "resource/EffectManager.h"

FIELDS(EffectObject, playTime, isIgnoreTimeScale, isLoop)

void EffectObject::Init()
{
    particleList = sceneObject->GetComponentsInChildren<ParticleSystem>(true);
    tweenList = sceneObject->GetComponentsInChildren<UITweener>(true);
    SetActive(false);
}

void EffectObject::Play(Vector3 position, int sortOrder, Action<> callback)
{
    sceneObject->SetPosition(position);
    Begin(sortOrder, std::move(callback));
}

void EffectObject::PlayLocalPositionZero(int sortOrder, Action<> callback)
{
    sceneObject->SetLocalPosition({});
    Begin(sortOrder, std::move(callback));
}

void EffectObject::Begin(int sortOrder, Action<> callback)
{
    // An earlier run that is still going loses its routine here, and its callback with it.
    Stop();
    SetActive(true);
    SetSortOrder(sortOrder);
    for (Ref<ParticleSystem> particles : particleList)
        particles->Play(false);
    for (Ref<UITweener> tween : tweenList) {
        tween->ResetToBeginning();
        tween->PlayForward();
    }
    // A loop on game time needs no routine and goes on until Stop or LoopStop. On real time even a
    // loop needs one, because the routine is what moves its particles.
    if (isIgnoreTimeScale)
        Run(MoveOnRealTime(isLoop, std::move(callback)));
    else if (!isLoop)
        Run(WaitForEnd(std::move(callback)));
}

void EffectObject::Stop()
{
    SetActive(false);
    StopRoutine();
    for (Ref<ParticleSystem> particles : particleList)
        particles->Stop(false);
}

void EffectObject::LoopStop()
{
    StopRoutine();
    for (Ref<ParticleSystem> particles : particleList)
        particles->Stop(false);
    // On real time the count starts again at 0, so the remaining particles get up to another
    // playTime before the object hides.
    Run(isIgnoreTimeScale ? MoveOnRealTime(false, nullptr) : WaitForEnd(nullptr));
}

void EffectObject::SetSortOrder(int order)
{
    if (order != INVALID_SORT_ORDER)
        for (Ref<ParticleSystem> particles : particleList)
            particles->SetSortingOrder(order);
}

// Its routines run on the manager, which stays when the effect hides.
void EffectObject::Run(Routine routine)
{
    Routine started = EffectManager::Instance()->StartRoutine(std::move(routine));
    if (started.IsRunning())   // else its callback may have played the effect anew
        checkPlayingIE = started;
}

void EffectObject::StopRoutine()
{
    if (auto manager = EffectManager::Instance())
        manager->StopRoutine(checkPlayingIE);
    checkPlayingIE = nullptr;
}

bool EffectObject::IsMoving() const
{
    for (Ref<ParticleSystem> particles : particleList)
        if (particles->IsPlaying())
            return true;
    // Tweens of another style don't count, or a repeating one would keep WaitForEnd polling
    // without end.
    for (Ref<UITweener> tween : tweenList)
        if (tween->IsEnabled() && tween->style == TweenStyle::ONCE)
            return true;
    return false;
}

Routine EffectObject::WaitForEnd(Action<> callback)
{
    while (IsMoving())
        co_await NextFrame();
    End(callback);
}

Routine EffectObject::MoveOnRealTime(bool isEndless, Action<> callback)
{
    // With a playTime of 0.5 and frames of 0.2 seconds, elapsed goes 0.2, 0.4, 0.6, and the effect
    // ends after the third frame. A playTime of 0 ends without waiting for a frame.
    for (float elapsed = 0; isEndless || elapsed < playTime;) {
        co_await NextFrame();
        float seconds = World::Current().UnscaledDeltaTime();
        for (Ref<ParticleSystem> particles : particleList)
            particles->Simulate(seconds, false, false);
        elapsed += seconds;
    }
    End(callback);
}

void EffectObject::End(const Action<>& callback)
{
    // Cleared first so that Stop doesn't ask the manager to stop the very routine that still has
    // to call back.
    checkPlayingIE = nullptr;   // the one that runs now
    // Hiding comes before the callback, which may play this effect again; the other way round, the
    // new run would be stopped at once.
    Stop();
    callback();
}
