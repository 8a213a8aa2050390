// What the grand arena gives for the best rank that the player ever reached.
#pragma once

#include "data/master/arena/ArenaReward.h"

class MasterGrandArenaMaxRankReward final : public MasterTable<Master::ArenaRankReward> {
public:
    List<RankingRewardData> GrandArenaMaxRankingRewardList() { return RankingRewards(dictionary()); }
};
