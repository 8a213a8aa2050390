/*
 * Moves a creature's figure by coroutines that the base class steps. One walks for a set time from
 * the source to the target and strikes; the other goes where a projectile leads it, strikes if
 * that has hit, and runs back out of the field. When a course ends, the base class ends the
 * effect.
 */
#include "modes/battle/effects/SkeletonFireArm.h"

#include "battle/BattleDefine.h"
#include "battle/BattleUtil.h"
#include "battle/effect/FirearmCtrl.h"
#include "engine/particle/ParticleSystem.h"
#include "modes/battle/BattleCameraEffect.h"
#include "modes/battle/effects/UnitPlaces.h"

using BattleDefine::DELTA_TIME;

FIELDS_ON(SkeletonNormalEffect, SkeletonFireArm, Optional(moveDuration), Optional(sortChangeTime),
          Optional(targetPosition), Optional(WalkEffect))
FIELDS_ON(SkeletonNormalEffect, SkeletonCowFireArm, Optional(shake), Optional(WalkEffect), Optional(AttackEffect))

static void Show(const Ref<ParticleSystem>& part, bool isThere)
{
    if (part && isThere)
        part->Play();
    else if (part)
        part->Stop();
}

Routine SkeletonFireArm::Course()
{
    Play(Motion::SUMMON_SKILL_EFFECT, false);
    while (IsMoving())
        co_await NextFrame();

    Play(Motion::SUMMON_SKILL_EFFECT_WALK, true);
    Show(WalkEffect, true);
    float time = moveDuration;
    for (;; co_await NextFrame()) {
        // If either is gone, the walk ends without a strike, and the effect with it.
        if (!source || !fireTarget)
            co_return;
        // Asked anew in each step, so the walk still ends at a target that moves.
        Vector3 goal =
            UnitPlaces::Feet(*fireTarget) + targetPosition * Vector3{source->IsLeftDir() ? -1.0f : 1.0f, 1, 1};
        // `time` runs down, so the share goes from 1 at the source to 0 at the goal; with 0.25 of
        // 0.5 seconds left it is half way.
        sceneObject->SetLocalPosition(
            Lerp(goal, UnitPlaces::Feet(*source), std::clamp(time / moveDuration, 0.0f, 1.0f)));
        time -= DELTA_TIME;
        if (sortChangeTime < moveDuration - time && SortTarget != fireTarget) {
            SortTarget = fireTarget;
            UpdateSortOrder();
        }
        // Rounding may leave a tiny rest, which would cost one more step.
        if (time < 0 || BattleUtil::Approximately(time, 0))
            break;
    }
    Show(WalkEffect, false);
    Strike();
    while (IsMoving())
        co_await NextFrame();
}

void SkeletonCowFireArm::Begin(BattleCameraEffect& newCamera)
{
    camera = &newCamera;
    // Without a flight the base class neither moves the effect nor ends it with the projectile;
    // Course does both from `run`.
    run = std::exchange(flight, nullptr);   // its hit isn't its end
    SortTarget = fireTarget;
    origin = {};
    SkeletonNormalEffect::Begin(newCamera);
}

void SkeletonCowFireArm::Run(bool isLeft)
{
    float width = std::abs(sceneObject->LocalScale().x);
    sceneObject->SetLocalScale({isLeft ? -width : width, sceneObject->LocalScale().y, 1});
    Play(Motion::SUMMON_SKILL_EFFECT_WALK, true);
    Show(WalkEffect, true);
    camera->ownShakes.StartShake(shake, source);
}

Routine SkeletonCowFireArm::Course()
{
    constexpr float ATTACK_EFFECT_DELAY = 0.3f;
    if (!run)
        co_return;
    Vector3 speed = run->Speed();
    Run(speed.x < 0);
    for (; !run->IsOver(); co_await NextFrame())
        sceneObject->SetLocalPosition(run->Position());
    camera->ownShakes.EndShakes(source);

    if (run->HasHit()) {
        Show(WalkEffect, false);
        Strike();
        for (float time = DELTA_TIME; IsMoving(); time += DELTA_TIME) {
            // True in the one step that passes 0.3 seconds, so the effect at the target starts
            // once.
            bool isDue = time > ATTACK_EFFECT_DELAY && time - DELTA_TIME <= ATTACK_EFFECT_DELAY;
            if (isDue && AttackEffect && fireTarget) {
                Vector3 there = UnitPlaces::Center(*fireTarget);
                AttackEffect->sceneObject->SetPosition(sceneObject->Parent()->ToWorld().Point(there));
                Show(AttackEffect, true);
            }
            co_await NextFrame();
        }
        Show(AttackEffect, false);
    }
    Run(speed.x > 0);
    while (std::abs(sceneObject->LocalPosition().x) < BattleDefine::BATTLE_EDGE) {
        sceneObject->SetLocalPosition(sceneObject->LocalPosition() - speed * DELTA_TIME);
        co_await NextFrame();
    }
    camera->ownShakes.EndShakes(source);
}
