/*
 * Stores the changed unit and the stock first, because the slot statuses of all units are then
 * computed from both.
 */
#include "rules/UnitAnswers.h"

#include "player/UserData.h"
#include "rules/UnitEquipment.h"

void TaskImplUtility::CommonUnitEquipTask(const ParamCommonUnitEquip& param)
{
    auto user = UserData::Instance();
    user->UpdateUnitParameter(param.UnitData);
    user->UpdateUserInventory(eInventoryType::Equip, param.EquipData);
    UnitUtility::UpdateAllUnitEquipmentSlot();   // others may have wanted it, too
}
