// Items and equipment share their ids, and ordinary equipment and that of one unit alone have tables of their own.
// These find the one that is meant.
#pragma once

#include "data/eInventoryType.h"
#include "engine/base/List.h"

namespace Master {
struct InterfaceEquipmentCraft;
struct InterfaceEquipmentData;
}

namespace ItemUtil {

Ref<const Master::InterfaceEquipmentData> GetEquipmentData(int id);     // may be empty, as the next
Ref<const Master::InterfaceEquipmentCraft> GetEquipmentCraft(int id);   // what it is made of
eInventoryType DecisionItemType(int id);                                // INVALID_VALUE for what is neither

enum class eEquipItemType { EQUIPMENT, FRAGMENT, BLUEPRINT };
eEquipItemType GetEquipmentDataType(int equipId);   // a whole piece, or what one is made of

List<int> GetActiveNumbers(int possession);   // how many of so many can be chosen at once: the last one is all

}
