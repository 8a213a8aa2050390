/*
 * Turns the texts of raid stages and schedules into numbers: dates become Unix times and HP 64-bit
 * integers, parsed anew at each call. BossHpMax() builds on this to find a raid's full HP.
 */
#include "data/master/sekai/MasterSekaiTopData.h"

#include "core/time/TimeUtil.h"
#include "data/master/sekai/MasterSekaiSchedule.h"
#include "engine/base/Text.h"

#include <algorithm>

int64_t Master::SekaiSchedule::StartTime() const { return TimeUtil::ToUnixTime(start_time); }
int64_t Master::SekaiSchedule::EndTime() const { return TimeUtil::ToUnixTime(end_time); }

// A text that is no number counts as 0 instead of failing.
int64_t Master::SekaiTopData::BossHpFrom() const { return ParseLong(boss_hp_from).value_or(0); }
int64_t Master::SekaiTopData::BossHpTo() const { return ParseLong(boss_hp_to).value_or(0); }
int64_t Master::SekaiTopData::StartTime() const { return TimeUtil::ToUnixTime(boss_time_from); }
int64_t Master::SekaiTopData::EndTime() const { return TimeUtil::ToUnixTime(boss_time_to); }

int64_t MasterSekaiTopData::BossHpMax(int sekaiId)
{
    // Stages that start at 6000000000 and 9000000000 give the latter; a raid without stages gives
    // 0.
    int64_t hp = 0;
    for (auto stage : dictionary())
        if (stage->sekai_id == sekaiId)
            hp = std::max(hp, stage->BossHpFrom());
    return hp;
}
