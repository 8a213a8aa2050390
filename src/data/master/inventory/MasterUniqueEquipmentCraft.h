// What the equipment of one unit is made of.
#pragma once

#include "data/master/inventory/InterfaceEquipmentCraft.h"

namespace Master {

// Not final, because the rank-up rows extend it.
struct UniqueEquipmentCraft : InterfaceEquipmentCraft {
    // The lists run in parallel: RewardType[i] is the type of the thing whose id is ItemId[i],
    // with i from 0 to 9.
    COLUMNS_ON(InterfaceEquipmentCraft,
        int COLUMN(equip_id) Id = 0;
        List<int> RewardType = List<int>(10), ItemId = List<int>(10);
    )
    PRIMARY_KEY(Id)

    int GetEquipmentType(int index) const override { return RewardType[index]; }

private:
    const List<int>& MaterialIds() const override { return ItemId; }
};

}

class MasterUniqueEquipmentCraft final : public MasterTable<Master::UniqueEquipmentCraft> {};
