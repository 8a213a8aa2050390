// The levels to which the equipment in each unique slot can be enhanced.
#pragma once

#include "data/master/inventory/InterfaceEquipmentEnhanceData.h"
#include "data/master/table/MasterTable.h"

namespace Master {

struct UniqueEquipmentEnhanceData {
    COLUMNS(
        int EquipSlot = 0, EnhanceLevel = 0;      // both from 1
        int NeededPoint = 0;                      // from the level below
        int TotalPoint = 0;                       // from the beginning
        int COLUMN(needed_mana) NeededGold = 0;   // for each point
        int Rank = 0;                             // that the equipment needs
    )
    PRIMARY_KEY(EquipSlot, EnhanceLevel)
};

}

// Slots are counted from 0 here, as the interface does.
class MasterUniqueEquipmentEnhanceData final : public MasterTable<Master::UniqueEquipmentEnhanceData>,
                                               public InterfaceEquipmentEnhanceData {
public:
    MasterUniqueEquipmentEnhanceData() : InterfaceEquipmentEnhanceData(1) {}
    void Setup();

    int LimitLevel(int slotKey, int rank);   // the highest level of exactly this rank
    List<int> RequireNeededPtListLessThenRank(int slotKey, int rank);
    int RequireCost(int slotKey, int currentPoint, int usePoint);
};
