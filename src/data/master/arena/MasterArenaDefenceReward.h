// What the arena gives for defences that held.
#pragma once

#include "data/master/arena/ArenaReward.h"

class MasterArenaDefenceReward final : public MasterTable<Master::ArenaDefenceReward> {
public:
    List<RankingRewardData> ArenaDefenseRewardList() { return RankingRewards(dictionary()); }
};
