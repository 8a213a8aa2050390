// The gachas: their names, prices and times.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct GachaData {
    COLUMNS(
        int gacha_id = 0;
        std::string gacha_name, description;
        int gacha_detail = 0, gacha_type = 0;
        int gacha_cost_type = 0, price = 0, discount_price = 0;
        int free_gacha_type = 0, free_gacha_interval_time = 0, free_gacha_count = 0;
        int ticket_id = 0, ticket_id_10 = 0;   // for one and for ten
        int movie_id = 0;
        int exchange_id = 0;   // the units that its points buy, in gacha_exchange_lineup
        std::string start_time, end_time;
    )
    PRIMARY_KEY(gacha_id)
};

}

class MasterGachaData final : public MasterTable<Master::GachaData> {};
