// The clan battles, one a month.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct ClanBattleSchedule {
    COLUMNS(
        int clan_battle_id = 0, release_month = 0;
        int last_clan_battle_id = 0;   // the one before, or 0
        int point_per_stamina = 0;
        int cost_group_id = 0;   // in clan_cost_group
        std::string map_bgm;
        int resource_id = 0;   // of its pictures
        std::string start_time, end_time;
    )
    PRIMARY_KEY(clan_battle_id)
};

}

class MasterClanBattleSchedule final : public MasterTable<Master::ClanBattleSchedule> {
public:
    Row GetDesignationPeriodSchedule(int64_t nowTime);   // the one that runs; the latest, should there be several
};
