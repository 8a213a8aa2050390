// What each place in the race for the player's fortune gives.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct CharaFortuneReward {
    COLUMNS(
        int id = 0, fortune_id = 0, rank = 0;
        List<int> reward_type = List<int>(5), reward_id = List<int>(5), count = List<int>(5);
    )
    PRIMARY_KEY(id)
};

}

class MasterCharaFortuneReward final : public MasterTable<Master::CharaFortuneReward> {};
