/*
 * Counts the rewards of the first row that fits both group and level, with both ends of the range
 * included.
 */
#include "data/master/clan_battle/MasterClanBattleOddsData.h"

int MasterClanBattleOddsData::GetDesignationOddsCount(int oddsId, int teamLevel)
{
    for (auto odds : dictionary())
        if (odds->odds_group_id == oddsId && odds->team_level_from <= teamLevel &&
            (odds->team_level_to == -1 || odds->team_level_to >= teamLevel))
            return odds->OddsCsvCount();
    // Differs from 0, which a row without rewards gives.
    return -1;
}
