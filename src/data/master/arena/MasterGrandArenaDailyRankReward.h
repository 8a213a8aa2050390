// What the grand arena gives each day for the rank.
#pragma once

#include "data/master/arena/ArenaReward.h"

class MasterGrandArenaDailyRankReward final : public MasterTable<Master::ArenaRankReward> {
public:
    List<RankingRewardData> GrandArenaDailyRankingRewardList() { return RankingRewards(dictionary()); }
};
