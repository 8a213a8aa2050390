// What each state of a unit is, and what is kept of those that it has; the same for buffs. UnitStates.cpp and UnitBuffs.cpp
// hold the rules.
#pragma once

#include "battle/eStateIconType.h"
#include "battle/unit/eAbnormalState.h"
#include "engine/base/Object.h"

class ActionParameter;
class UnitCtrl;
enum class eEffectType : int;
struct StatusValues;

constexpr float HASTE_ANIM_SPEED = 2, SLOW_ANIM_SPEED = 0.5f;   // of motions while the unit stands idle

struct AbnormalConstData {
    eAbnormalStateCategory Category{};
    eStateIconType IconType{};
    bool IsBuff = false;   // does its holder good: no protection keeps it away
};
const AbnormalConstData& ABNORMAL_CONST_DATA(eAbnormalState state);
inline eAbnormalStateCategory GetAbnormalStateCategory(eAbnormalState state) { return ABNORMAL_CONST_DATA(state).Category; }

// With what an action brings a state over somebody.
struct AbnormalStateSetting {
    Ref<UnitCtrl> Source{};
    float Duration = 0;                  // in seconds
    float MainValue = 0, SubValue = 0;   // how strong it is; what they mean depends on the state
    bool IsEnergyReduceMode = false;     // it lasts as long as the unit's TP, of which it takes so much a second:
    float EnergyReduceRate = 0;
    int ActionId = 0, SkillId = 0;       // of the source
    Ref<const ActionParameter> Action{};   // may bring a look of its own
};

struct AbnormalStateCategoryData : AbnormalStateSetting {
    eAbnormalState CurrentAbnormalState{};
    bool enable = false;
    float Time = 0;   // left
    int tickId = 0;   // of the newest routine that hurts or heals by the second; older ones end
};

// The status values that skills raise and lower.
NAMED_ENUM(BuffParamKind,
    ATK = 1, DEF, MAGIC_STR, MAGIC_DEF, DODGE, PHYSICAL_CRITICAL, MAGIC_CRITICAL, ENERGY_RECOVER_RATE, LIFE_STEAL, MOVE_SPEED,
    NUM)

struct BuffDebuffConstData {
    int StatusValues::* Value = nullptr;   // null: none, or not a whole number
    eStateIconType BuffIcon{}, DebuffIcon{};
};
const BuffDebuffConstData& BUFF_DEBUFF_ICON_DIC(BuffParamKind kind);

// With what an action raises somebody's value, or lowers it by a negative one.
struct BuffSetting {
    BuffParamKind Kind{};
    int Value = 0;
    float Time = 0;   // in seconds
    int SkillId = 0;
    Ref<UnitCtrl> Source{};
    bool Despelable = false;   // a clearing of buffs ends it
    eEffectType EffectType{};
};
