#include "data/InventoryInfo.h"

#include "data/UnitData.h"

FIELDS(DuplicateUnitInfo, UnitId, Rarity, Count)
FIELDS(InventoryInfo, Id, Optional(Type), Optional(Count), Optional(Received), Optional(Stock), Optional(UnitData),
       Optional(ExchangeData))
FIELDS(ClearRewardInfo, Type, RewardInfo)
