/*
 * Two constant tables answer what belongs to a state or to a kind of buff: category, icon and
 * whether it does good for the one, the status value and a pair of icons for the other. A row is
 * found by the number of the enum value alone, so the rows must stand in the order of the enum.
 * Both functions return references to static data, which stay valid while the program runs, and a
 * number outside the table gets the empty row 0.
 */
#include "battle/unit/AbnormalStates.h"

#include "battle/unit/StatusValues.h"

using Category = eAbnormalStateCategory;
using Icon = eStateIconType;

// Several states can share a category, as HASTE and SLOW share SPEED, so the category alone
// doesn't tell which of them is meant.
const AbnormalConstData& ABNORMAL_CONST_DATA(eAbnormalState state)
{
    constexpr bool GOOD = true, BAD = false;
    // The state named at the end of a row is only a comment that no compiler checks. POISON stands
    // eighth after the empty row and so must have the value 8; a state put into the middle of the
    // enum needs its row at the same place here.
    static const AbnormalConstData DATA[] = {
        {},
        {Category::DAMAGE_RESISTANCE_ATK,    Icon::PHYSICS_BARRIAR,       GOOD},   // GUARD_ATK
        {Category::DAMAGE_RESISTANCE_MGK,    Icon::MAGIC_BARRIAR,         GOOD},   // GUARD_MGC
        {Category::DAMAGE_RESISTANCE_ATK,    Icon::PHYSICS_DRAIN_BARRIAR, GOOD},   // DRAIN_ATK
        {Category::DAMAGE_RESISTANCE_MGK,    Icon::MAGIC_DRAIN_BARRIAR,   GOOD},   // DRAIN_MGC
        {Category::DAMAGE_RESISTANCE_BOTH,   Icon::BOTH_BARRIAR,          GOOD},   // GUARD_BOTH
        {Category::DAMAGE_RESISTANCE_BOTH,   Icon::BOTH_DRAIN_BARRIAR,    GOOD},   // DRAIN_BOTH
        {Category::SPEED,                    Icon::HASTE,                 GOOD},   // HASTE
        {Category::POISON,                   Icon::SLIP_DAMAGE,           BAD},    // POISON
        {Category::BURN,                     Icon::BURN,                  BAD},    // BURN
        {Category::CURSE,                    Icon::CURSE,                 BAD},    // CURSE
        {Category::SPEED,                    Icon::SLOW,                  BAD},    // SLOW
        {Category::PARALYSIS,                Icon::PARALISYS,             BAD},    // PARALYSIS
        {Category::FREEZE,                   Icon::FREEZE,                BAD},    // FREEZE
        {Category::CONVERT,                  Icon::CONVERT,               BAD},    // CONVERT
        {Category::DARK,                     Icon::DARK,                  BAD},    // DARK
        {Category::SILENCE,                  Icon::SILENCE,               BAD},    // SILENCE
        {Category::CHAINED,                  Icon::CHAINED,               BAD},    // CHAINED
        {Category::SLEEP,                    Icon::SLEEP,                 BAD},    // SLEEP
        {Category::STUN,                     Icon::STUN,                  BAD},    // STUN
        {Category::DETAIN,                   Icon::DETAIN,                BAD},    // DETAIN
        {Category::NO_EFFECT_SLIP_DAMAGE,    Icon::SLIP_DAMAGE,           BAD},    // NO_EFFECT_SLIP_DAMAGE
        {Category::NO_DAMAGE,                Icon::NO_DAMAGE,             GOOD},   // NO_DAMAGE_MOTION
        {Category::NO_ABNORMAL,              Icon::DEBUF_BARRIAR,         GOOD},   // NO_ABNORMAL
        {Category::NO_DEBUF,                 Icon::DEBUF_BARRIAR,         GOOD},   // NO_DEBUF
        {Category::CONTINUOUS_ATTACK_NEARBY, Icon::NONE,                  GOOD},   // CONTINUOUS_ATTACK_NEARBY
        {Category::ACCUMULATIVE_DAMAGE,      Icon::NONE,                  BAD},    // ACCUMULATIVE_DAMAGE
        {Category::DECOY,                    Icon::DECOY,                 GOOD},   // DECOY
        {Category::WARDING,                  Icon::NONE,                  BAD},    // WARDING
        {Category::STONE,                    Icon::STONE,                 BAD},    // STONE
        {Category::REGENERATION,             Icon::REGENERATION,          GOOD},   // REGENERATION
        {Category::PHYSICS_DODGE,            Icon::PHYSICS_DODGE,         GOOD},   // PHYSICS_DODGE
        {Category::CONFUSION,                Icon::CONFUSION,             BAD},    // CONFUSION
        {Category::VENOM,                    Icon::VENOM,                 BAD},    // VENOM
    };
    // Catches a row that was forgotten or added, but not two rows that have changed places.
    static_assert(std::size(DATA) == static_cast<size_t>(eAbnormalState::NUM));
    int index = static_cast<int>(state);
    // NUM itself is one past the last row and a negative number lies before the first; both get
    // row 0, whose IsBuff is false.
    return DATA[index >= 0 && index < static_cast<int>(std::size(DATA)) ? index : 0];
}

const BuffDebuffConstData& BUFF_DEBUFF_ICON_DIC(BuffParamKind kind)
{
    // The first column points to a member, so that one piece of code can work on whichever value
    // is meant: DODGE is 5, and row 5 leads to StatusValues::Dodge. MOVE_SPEED has no such member,
    // nor has row 0, so Value must be compared with null before it is used. The two critical
    // values share their icons.
    static const BuffDebuffConstData DATA[] = {
        {},
        {&StatusValues::Atk,                Icon::BUFF_PHYSICAL_ATK,    Icon::DEBUFF_PHYSICAL_ATK},
        {&StatusValues::Def,                Icon::BUFF_PHYSICAL_DEF,    Icon::DEBUFF_PHYSICAL_DEF},
        {&StatusValues::MagicStr,           Icon::BUFF_MAGIC_ATK,       Icon::DEBUFF_MAGIC_ATK},
        {&StatusValues::MagicDef,           Icon::BUFF_MAGIC_DEF,       Icon::DEBUFF_MAGIC_DEF},
        {&StatusValues::Dodge,              Icon::BUFF_DODGE,           Icon::DEBUFF_DODGE},
        {&StatusValues::PhysicalCritical,   Icon::BUFF_CRITICAL,        Icon::DEBUFF_CRITICAL},
        {&StatusValues::MagicCritical,      Icon::BUFF_CRITICAL,        Icon::DEBUFF_CRITICAL},
        {&StatusValues::EnergyRecoveryRate, Icon::BUFF_ENERGY_RECOVERY, Icon::DEBUFF_ENERGY_RECOVERY},
        {&StatusValues::LifeSteal,          Icon::BUFF_LIFE_STEAL,      Icon::DEBUFF_LIFE_STEAL},
        {nullptr,                           Icon::NONE,                 Icon::DEBUFF_MOVE_SPEED},
    };
    // The kinds begin at 1, so MOVE_SPEED is 10 and NUM 11, which is the ten kinds and the empty
    // row.
    static_assert(std::size(DATA) == static_cast<size_t>(BuffParamKind::NUM));
    int index = static_cast<int>(kind);
    return DATA[index >= 0 && index < static_cast<int>(std::size(DATA)) ? index : 0];
}
