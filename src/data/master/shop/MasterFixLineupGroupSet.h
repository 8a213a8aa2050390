// What shops always offer to players of a level.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct FixLineupGroupSet {
    COLUMNS(
        int lineup_group_set_id = 0;
        int16_t team_level_from = 0, team_level_to = 0;   // both belong to it; -1: without an end
        List<int> reward_type = List<int>(10), COLUMN(reward_id) RewardIds = List<int>(10),
            reward_count = List<int>(10);
        List<int> price_type = List<int>(10), currency_id = List<int>(10), price = List<int>(10);
    )
    PRIMARY_KEY(lineup_group_set_id, team_level_from, team_level_to)
};

}

class MasterFixLineupGroupSet final : public MasterTable<Master::FixLineupGroupSet> {
public:
    RowWith<int, int> GetWithTeamLevelFromAndTeamLevelTo{this, "team_level_from, team_level_to"};
};
