// What each rank adds to a unit.
#pragma once

#include "data/master/StatusValues.h"
#include "data/master/table/MasterTable.h"

namespace Master {

// The added values come from the StatusValues base; COLUMNS_ON puts the unit and rank beside them,
// and these two form the key.
struct UnitPromotionStatus : StatusValues {
    COLUMNS_ON(StatusValues,
        int UnitId = 0, PromotionLevel = 0;
    )
    PRIMARY_KEY(UnitId, PromotionLevel)
};

}

class MasterUnitPromotionStatus final : public MasterTable<Master::UnitPromotionStatus> {};
