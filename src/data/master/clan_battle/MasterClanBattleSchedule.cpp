/*
 * Finds the clan battle and the period for a given time, both with the same search.
 */
#include "data/master/clan_battle/MasterClanBattleSchedule.h"

#include "core/time/TimeUtil.h"
#include "data/master/clan_battle/MasterClanBattlePeriod.h"

template <class Record>
static Ref<const Record> LastAt(int64_t time, MasterRows<Record> rows)
{
    // Runs from the end, so where times overlap the row further down the table wins, whatever its
    // start time.
    for (int i = rows.Count() - 1; i >= 0; i--)
        if (TimeUtil::IsWithinTheTimeLimit(time, rows[i]->start_time, rows[i]->end_time))
            return rows[i];
    return {};
}

MasterClanBattleSchedule::Row MasterClanBattleSchedule::GetDesignationPeriodSchedule(int64_t nowTime)
{
    return LastAt(nowTime, dictionary());
}

MasterClanBattlePeriod::Row MasterClanBattlePeriod::GetDesignationPeriod(int64_t nowTime)
{
    return LastAt(nowTime, dictionary());
}
