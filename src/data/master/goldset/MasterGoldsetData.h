// What each purchase of gold costs and gives. They are counted anew each day.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct GoldsetData {
    COLUMNS(
        int BuyCount = 0;   // the how many-th one
        int COLUMN(use_jewel_count) UserJewelCount = 0;
        int GetGoldCount = 0;   // added to what the player's level gives
    )
    PRIMARY_KEY(BuyCount)
};

}

class MasterGoldsetData final : public MasterTable<Master::GoldsetData> {};
