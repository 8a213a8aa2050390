// What it takes to raise the equipment of one unit above each rank.
#pragma once

#include "data/master/inventory/MasterUniqueEquipmentCraft.h"

namespace Master {

struct UniqueEquipmentRankup final : UniqueEquipmentCraft {
    COLUMNS_ON(UniqueEquipmentCraft,
        int UniqueEquipRank = 0;
        int UnitLevel = 0;   // that the unit needs
    )
    PRIMARY_KEY(Id, UniqueEquipRank)
};

}

class MasterUniqueEquipmentRankup final : public MasterTable<Master::UniqueEquipmentRankup> {
public:
    RowsWith<int> GetListWithEquipId{this, "Id"};
    int GetMaxEquipRank(int equipId);   // 0 for equipment without ranks
};
