// What the members of a clan get for its rank in one period.
#pragma once

#include "data/master/RewardSlots.h"
#include "data/master/table/MasterTable.h"

namespace Master {

struct ClanBattlePeriodRankReward : RewardSlots {
    COLUMNS_ON(RewardSlots,
        int id = 0;
        int16_t clan_battle_id = 0;
        uint8_t period = 0;
        int rank_from = 0, rank_to = 0;   // -1: no end
        int ranking_bonus_group = 0;      // in clan_battle_period_rank_bonus
    )
    PRIMARY_KEY(id)
};

}

class MasterClanBattlePeriodRankReward final : public MasterTable<Master::ClanBattlePeriodRankReward> {
public:
    RowsWith<int, int> GetListWithClanBattleIdAndPeriod{this, "clan_battle_id, period"};
};
