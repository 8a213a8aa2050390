// The stretches of a clan battle: which bosses the clan meets on which laps, and where.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct ClanBattleMapData {
    COLUMNS(
        int id = 0, clan_battle_id = 0;
        int map_bg = 0, difficulty = 0;
        int lap_num_from = 0, lap_num_to = 0;   // -1: no end
        int clan_battle_boss_group_id = 0, aura_effect = 0;
        int rsl_unlock_lap = 0;   // from which on rehearsals are open
        int phase = 0;
    )
    PRIMARY_KEY(id)
};

}

class MasterClanBattleMapData final : public MasterTable<Master::ClanBattleMapData> {
public:
    RowsWith<int> GetListWithClanBattleId{this, "clan_battle_id"};
};
