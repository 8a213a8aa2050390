/*
 * Lists the fields of a full status and of its short form, and lets both be read and changed by
 * eParamType. Each form has a table of member pointers in the order of that enum, and ValueOf
 * picks the row for a type. HP has no row, so the four accessors treat it by itself. A new stat
 * needs a member, a field and a row in both forms.
 */
#include "data/StatusParam.h"

#include "data/eParamType.h"

FIELDS(StatusParam, Hp, Atk, Def, MagicStr, MagicDef, PhysicalCritical, MagicCritical, WaveHpRecovery,
       WaveEnergyRecovery, HpRecoveryRate, PhysicalPenetrate, MagicPenetrate, LifeSteal, Dodge, EnergyReduceRate,
       EnergyRecoveryRate, Accuracy)
FIELDS(StatusParamShort, Optional(Hp), Optional(Atk), Optional(Def), Optional(Matk), Optional(Mdef), Optional(Crt),
       Optional(Mcrt), Optional(Hrec), Optional(Erec), Optional(HrecRate), Optional(Pnt), Optional(Mpnt),
       Optional(LifeSteal), Optional(Dodge), Optional(ErecRate), Optional(EredRate), Optional(Accuracy))

// In the order of eParamType, from ATK on. HP is wider than the others.
static constexpr int StatusParam::* STATUS_VALUES[] = {
    &StatusParam::Atk,                &StatusParam::Def,                &StatusParam::MagicStr,
    &StatusParam::MagicDef,           &StatusParam::PhysicalCritical,   &StatusParam::MagicCritical,
    &StatusParam::Dodge,              &StatusParam::LifeSteal,          &StatusParam::WaveHpRecovery,
    &StatusParam::WaveEnergyRecovery, &StatusParam::PhysicalPenetrate,  &StatusParam::MagicPenetrate,
    &StatusParam::EnergyRecoveryRate, &StatusParam::HpRecoveryRate,     &StatusParam::EnergyReduceRate,
    &StatusParam::Accuracy,
};
// The order is again that of eParamType and not that of FIELDS: Dodge comes before LifeSteal here,
// but after it there.
static constexpr int StatusParamShort::* BONUS_VALUES[] = {
    &StatusParamShort::Atk,      &StatusParamShort::Def,      &StatusParamShort::Matk,     &StatusParamShort::Mdef,
    &StatusParamShort::Crt,      &StatusParamShort::Mcrt,     &StatusParamShort::Dodge,    &StatusParamShort::LifeSteal,
    &StatusParamShort::Hrec,     &StatusParamShort::Erec,     &StatusParamShort::Pnt,      &StatusParamShort::Mpnt,
    &StatusParamShort::ErecRate, &StatusParamShort::HrecRate, &StatusParamShort::EredRate, &StatusParamShort::Accuracy,
};

// Gives null for HP and for whatever lies outside the table, which callers must check before they
// use it.
template <class Record, size_t COUNT>
static int Record::* ValueOf(int Record::* const (&values)[COUNT], eParamType type)
{
    // Holds the number of rows to the enum, but not their order: two swapped rows would still
    // compile and mix up two stats.
    static_assert(COUNT == static_cast<int>(eParamType::ACCURACY) - static_cast<int>(eParamType::HP));
    // ATK gives 0 and so the first row; a type below it gives a negative index, which the next
    // line turns into null.
    int index = static_cast<int>(type) - static_cast<int>(eParamType::ATK);
    return index >= 0 && index < static_cast<int>(COUNT) ? values[index] : nullptr;
}

int64_t StatusParam::GetParam(eParamType type) const
{
    auto value = ValueOf(STATUS_VALUES, type);
    // HP is asked for first, since its pointer is null and it would otherwise read as 0, as
    // unknown types do.
    return type == eParamType::HP ? Hp : value ? this->*value : 0;
}

// A type without a row changes nothing.
void StatusParam::SetParam(eParamType type, int64_t value)
{
    if (type == eParamType::HP)
        Hp = value;
    else if (auto field = ValueOf(STATUS_VALUES, type))
        this->*field = static_cast<int>(value);
}

int64_t StatusParamShort::GetParam(eParamType type) const
{
    auto value = ValueOf(BONUS_VALUES, type);
    return type == eParamType::HP ? Hp : value ? this->*value : 0;
}

// Adds to what is there, unlike SetParam: Atk 30 and then 20 make 50. A negative value lowers the
// stat, and nothing stops it at 0.
void StatusParamShort::AddParam(eParamType type, int64_t value)
{
    if (type == eParamType::HP)
        Hp += value;
    else if (auto field = ValueOf(BONUS_VALUES, type))
        this->*field += static_cast<int>(value);
}
