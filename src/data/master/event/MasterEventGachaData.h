// The boxes of prizes of story events: what a draw costs.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct EventGachaData {
    COLUMNS(
        int gacha_id = 0, event_id = 0;
        std::string gacha_name;
        int item_type = 0, item_id = 0, cost = 0;   // the tickets
        int repeat_step = 0;                        // the box from which on many can be drawn at once
    )
    PRIMARY_KEY(gacha_id)
};

}

class MasterEventGachaData final : public MasterTable<Master::EventGachaData> {};
