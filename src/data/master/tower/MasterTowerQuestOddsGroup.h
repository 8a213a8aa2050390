// The treasure boxes on a floor of the tower whose rewards are drawn, by the player's level.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct TowerQuestOddsGroup {
    COLUMNS(
        int odds_group_id = 0;
        int16_t team_level_from = 0, team_level_to = 0;
        List<int> COLUMN(treasure_type) TreasureTypes = List<int>(10);   // an eBattleTreasureBoxType each, 0 for no box
    )
    PRIMARY_KEY(odds_group_id, team_level_from, team_level_to)
};

}

class MasterTowerQuestOddsGroup final : public MasterTable<Master::TowerQuestOddsGroup> {
public:
    RowWith<int> GetWithOddsGroupId{this, "odds_group_id"};
};
