// What ordinary equipment is made of: other equipment.
#pragma once

#include "data/eInventoryType.h"
#include "data/master/inventory/InterfaceEquipmentCraft.h"

namespace Master {

// Supplies the ids of the materials, while the base class holds the amounts. Both lists are read
// by the same index, so they must stay aligned, and the base class reaches the ids only through
// MaterialIds.
struct EquipmentCraft final : InterfaceEquipmentCraft {
    COLUMNS_ON(InterfaceEquipmentCraft,
        int COLUMN(equipment_id) Id = 0;
        List<int> ConditionEquipmentId = List<int>(10);
    )
    PRIMARY_KEY(Id)

    int GetEquipmentType(int index) const override
    {
        return static_cast<int>(GetConditionEquipmentId(index) ? eInventoryType::Item : eInventoryType::Equip);
    }

private:
    const List<int>& MaterialIds() const override { return ConditionEquipmentId; }
};

}

class MasterEquipmentCraft final : public MasterTable<Master::EquipmentCraft> {};
