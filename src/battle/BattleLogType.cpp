/*
 * Lists the switches for recordable events as optional fields, one for each type.
 */
#include "battle/BattleLogType.h"

#include "network/BaseReceiveParam.h"

OPTIONAL_FIELDS(BattleLogType, Miss, SetDamage, SetAbnormal, SetRecovery, SetBuffDebuff, SetState, ButtonTap, SetEnergy,
                DamageCharge, GiveValueAdditional, GiveValueMultiply, WaveEndHp, WaveEndDamageAmount)
