// How many rewards are drawn for a place in the damage ranking, by the player's level.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct ClanBattleOddsData {
    COLUMNS(
        int odds_group_id = 0;
        int16_t team_level_from = 0, team_level_to = 0;                        // -1: no end
        List<std::string> COLUMN(odds_csv) oddsList = List<std::string>(10);   // one a reward; an empty one ends them
    )
    PRIMARY_KEY(odds_group_id, team_level_from, team_level_to)

    int OddsCsvCount() const
    {
        int end = oddsList.IndexOf("");
        return end < 0 ? oddsList.Count() : end;
    }
};

}

class MasterClanBattleOddsData final : public MasterTable<Master::ClanBattleOddsData> {
public:
    RowWith<int> GetWithOddsGroupId{this, "odds_group_id"};

    int GetDesignationOddsCount(int oddsId, int teamLevel);   // how many rewards; -1 without a row for this level
};
