/*
 * Lists the thirteen switches of BattleLogType as its fields, every one of them optional.
 */
#include "data/BattleLogType.h"

#include "data/BaseReceiveParam.h"

OPTIONAL_FIELDS(BattleLogType, Miss, SetDamage, SetAbnormal, SetRecovery, SetBuffDebuff, SetState, ButtonTap, SetEnergy,
                DamageCharge, GiveValueAdditional, GiveValueMultiply, WaveEndHp, WaveEndDamageAmount)
