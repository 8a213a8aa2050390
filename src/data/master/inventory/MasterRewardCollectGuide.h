// Where a thing can be obtained.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct RewardCollectGuide {
    // A list field spans several columns, so its length is set here: 10 for quests, 5 for systems.
    COLUMNS(
        int COLUMN(object_id) Id = 0;
        List<int> QuestId = List<int>(10), SystemId = List<int>(5);
    )
    PRIMARY_KEY(Id)
};

}

class MasterRewardCollectGuide final : public MasterTable<Master::RewardCollectGuide> {};
