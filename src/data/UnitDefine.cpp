/*
 * Holds the two text lists that unit icons go through by turns, and the table that leads from a
 * status value to the text of its label.
 */
#include "data/UnitDefine.h"

#include "core/text/TextId.h"
#include "data/eParamType.h"

const List<eTextId> UnitDefine::PRODUCTION_USED_TEXTS_IN_CHOICE{eTextId::PRODUCTION_USED_UNIT, eTextId::NONE};
const List<eTextId> UnitDefine::PRODUCTION_USED_SUPPORT_TEXTS{eTextId::PRODUCTION_USED_UNIT, eTextId::UNIT_SUPPORT};

// The table is built on the first call and lives until the program ends, so callers may keep the
// reference.
const Dictionary<eParamType, eTextId>& UnitDefine::ParameterKindDictionary()
{
    // The rows follow the screens and not the order of eParamType: ATK stands first here, while HP
    // opens the run of status values there.
    static const Dictionary<eParamType, eTextId> labels{
        {eParamType::ATK, eTextId::ATTACK},
        {eParamType::PHYSICAL_CRITICAL, eTextId::CRITICAL_RATE},
        {eParamType::DEF, eTextId::DEFENSE},
        {eParamType::DODGE, eTextId::DODGE_RATE},
        {eParamType::HP, eTextId::HP},
        {eParamType::WAVE_HP_RECOVERY, eTextId::HP_AUTO_RECOVERY},
        {eParamType::LIFE_STEAL, eTextId::HP_DRAIN},
        {eParamType::HP_RECOVERY_RATE, eTextId::HP_RECOVERY_RATE},
        {eParamType::MAGIC_ATK, eTextId::MAGIC_ATTACK},
        {eParamType::MAGIC_CRITICAL, eTextId::MAGIC_CRITICAL_RATE},
        {eParamType::MAGIC_DEF, eTextId::MAGIC_DEFENSE},
        {eParamType::MAGIC_PENETRATE, eTextId::MAGIC_PENETRATION},
        {eParamType::WAVE_ENERGY_RECOVERY, eTextId::MP_AUTO_RECOVERY},
        {eParamType::ENERGY_RECOVERY_RATE, eTextId::MP_RECOVERY_RATE},
        {eParamType::PHYSICAL_PENETRATE, eTextId::PENETRATION},
        {eParamType::ENERGY_REDUCE_RATE, eTextId::ENERGY_REDUCE_RATE},
        {eParamType::ACCURACY, eTextId::ACCURACY},
    };
    return labels;
}
