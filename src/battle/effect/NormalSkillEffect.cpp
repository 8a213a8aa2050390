/*
 * Lists the settings of a skill's effect. `Prefab` alone has to be given; the others are optional,
 * and a new one should be too if data without it is still to be read.
 */
#include "battle/effect/NormalSkillEffect.h"

FIELDS(NormalSkillEffect, Prefab, Optional(PrefabLeft), Optional(ExecTime), Optional(TargetMotionIndex),
       Optional(TargetBranchId), Optional(IsReaction), Optional(PlayWithCutIn), Optional(EffectBehavior),
       Optional(EffectTarget), Optional(TargetBone), Optional(TargetBoneName), Optional(CenterY), Optional(DeltaY),
       Optional(DestroyOnEnemyDead), Optional(TrackType), Optional(TrackDimension), Optional(TrackRotation),
       Optional(TrackTarget), Optional(TargetActionId), Optional(TargetActionIndex), Optional(TargetActionIsReflexive),
       Optional(FireActionId), Optional(FireArmEndTarget), Optional(FireArmEndTargetBone), Optional(FireArmEndEffects),
       Optional(ShakeEffects), Optional(Height), Optional(IsAbsoluteFireArm), Optional(AbsoluteFireDistance))
