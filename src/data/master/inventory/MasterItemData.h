// The items that a player can hold.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct ItemData {
    COLUMNS(
        int COLUMN(item_id) Id = 0;
        std::string COLUMN(item_name) Name, Description;
        int PromotionLevel = 0;
        int COLUMN(item_type) Type = 0;   // an eItemType
        int Value = 0;                    // how much it gives when it is used
        int Price = 0, LimitNum = 0;      // how many a player may hold
        std::string StartTime, EndTime;
    )
    PRIMARY_KEY(Id)
};

}

class MasterItemData final : public MasterTable<Master::ItemData> {};
