// Passive skills: they do nothing in the fight itself, but raise or lower status values of a unit or of a whole side as
// long as the battle lasts. They are collected before any unit stands on the field.
#pragma once

#include "battle/BattleDefine.h"
#include "data/eParamType.h"

class UnitCtrl;
struct StatusValues;
struct UnitData;
struct UnitParameter;
namespace Master {
struct SkillAction;
}

struct PassiveActionValue {
    float Value = 0, Percentage = 0;
    float ApplyTo(float base) const { return (Percentage + 100) * base / 100 + Value; }
};
using PassiveActions = Dictionary<eParamType, PassiveActionValue>;

class PassiveSkills {
public:
    void CollectParty(const List<Shared<UnitParameter>>& party, int position = 0);   // of the player, in co-op
    void CollectWave(const List<Shared<UnitParameter>>& enemies, int wave);
    static PassiveActions OfUnitItself(const UnitData& unit);

    PassiveActions For(bool isOther, int wave, int position = 0) const;   // for everybody of one side
    static void Add(PassiveActions& to, const PassiveActions& others);

private:
    struct Tables {
        PassiveActions ownSide, otherSide;
    };
    Tables byParty[BattleDefine::WAVE_MAX], byEnemies[BattleDefine::WAVE_MAX];   // of each co-op player; of each wave
};
