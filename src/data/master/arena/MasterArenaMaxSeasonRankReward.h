// What the arena gives for the best rank of a season.
#pragma once

#include "data/master/arena/ArenaReward.h"

class MasterArenaMaxSeasonRankReward final : public MasterTable<Master::ArenaRankReward> {
public:
    List<RankingRewardData> ArenaMaxSeasonRankingRewardList() { return RankingRewards(dictionary()); }
};
