// Creatures that a skill sends to its target, in place of an arrow.
#pragma once

#include "modes/battle/effects/SkeletonNormalEffect.h"

// Appears beside whoever calls it, walks to the target, strikes and vanishes. It is only seen: the skill acts at its own
// times.
class SkeletonFireArm final : public SkeletonNormalEffect {
public:
    void Fields(FieldList& list) override;

private:
    Routine Course() override;

    float moveDuration = 0.5f;
    float sortChangeTime = 0.25f;   // from then on it stands before its target, no longer before its master
    Vector3 targetPosition;         // where it stops, from the target's feet
    Ref<ParticleSystem> WalkEffect;   // the dust of its feet
};

// Runs in from the edge of the field and hits as a projectile does; then it turns and runs away.
class SkeletonCowFireArm final : public SkeletonNormalEffect {
public:
    void Begin(BattleCameraEffect& camera) override;
    void Fields(FieldList& list) override;

private:
    Routine Course() override;
    void Run(bool isLeft);

    ShakeEffect shake;                               // while it runs
    Ref<ParticleSystem> WalkEffect, AttackEffect;   // the second at the target

    Ref<BattleCameraEffect> camera;
    Shared<FirearmCtrl> run;
};
