// What the member gets whose attack defeats a boss.
#pragma once

#include "data/master/RewardSlots.h"
#include "data/master/table/MasterTable.h"

namespace Master {

struct ClanBattleLastAttackReward : RewardSlots {
    COLUMNS_ON(RewardSlots,
        int last_attack_reward_id = 0;
    )
    PRIMARY_KEY(last_attack_reward_id)
};

}

class MasterClanBattleLastAttackReward final : public MasterTable<Master::ClanBattleLastAttackReward> {};
