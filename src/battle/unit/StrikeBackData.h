// What skills lay on a unit for later: strike backs wait until somebody hits it, life steal until it attacks.
#pragma once

#include "battle/action/DamageData.h"
#include "engine/base/Shared.h"

class ActionParameter;
class Skill;

NAMED_ENUM(eStrikeBackEffectType, TOY = 1, ZEVED)   // what goes around the unit, a piece for each strike back

struct StrikeBackData {
    NAMED_ENUM_IN_CLASS(eStrikeBackType,
        PHYSICAL_GUARD = 1, MAGIC_GUARD, PHYSICAL_DRAIN, MAGIC_DRAIN, BOTH_GUARD, BOTH_DRAIN)   // a drain heals, too

    eStrikeBackType StrikeBackType{};
    eStrikeBackEffectType EffectType{};
    int Damage = 0;        // to whoever hits
    float EndTime = 0;     // so many seconds after it has struck its piece is still there
    bool Execed = false;   // it has struck, or is about to
    Shared<Skill> skill{};   // that has laid it there
    Ref<const ActionParameter> action{};

    bool Answers(DamageData::eDamageType damageType) const;
    bool IsDrain() const;
};

struct LifeStealQueue {
    int amount = 0;
    int uses = 0;   // left
};
