/*
 * Picks the field that belongs to a parameter type. GetFloatValue takes the same way and only
 * narrows the result to float, so a case added here serves both.
 */
#include "data/master/StatusValues.h"

#include "data/eParamType.h"

double Master::StatusValues::getValue(eParamType type) const
{
    // The fields are separate members with names of their own, so each type needs its case. A type
    // without one ends in the default and counts as 0, which leaves a sum unchanged.
    switch (type) {
    case eParamType::HP:                   return Hp;
    case eParamType::ATK:                  return Attack;
    case eParamType::DEF:                  return Defense;
    case eParamType::MAGIC_ATK:            return MagicAttack;
    case eParamType::MAGIC_DEF:            return MagicDefense;
    case eParamType::PHYSICAL_CRITICAL:    return Critical;
    case eParamType::MAGIC_CRITICAL:       return MagicCritical;
    case eParamType::DODGE:                return Dodge;
    case eParamType::LIFE_STEAL:           return LifeSteal;
    case eParamType::WAVE_HP_RECOVERY:     return WaveHpRecovery;
    case eParamType::WAVE_ENERGY_RECOVERY: return WaveEnergyRecovery;
    case eParamType::PHYSICAL_PENETRATE:   return Penetration;
    case eParamType::MAGIC_PENETRATE:      return MagicPenetration;
    case eParamType::ENERGY_RECOVERY_RATE: return EnergyRecoveryRate;
    case eParamType::HP_RECOVERY_RATE:     return HpRecoveryRate;
    case eParamType::ENERGY_REDUCE_RATE:   return EnergyReduceRate;
    case eParamType::ACCURACY:             return Accuracy;
    default:                               return 0;
    }
}
