// What players get for their rank in a world raid.
#pragma once

#include "data/master/RewardSlots.h"
#include "data/master/table/MasterTable.h"

namespace Master {

struct SekaiBossDamageRankReward : RewardSlots {
    COLUMNS_ON(RewardSlots,
        int id = 0, damage_rank_id = 0, ranking_from = 0, ranking_to = 0;
    )
    PRIMARY_KEY(id)
};

}

class MasterSekaiBossDamageRankReward final : public MasterTable<Master::SekaiBossDamageRankReward> {
public:
    List<Row> RewardList();   // from id 1 up to the first gap
};
