// What all players get once they have dealt the boss of a world raid so much damage.
#pragma once

#include "data/master/RewardSlots.h"
#include "data/master/table/MasterTable.h"

namespace Master {

struct SekaiBossFixReward {
    COLUMNS(
        int sekai_id = 0, fix_reward_group_id = 0, fix_reward_id = 0;
        std::string boss_total_damage;   // a whole number, too large for a column of numbers

        List<int> reward_type = List<int>(10), reward_id = List<int>(10), reward_num = List<int>(10);   // id 0: none
    )
    PRIMARY_KEY(fix_reward_id)

    List<InventoryInfo> Rewards() const { return RewardSlots::RewardsOf(reward_type, reward_id, reward_num); }
};

}

class MasterSekaiBossFixReward final : public MasterTable<Master::SekaiBossFixReward> {};
