// Making better what a unit wears.
#pragma once

#include "engine/base/Callback.h"

struct ParamEquipEnchant;

namespace Dialogs {

void OpenEquipEnchant(int unitId, int slotId, Action<> onSuccess);   // after each enhancement
void OpenUniqueEquipEnchant(int unitId, int slotIndex, Action<> onSuccess);

// At once, and all that jewels buy with it
void OpenEquipEnchantJewel(int equipId, int baseLevel, int lvMax, int cost, Action<> doEnchant);

// As it was planned. True: he has bought gold for it, and the plan may have changed.
void OpenRecommendedEquipEnchant(const ParamEquipEnchant& plan, Action<> onEnchanted, Action<bool> reopen);
void OpenLackMaterialConfirm();

}
