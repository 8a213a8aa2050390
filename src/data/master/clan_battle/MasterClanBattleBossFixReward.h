// What each member gets when a boss is defeated.
#pragma once

#include "data/master/RewardSlots.h"
#include "data/master/table/MasterTable.h"

namespace Master {

struct ClanBattleBossFixReward : RewardSlots {
    COLUMNS_ON(RewardSlots,
        int fix_reward_id = 0;
    )
    PRIMARY_KEY(fix_reward_id)
};

}

class MasterClanBattleBossFixReward final : public MasterTable<Master::ClanBattleBossFixReward> {};
