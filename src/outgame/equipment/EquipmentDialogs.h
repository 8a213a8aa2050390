// Making equipment and putting it on.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Dictionary.h"
#include "engine/base/Shared.h"

// Declarations are enough here, as both types appear only as template arguments behind references.
// Whoever fills useItems needs the whole InventoryData.
struct InventoryData;
struct UnitData;

namespace Dialogs {

void OpenUniqueEquipment(int equipId, const Shared<UnitData>& unit, const Dictionary<int, InventoryData>& useItems,
                         int skillId, int skillLevel, Action<> equipCallback);
// The sample passes slotIndex 0 for the first slot, where equipSlotNum in the requests begins with
// 1.
void OpenUniqueEquipmentLvLimitUpConfirm(int unitId, int slotIndex, Action<> onDispUpdate);
void OpenUniqueEquipmentRankUpCraftConfirm(int materialItemId, int materialItemCount, int craftItemId,
                                           int craftItemCount, Action<> onOkCallback);
void OpenDialogEquipmentCraft(int itemId, int unitId, bool isUnique, Action<> doSuccess);

}
