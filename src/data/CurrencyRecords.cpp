/*
 * Defines Fields for money, stamina and goods. Only UserGold has optional fields, whose default of
 * -1 keeps an untold amount apart from no gold.
 */
#include "data/CurrencyRecords.h"

FIELDS(UserGold, Optional(GoldIdPay), Optional(GoldIdFree))
FIELDS(UserJewel, Jewel, FreeJewel)
FIELDS(UserStaminaInfo, UserStamina, StaminaFullRecoveryTime)
FIELDS(RecoverStamina, Count, ExecCount, Recovery, Cost)
FIELDS(LimitSetting, LimitEquipmentNum, LimitGold, LimitJewel, LimitFreeJewel)
FIELDS(UserItemParameter, ItemId, ItemCount)
FIELDS(UserEquipParameter, equipId, equipCount)
FIELDS(UserEquipParameterIdCount, id, count)
