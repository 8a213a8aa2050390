// How the bosses of clan battles are shown in lists.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct ClanBattleBossData {
    COLUMNS(
        int boss_id = 0;   // four digits for the clan battle, two for the difficulty, two for the place
        int clan_battle_id = 0, difficulty = 0, order_num = 0, boss_thumb_id = 0;
    )
    PRIMARY_KEY(boss_id)
};

}

class MasterClanBattleBossData final : public MasterTable<Master::ClanBattleBossData> {};
