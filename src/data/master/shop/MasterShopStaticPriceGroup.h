// Prices that rise with the number of things bought.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct ShopStaticPriceGroup {
    COLUMNS(
        int id = 0, price_group_id = 0;
        int buy_count_from = 0, buy_count_to = 0;   // both belong to it; below 0: without an end
        int count = 0;                              // the price of one
    )
    PRIMARY_KEY(id)
};

}

class MasterShopStaticPriceGroup final : public MasterTable<Master::ShopStaticPriceGroup> {};
