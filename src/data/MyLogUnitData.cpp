/*
 * Names a logged unit's fields; SkinData and UniqueEquipSlot are optional.
 */
#include "data/MyLogUnitData.h"

FIELDS(MyLogUnitData, UnitId, UnitRarity, UnitLevel, PromotionLevel, Damage, Optional(SkinData),
       Optional(UniqueEquipSlot), ViewerId)
