// The enemy that appears when a quest is cleared with tickets.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct SkipMonsterData {
    COLUMNS(
        int quest_id = 0, area_id = 0;
        std::string quest_name;
        int wave_group_id_1 = 0;   // no wave but the unit to show
        int bg_skip_id = 0;
    )
    PRIMARY_KEY(quest_id)
};

}

class MasterSkipMonsterData final : public MasterTable<Master::SkipMonsterData> {};
