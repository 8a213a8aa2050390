// The periods of a clan battle. Each has its time to fight, a pause, and then its results.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct ClanBattlePeriod {
    COLUMNS(
        int clan_battle_id = 0, period = 0;
        std::string period_detail;   // told when it begins
        int period_detail_bg = 0, period_detail_bg_position = 0;
        int period_detail_boss_position_x = 0, period_detail_boss_position_y = 0;
        std::string start_time, end_time;   // of the fights
        std::string interval_start, interval_end;
        std::string calc_start;   // until the results begin
        std::string result_start, result_end;
    )
    PRIMARY_KEY(clan_battle_id, period)
};

}

class MasterClanBattlePeriod final : public MasterTable<Master::ClanBattlePeriod> {
public:
    RowWith<int> GetWithClanBattleId{this, "clan_battle_id"};
    RowsWith<int> GetListWithClanBattleId{this, "clan_battle_id"};

    Row GetDesignationPeriod(int64_t nowTime);   // the one with fights now; the latest, should there be several
    Row GetDesignationPeriod(int clanBattleId, int period) { return Get(clanBattleId, period); }
};
