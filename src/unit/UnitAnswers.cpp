/*
 * Writes the answer to an equip request into the player's data, unit and inventory first, then
 * updates the equipment slots.
 */
#include "unit/UnitAnswers.h"

#include "data/player/UserData.h"
#include "unit/UnitEquipment.h"

void TaskImplUtility::CommonUnitEquipTask(const ParamCommonUnitEquip& param)
{
    auto user = UserData::Instance();
    user->UpdateUnitParameter(param.UnitData);
    user->UpdateUserInventory(eInventoryType::Equip, param.EquipData);
    UnitUtility::UpdateAllUnitEquipmentSlot();   // others may have wanted it, too
}
