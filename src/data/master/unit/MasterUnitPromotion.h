// The equipment that a unit needs at each rank.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

// A unit has one row for each rank, so neither column is unique alone.
struct UnitPromotion {
    COLUMNS(
        int unit_id = 0, promotion_level = 0;
        List<int> equip_slot = List<int>(6);
    )
    PRIMARY_KEY(unit_id, promotion_level)
};

}

class MasterUnitPromotion final : public MasterTable<Master::UnitPromotion> {
public:
    static constexpr int INVALID_EQUIP_ID = 0;

    // The sort by promotion_level matters: GetMaxUnitPromotion takes the last row as the highest
    // rank without comparing any levels.
    RowsWith<int> GetListWithUnitIdOrderByPromotionLevelAsc{this, "unit_id", "promotion_level"};
    MasterRows<Master::UnitPromotion> GetAllUnitPromotion(int unitId)
    {
        return GetListWithUnitIdOrderByPromotionLevelAsc(unitId);
    }
    Row GetMaxUnitPromotion(int unitId);
};
