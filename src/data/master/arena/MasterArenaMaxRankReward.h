// What the arena gives for the best rank that the player ever reached.
#pragma once

#include "data/master/arena/ArenaReward.h"

class MasterArenaMaxRankReward final : public MasterTable<Master::ArenaRankReward> {
public:
    List<RankingRewardData> MaxRankingRewardList() { return RankingRewards(dictionary()); }
};
