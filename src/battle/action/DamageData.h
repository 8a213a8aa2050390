// One hit on its way, before the defence of whom it meets.
#pragma once

#include "battle/action/ActionParameterOnPrefab.h"
#include "battle/eActionType.h"

class UnitCtrl;

struct DamageData {
    NAMED_ENUM_IN_CLASS(eDamageType, ATK = 1, MGC, NONE)   // physical, magic, neither
    NAMED_ENUM_IN_CLASS(eDamageSoundType, HIT, SLIP)

    Ref<UnitCtrl> Target;
    Ref<UnitCtrl> Source;   // may be empty
    int64_t Damage = 0;
    eDamageType DamageType{};
    float CriticalRate = 0;   // up to 1
    int DefPenetrate = 0;     // so much of the defence doesn't help
    bool IgnoreDef = false;
    bool IsDivisionDamage = false;                       // of a unit that has divided: reaches the one that it was
    eActionType ActionType{};                            // only told where the target treats it apart
    eDamageEffectType DamegeEffectType{};                // how its number looks
    eDamageSoundType DamageSoundType{};
};
