/*
 * Finds how much a parameter counts by mapping its kind to a column of the coefficient row.
 * GetParameterCoefficient fetches the row with key 1, CoefficientOf picks the column, and the
 * double is narrowed to float on the way out.
 */
#include "data/master/unit/MasterUnitStatusCoefficient.h"

#include "data/eParamType.h"

// A kind added to eParamType needs a case here as well. Without one it falls to the default and
// counts 0, with no error to show it.
static double CoefficientOf(const Master::UnitStatusCoefficient& row, eParamType type)
{
    switch (type) {
    case eParamType::HP:                   return row.hp_coefficient;
    case eParamType::ATK:                  return row.atk_coefficient;
    case eParamType::DEF:                  return row.def_coefficient;
    // The enum says MAGIC_ATK where the column says magic_str.
    case eParamType::MAGIC_ATK:            return row.magic_str_coefficient;
    case eParamType::MAGIC_DEF:            return row.magic_def_coefficient;
    case eParamType::PHYSICAL_CRITICAL:    return row.physical_critical_coefficient;
    case eParamType::MAGIC_CRITICAL:       return row.magic_critical_coefficient;
    case eParamType::DODGE:                return row.dodge_coefficient;
    case eParamType::LIFE_STEAL:           return row.life_steal_coefficient;
    case eParamType::WAVE_HP_RECOVERY:     return row.wave_hp_recovery_coefficient;
    case eParamType::WAVE_ENERGY_RECOVERY: return row.wave_energy_recovery_coefficient;
    case eParamType::PHYSICAL_PENETRATE:   return row.physical_penetrate_coefficient;
    case eParamType::MAGIC_PENETRATE:      return row.magic_penetrate_coefficient;
    case eParamType::ENERGY_RECOVERY_RATE: return row.energy_recovery_rate_coefficient;
    case eParamType::HP_RECOVERY_RATE:     return row.hp_recovery_rate_coefficient;
    case eParamType::ENERGY_REDUCE_RATE:   return row.energy_reduce_rate_coefficient;
    case eParamType::ACCURACY:             return row.accuracy_coefficient;
    default:                               return 0;
    }
}

float MasterUnitStatusCoefficient::GetParameterCoefficient(eParamType parameterKind)
{
    // The row with coefficient_id 1 must be loaded, as the result of Get is dereferenced at once.
    return static_cast<float>(CoefficientOf(*Get(1), parameterKind));
}
