// The units that can be had for the points of a gacha.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct GachaExchangeLineup {
    COLUMNS(
        int id = 0, exchange_id = 0;
        int unit_id = 0, rarity = 0;   // the stars with which it comes
    )
    PRIMARY_KEY(id)
};

}

class MasterGachaExchangeLineup final : public MasterTable<Master::GachaExchangeLineup> {};
