// The treasure boxes that a floor of the tower always gives.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct TowerQuestFixRewardGroup {
    COLUMNS(
        int fix_reward_group_id = 0;
        List<int> COLUMN(treasure_type) TreasureTypes = List<int>(10);   // an eBattleTreasureBoxType each, 0 for no box
        List<int> reward_type = List<int>(10), reward_id = List<int>(10), reward_num = List<int>(10);
    )
    PRIMARY_KEY(fix_reward_group_id)
};

}

class MasterTowerQuestFixRewardGroup final : public MasterTable<Master::TowerQuestFixRewardGroup> {};
