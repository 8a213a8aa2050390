// What a unit's new piece of equipment changes in the player's state. The tutorial brings answers of its own.
#pragma once

#include "data/InventoryInfo.h"

namespace TaskImplUtility {

struct ParamCommonUnitEquip {
    Shared<::UnitData> UnitData;   // as it is now
    InventoryInfo EquipData;       // what is left of the piece, unique or not
};
void CommonUnitEquipTask(const ParamCommonUnitEquip& param);

}
