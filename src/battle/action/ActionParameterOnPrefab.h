// When the actions of a skill take effect and what is seen of them, as the unit's author sets it.
#pragma once

#include "battle/effect/NormalSkillEffect.h"
#include "engine/ui/tween/AnimationCurve.h"

NAMED_ENUM(eDamageEffectType, NORMAL, COMBO, LARGE, INVALID_VALUE = -1)   // how the number of a hit looks
NAMED_ENUM(eComboInterporationType, LINEAR, CURVE)
NAMED_ENUM(eEffectType, COMMON, NONE)   // whether the unit shows the usual effect of such an action

struct ActionExecTime {
    float Time = 0;   // in seconds from the start of the skill, as all times here
    eDamageEffectType DamageNumType = eDamageEffectType::NORMAL;
    float Weight = 1;   // its share of the action
};

// A run of many hits
struct ActionExecTimeCombo {
    float StartTime = 0;
    float OffsetTime = 0;
    int Count = 0;
    eComboInterporationType InterporationType = eComboInterporationType::LINEAR;
    AnimationCurve Curve;

    void AddHits(List<ActionExecTime>& hits) const;
    void Fields(FieldList& list);
};

// One for each action, in the skill's order
struct ActionParameterOnPrefab {
    List<float> ExecTime;
    List<float> Weight;   // of each of these times; all alike when left out
    eDamageEffectType DamageNumType = eDamageEffectType::NORMAL;
    List<ActionExecTimeCombo> ExecTimeCombo;
    List<NormalSkillEffect> ActionEffectList;
    eEffectType EffectType = eEffectType::COMMON;
    AnimationCurve KnockAnimationCurve, KnockDownAnimationCurve;

    List<ActionExecTime> Hits() const;   // all of them, in the order of their times
    void Fields(FieldList& list);
};
