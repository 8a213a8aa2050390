// What the members get who dealt a boss the most damage.
#pragma once

#include "data/master/RewardSlots.h"
#include "data/master/table/MasterTable.h"

namespace Master {

struct ClanBattleBossDamageRank : RewardSlots {
    COLUMNS_ON(RewardSlots,
        int id = 0, damage_rank_id = 0;
        uint8_t ranking_from = 0, ranking_to = 0;
        int odds_group_id = 0;   // of further rewards, which are drawn
    )
    PRIMARY_KEY(damage_rank_id, ranking_from, ranking_to)
};

}

class MasterClanBattleBossDamageRank final : public MasterTable<Master::ClanBattleBossDamageRank> {
public:
    RowWith<int> GetWithDamageRankId{this, "damage_rank_id"};
};
