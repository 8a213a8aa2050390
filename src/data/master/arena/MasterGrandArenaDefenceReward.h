// What the grand arena gives for defences that held.
#pragma once

#include "data/master/arena/ArenaReward.h"

class MasterGrandArenaDefenceReward final : public MasterTable<Master::ArenaDefenceReward> {
public:
    List<RankingRewardData> GrandArenaDefenseRewardList() { return RankingRewards(dictionary()); }
};
