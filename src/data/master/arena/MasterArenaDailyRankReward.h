// What the arena gives each day for the rank.
#pragma once

#include "data/master/arena/ArenaReward.h"

class MasterArenaDailyRankReward final : public MasterTable<Master::ArenaRankReward> {
public:
    List<RankingRewardData> DailyRankingRewardList() { return RankingRewards(dictionary()); }
};
