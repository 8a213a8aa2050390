// What the grand arena gives for the best rank of a season.
#pragma once

#include "data/master/arena/ArenaReward.h"

class MasterGrandArenaMaxSeasonRankReward final : public MasterTable<Master::ArenaRankReward> {
public:
    List<RankingRewardData> GrandArenaMaxSeasonRankingRewardList() { return RankingRewards(dictionary()); }
};
