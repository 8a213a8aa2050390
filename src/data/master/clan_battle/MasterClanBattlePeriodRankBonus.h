// What comes on top for a rank in one period.
#pragma once

#include "data/master/RewardSlots.h"
#include "data/master/table/MasterTable.h"

namespace Master {

// The ranks are part of the key, so one group can have several rows, one for each range.
struct ClanBattlePeriodRankBonus : RewardSlots {
    COLUMNS_ON(RewardSlots,
        int ranking_bonus_group_id = 0;
        uint8_t rank_from = 0, rank_to = 0;
    )
    PRIMARY_KEY(ranking_bonus_group_id, rank_from, rank_to)
};

}

class MasterClanBattlePeriodRankBonus final : public MasterTable<Master::ClanBattlePeriodRankBonus> {
public:
    // Asks for the group alone, so the rank plays no part in which row comes back.
    RowWith<int> GetWithRankingBonusGroupId{this, "ranking_bonus_group_id"};
};
