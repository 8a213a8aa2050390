/*
 * Shows a circle effect child as an animated skeleton figure and ties the figure's animations to
 * the life of the effect. Initialize loads the figure once, StartEffect plays the summoning and
 * leaves a routine to go on to the idle loop, and EndEffect plays the death and leaves another
 * routine to call back and hide the object. The two routines can overlap, and isEnding decides
 * between them.
 */
#include "battle/effect/SkeletonCircleEffectChild.h"

#include "skeleton/BattleSkeletonController.h"

using enum eSkeletonCharacterAnimeId;

FIELDS_ON(CircleEffectChild, SkeletonCircleEffectChild, skillId, Optional(index))

void SkeletonCircleEffectChild::Initialize(const CircleEffectOrbit& orbit, Ref<BattleSkeletonOwner> target)
{
    CircleEffectChild::Initialize(orbit, target);
    if (!unitSkeletonController) {
        Ref<SceneObject> parent = sceneObject->ChildCount() > 0 ? sceneObject->Child(0) : sceneObject;
        unitSkeletonController = BattleSkeletonController::LoadCreateImmidiateBySkinId(eSkeletonType::SKILL_EFFECT,
                                                                                       skillId, skillId, index, parent);
        Play(SUMMON_SKILL_EFFECT_IDLE, true);
    }
    if (unitSkeletonController && target->IsLeftDir()) {
        SceneObject& figure = *unitSkeletonController->sceneObject;
        figure.SetLocalScale(figure.LocalScale() * Vector3{-1, 1, 1});
    }
}

void SkeletonCircleEffectChild::Play(eSkeletonCharacterAnimeId animeId, bool loop) const
{
    if (unitSkeletonController)
        unitSkeletonController->PlayAnime(animeId, skillId, loop);
}

void SkeletonCircleEffectChild::SetSortOder(int order)
{
    CircleEffectChild::SetSortOder(order);
    if (unitSkeletonController)
        unitSkeletonController->SetDepth(order);
}

void SkeletonCircleEffectChild::StartEffect()
{
    CircleEffectChild::StartEffect();
    Play(SUMMON_SKILL_EFFECT_SUMMON, false);
    StartRoutine(IdleAfterSummon());
}

Routine SkeletonCircleEffectChild::IdleAfterSummon()
{
    // Asked anew at each frame, so that an effect ended in the middle of its summoning leaves this
    // loop and never puts the idle animation over the death.
    while (!isEnding && unitSkeletonController && unitSkeletonController->IsPlayAnime())
        co_await NextFrame();
    if (!isEnding)
        Play(SUMMON_SKILL_EFFECT_IDLE, true);
}

void SkeletonCircleEffectChild::EndEffect(Action<> callback)
{
    // Set before the death is played, because IdleAfterSummon may still be waiting.
    isEnding = true;
    Play(SUMMON_SKILL_EFFECT_DIE, false);
    StartRoutine(HideAfterDeath(callback));
}

Routine SkeletonCircleEffectChild::HideAfterDeath(Action<> callback)
{
    // Without a figure there is nothing to wait for, and the callback still comes.
    while (unitSkeletonController && unitSkeletonController->IsPlayAnime())
        co_await NextFrame();
    callback();
    SetActive(false);
}

void SkeletonCircleEffectChild::Pause()
{
    if (unitSkeletonController)
        unitSkeletonController->Pause();
}

void SkeletonCircleEffectChild::Resume()
{
    if (unitSkeletonController)
        unitSkeletonController->Resume();
}
