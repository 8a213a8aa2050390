// What the members of a clan get for its rank in the whole clan battle.
#pragma once

#include "data/master/RewardSlots.h"
#include "data/master/table/MasterTable.h"

namespace Master {

struct ClanBattleTotalRank : RewardSlots {
    COLUMNS_ON(RewardSlots,
        int id = 0, clan_battle_id = 0;
        int rank_from = 0, rank_to = 0;   // -1: no end
    )
    PRIMARY_KEY(id)
};

}

class MasterClanBattleTotalRank final : public MasterTable<Master::ClanBattleTotalRank> {
public:
    RowsWith<int> GetListWithClanBattleId{this, "clan_battle_id"};
};
