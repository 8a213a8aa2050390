// What it costs to restore a boss, by how often that was done already.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct ClanBattleHpResetCost {
    COLUMNS(
        int id = 0;
        int reset_count_from = 0, reset_count_to = 0;   // -1: no end
        int cost_num = 0;
    )
    PRIMARY_KEY(id)
};

}

class MasterClanBattleHpResetCost final : public MasterTable<Master::ClanBattleHpResetCost> {};
