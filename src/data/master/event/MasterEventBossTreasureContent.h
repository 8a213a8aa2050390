// What lies in such a treasure. A reward without an id is drawn, and odds_name_data tells how to show it.
#pragma once

#include "data/master/RewardSlots.h"
#include "data/master/table/MasterTable.h"

namespace Master {

struct EventBossTreasureContent : RewardSlots {
    COLUMNS_ON(RewardSlots,
        int event_boss_treasure_content_id = 0;
        List<int> odds = List<int>(5);
        List<std::string> odds_file = List<std::string>(5);
    )
    PRIMARY_KEY(event_boss_treasure_content_id)
};

}

class MasterEventBossTreasureContent final : public MasterTable<Master::EventBossTreasureContent> {};
