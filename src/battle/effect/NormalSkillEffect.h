// What is to be seen of a skill or of one of its actions, as its author sets it: a template, where and when it appears,
// and what it follows. One that flies is a projectile, whose hit may start an action.
#pragma once

#include "battle/effect/ShakeEffect.h"
#include "engine/base/Shared.h"

class ActionParameter;

NAMED_ENUM(eEffectBehavior, NORMAL, FIREARM, WORLD_POS_CENTER, TARGET_CENTER, SKILL_AREA_RANDOM, SERIES, SERIES_FIREARM)
NAMED_ENUM(eEffectTarget, OWNER, ALL_TARGET, FORWARD_TARGET, BACK_TARGET, ALL_OTHER, ALL_UNIT_EXCEPT_OWNER)
NAMED_ENUM(eTargetBone, BOTTOM, HEAD, CENTER, FIXED_CENETER, ANY_BONE)
NAMED_ENUM(eTrackType, BONE, BOTTOM, NONE)
NAMED_ENUM(eTrackDimension, XY, X, Y, NONE)

struct NormalSkillEffect {
    std::string Prefab;       // a template: "effects/fx_hit2"
    std::string PrefabLeft;   // for an owner who looks to the left; without one the other is seen mirrored
    List<float> ExecTime{0};          // in seconds from the start of the motion; it appears at each
    int TargetMotionIndex = 0;        // the skill's motion to which it belongs
    int TargetBranchId = 0;           // other than 0: only when the skill has taken this branch
    bool IsReaction = false;          // there is never more than one of it
    bool PlayWithCutIn = false;

    eEffectBehavior EffectBehavior = eEffectBehavior::NORMAL;
    eEffectTarget EffectTarget = eEffectTarget::OWNER;
    eTargetBone TargetBone = eTargetBone::BOTTOM;
    std::string TargetBoneName;   // for ANY_BONE
    float CenterY = 0, DeltaY = 0;   // how high in the area, and how far from there at most
    bool DestroyOnEnemyDead = false;

    eTrackType TrackType = eTrackType::BONE;
    eTrackDimension TrackDimension = eTrackDimension::XY;
    bool TrackRotation = false;
    bool TrackTarget = false;

    // By the ids of actions.
    int TargetActionId = 0;   // at whose targets it appears; 0: the skill's first
    int TargetActionIndex = 0;
    bool TargetActionIsReflexive = false;
    int FireActionId = -1;    // started by its hit; that of a normal attack always starts the attack
    Shared<ActionParameter> TargetAction, FireAction;   // these, of the skill that the unit has

    const std::string& PrefabFor(bool isLeft) const { return isLeft && !PrefabLeft.empty() ? PrefabLeft : Prefab; }
    bool IsFirearm() const
    {
        return EffectBehavior == eEffectBehavior::FIREARM || EffectBehavior == eEffectBehavior::SERIES_FIREARM;
    }
    bool IsSeries() const   // one for each target
    {
        return EffectBehavior == eEffectBehavior::SERIES || EffectBehavior == eEffectBehavior::SERIES_FIREARM;
    }

    // Of projectiles.
    eEffectTarget FireArmEndTarget = eEffectTarget::ALL_TARGET;
    eTargetBone FireArmEndTargetBone = eTargetBone::BOTTOM;
    List<NormalSkillEffect> FireArmEndEffects;   // where it hits
    List<ShakeEffect> ShakeEffects;              // when it hits
    float Height = 0;                            // of its arc
    bool IsAbsoluteFireArm = false;              // flies this far, whoever stands there
    float AbsoluteFireDistance = 0;

    void Fields(FieldList& list);
};
