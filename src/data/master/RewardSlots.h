// The five rewards that a row of many tables gives.
#pragma once

#include "data/InventoryInfo.h"
#include "data/master/table/Columns.h"

namespace Master {

struct RewardSlots {
    COLUMNS(
        List<int> reward_type = List<int>(5), reward_id = List<int>(5), reward_num = List<int>(5);   // id 0: no reward
    )

    List<InventoryInfo> Rewards() const { return RewardsOf(reward_type, reward_id, reward_num); }

    // The same for columns that lie elsewhere.
    static List<InventoryInfo> RewardsOf(const List<int>& types, const List<int>& ids, const List<int>& numbers);
};

}
