// What an enemy may drop: up to five rewards with their odds.
#pragma once

#include "data/master/RewardSlots.h"
#include "data/master/table/MasterTable.h"

#include <algorithm>

namespace Master {

struct EnemyRewardData : RewardSlots {
    COLUMNS_ON(RewardSlots,
        int drop_reward_id = 0, drop_count = 0;
        List<int> odds = List<int>(5);
    )
    PRIMARY_KEY(drop_reward_id)

    static constexpr int DEFINITE_DROP_PARAM = -1;   // the odds of what always drops

    struct EnemyDrop {
        int Id, Type, Num, Odds;
    };
    List<EnemyDrop> rewards() const   // of the first drop_count places
    {
        List<EnemyDrop> drops;
        for (int i = 0; i < std::min(drop_count, reward_id.Count()); i++)
            drops.Add({reward_id[i], reward_type[i], reward_num[i], odds[i]});
        return drops;
    }
};

}

class MasterEnemyRewardData final : public MasterTable<Master::EnemyRewardData> {};
