// What the enemies of story events may drop. The rows of one group follow each other.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct EventEnemyRewardGroup {
    COLUMNS(
        int id = 0, reward_group_id = 0;
        int reward_type = 0, reward_id = 0, reward_num = 0, odds = 0;
    )
    PRIMARY_KEY(id)
};

}

class MasterEventEnemyRewardGroup final : public MasterTable<Master::EventEnemyRewardGroup> {};
