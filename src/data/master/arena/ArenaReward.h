// What both arenas give: for a rank, and for defences that held. The tables list it as the dialog of rewards shows it. World
// raids use the same list.
#pragma once

#include "data/master/RewardSlots.h"
#include "data/master/table/MasterTable.h"

struct RankingRewardData {
    enum class eContentType { REWARD_PLATE, DESCRIPTION, DESCRIPTION_WITH_TITLE };

    int RankFrom = 0, RankTo = 0;   // 0 for defences
    std::string Title{};            // in place of them
    List<InventoryInfo> RewardList;
    eContentType contentType = eContentType::REWARD_PLATE;
    int LimitCount = 0;   // the defences that it takes
    bool IsDefenseReward = false;
};

namespace Master {

struct ArenaRankReward : RewardSlots {
    COLUMNS_ON(RewardSlots,
        int id = 0, rank_from = 0, rank_to = 0;
    )
    PRIMARY_KEY(id)
};

struct ArenaDefenceReward : RewardSlots {
    COLUMNS_ON(RewardSlots,
        int id = 0, limit_count = 0;
    )
    PRIMARY_KEY(id)
};

}

List<RankingRewardData> RankingRewards(MasterRows<Master::ArenaRankReward> rows);
List<RankingRewardData> RankingRewards(MasterRows<Master::ArenaDefenceReward> rows);
