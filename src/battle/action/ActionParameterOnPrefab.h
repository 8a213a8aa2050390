// When the actions of a skill take effect, as its author sets it: single hits, and runs of many.
#pragma once

#include "battle/effect/NormalSkillEffect.h"
#include "engine/ui/tween/AnimationCurve.h"

enum class eActionType : int;
NAMED_ENUM(eDamageEffectType, NORMAL, COMBO, LARGE, INVALID_VALUE = -1)   // how the number of a hit looks
NAMED_ENUM(eComboInterporationType, LINEAR, CURVE)
NAMED_ENUM(eEffectType, COMMON, NONE)   // whether the unit shows the usual effect of such an action

struct ActionExecTime {
    float Time = 0;   // in seconds, as all times here
    eDamageEffectType DamageNumType = eDamageEffectType::NORMAL;
    float Weight = 1;

    void Fields(FieldList& list);
};

struct ActionExecTimeCombo {
    float StartTime = 0;
    float OffsetTime = 0;
    float Weight = 1;   // its hits do not take it over
    int Count = 0;
    eComboInterporationType InterporationType = eComboInterporationType::LINEAR;
    AnimationCurve Curve;

    void AddHits(List<ActionExecTime>& hits) const;
    void Fields(FieldList& list);
};

struct ActionParameterOnPrefabDetail {
    List<ActionExecTime> ExecTimeForPrefab;
    List<ActionExecTimeCombo> ExecTimeCombo;
    List<NormalSkillEffect> ActionEffectList;

    void Fields(FieldList& list);
};

// One for each kind of action in the skill; the n-th detail serves the n-th action of that kind.
struct ActionParameterOnPrefab {
    eActionType ActionType{1};   // ATTACK
    List<ActionParameterOnPrefabDetail> Details;
    AnimationCurve KnockAnimationCurve, KnockDownAnimationCurve;
    eEffectType EffectType = eEffectType::COMMON;

    void Fields(FieldList& list);
};
