/*
 * Turns rows that hold only an end into periods that join without gaps, and answers from them how
 * many tries a player can have, when more come and how many. The questions go through Dates(),
 * which builds the list on first use and keeps it. RewardList() likewise reads its own table only
 * up to the first missing id.
 */
#include "data/master/sekai/MasterSekaiAddTimesData.h"

#include "core/time/TimeUtil.h"
#include "data/master/sekai/MasterSekaiBossDamageRankReward.h"

const List<MasterSekaiAddTimesData::Date>& MasterSekaiAddTimesData::Dates()
{
    if (!dateList.IsEmpty())
        return dateList;
    // The first period has no start in the table, so it reaches back to 0.
    int64_t start = 0;
    for (Row row : dictionary()) {
        // Each start is the end of the row before, so a missing id breaks the chain: of 1, 2, 3, 5
        // the last is left out.
        if (row->id != dateList.Count() + 1)
            break;
        int64_t end = TimeUtil::ToUnixTime(row->add_times_time);
        dateList.Add({start, end, row->add_times, row->add_times_limit});
        start = end;
    }
    return dateList;
}

int MasterSekaiAddTimesData::GetRemainCountMax(int64_t nowUnixTime)
{
    for (const Date& date : Dates())
        if (date.IsOpen(nowUnixTime))
            return date.RemainCountMax;
    // Past the last period its limit stays in force. Dates() in the loop above has already filled
    // dateList.
    return dateList.IsEmpty() ? -1 : dateList.Last().RemainCountMax;
}

int64_t MasterSekaiAddTimesData::GetRecoveryTimeOfChallengeCount(int64_t nowUnixTime)
{
    const Date* next = NextDate(nowUnixTime);
    return next ? next->Start : -1;
}

int MasterSekaiAddTimesData::GetRecoveryCount(int64_t nowUnixTime)
{
    const Date* next = NextDate(nowUnixTime);
    return next ? next->Recovery : 0;
}

const MasterSekaiAddTimesData::Date* MasterSekaiAddTimesData::NextDate(int64_t nowUnixTime)
{
    // The pointer returned leads into dateList, so it holds only as long as that list stays
    // unchanged.
    const List<Date>& dates = Dates();
    for (int i = 0; i < dates.Count(); i++)
        if (dates[i].IsOpen(nowUnixTime))
            return i + 1 < dates.Count() ? &dates[i + 1] : nullptr;
    return nullptr;
}

List<MasterSekaiBossDamageRankReward::Row> MasterSekaiBossDamageRankReward::RewardList()
{
    List<Row> rewards;
    for (int id = 1; auto reward = Get(id); id++)
        rewards.Add(reward);
    return rewards;
}
