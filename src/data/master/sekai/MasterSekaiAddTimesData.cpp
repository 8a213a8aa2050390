#include "data/master/sekai/MasterSekaiAddTimesData.h"

#include "core/time/TimeUtil.h"
#include "data/master/sekai/MasterSekaiBossDamageRankReward.h"

void MasterSekaiAddTimesData::Setup()
{
    int64_t start = 0;
    for (int id = 1; auto row = Get(id); id++) {
        int64_t end = TimeUtil::ToUnixTime(row->add_times_time);
        dateList.Add({start, end, row->add_times, row->add_times_limit});
        start = end;
    }
}

int MasterSekaiAddTimesData::GetRemainCountMax(int64_t nowUnixTime) const
{
    for (const Date& date : dateList)
        if (date.IsOpen(nowUnixTime))
            return date.RemainCountMax;
    return dateList.IsEmpty() ? -1 : dateList.Last().RemainCountMax;
}

int64_t MasterSekaiAddTimesData::GetRecoveryTimeOfChallengeCount(int64_t nowUnixTime) const
{
    const Date* next = NextDate(nowUnixTime);
    return next ? next->Start : -1;
}

int MasterSekaiAddTimesData::GetRecoveryCount(int64_t nowUnixTime) const
{
    const Date* next = NextDate(nowUnixTime);
    return next ? next->Recovery : 0;
}

const MasterSekaiAddTimesData::Date* MasterSekaiAddTimesData::NextDate(int64_t nowUnixTime) const
{
    for (int i = 0; i < dateList.Count(); i++)
        if (dateList[i].IsOpen(nowUnixTime))
            return i + 1 < dateList.Count() ? &dateList[i + 1] : nullptr;
    return nullptr;
}

List<MasterSekaiBossDamageRankReward::Row> MasterSekaiBossDamageRankReward::RewardList()
{
    List<Row> rewards;
    for (int id = 1; auto reward = Get(id); id++)
        rewards.Add(reward);
    return rewards;
}
