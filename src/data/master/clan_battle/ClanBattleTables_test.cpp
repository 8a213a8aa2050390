/*
 * Checks the lookups of clan battle tables by time and by level. Each test fills its tables from
 * text and walks through a list of cases, in which 0 or -1 stands for a row that must not be
 * found.
 */
#include "core/time/TimeUtil.h"
#include "data/master/TestMaster.h"
#include "data/master/clan_battle/MasterClanBattleOddsData.h"
#include "data/master/clan_battle/MasterClanBattlePeriod.h"
#include "data/master/clan_battle/MasterClanBattleSchedule.h"
#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

// Battles 1001 and 1002 overlap on one day. There the schedule gives 1002, the later row, while
// the period table has rows for 1001 alone and still gives its period 2: the two lookups know
// nothing of each other.
TEST(ClanBattles, AreFoundByTheTimeAndTheLatestWins)
{
    TestWorld world;
    auto master = TestMaster(R"(
        clan_battle_schedule
        clan_battle_id | start_time          | end_time            | ...
        1001           | 2020/01/10 05:00:00 | 2020/01/20 23:59:59
        1002           | 2020/01/20 05:00:00 | 2020/01/30 23:59:59
        1003           | 2020/03/01 00:00:00 |

        clan_battle_period
        clan_battle_id | period | start_time          | end_time            | result_end          | ...
        1001           | 1      | 2020/01/10 05:00:00 | 2020/01/12 23:59:59 | 2020/01/14 23:59:59
        1001           | 2      | 2020/01/15 05:00:00 | 2020/01/20 23:59:59 | 2020/01/25 23:59:59
    )");
    struct Case {
        const char* time;
        int schedule, period;   // 0 for none
    };
    // The times sit on the edges: one second before the start nothing is found, while the first
    // and the last second both count. Between periods 1 and 2 the battle goes on without a period.
    // 1003 has no end and is found years later.
    for (const Case& at : {Case{"2020/01/10 04:59:59", 0, 0},
                           {"2020/01/10 05:00:00", 1001, 1},
                           {"2020/01/12 23:59:59", 1001, 1},
                           {"2020/01/13 00:00:00", 1001, 0},
                           {"2020/01/20 12:00:00", 1002, 2},
                           {"2020/02/01 00:00:00", 0, 0},
                           {"2030/01/01 00:00:00", 1003, 0}}) {
        int64_t now = TimeUtil::ToUnixTime(at.time);
        auto schedule = master->masterClanBattleSchedule->GetDesignationPeriodSchedule(now);
        auto period = master->masterClanBattlePeriod->GetDesignationPeriod(now);
        EXPECT_EQ(at.schedule, schedule ? schedule->clan_battle_id : 0) << at.time;
        EXPECT_EQ(at.period, period ? period->period : 0) << at.time;
    }
}

TEST(ClanBattleOdds, CountTheRewardsForALevel)
{
    TestWorld world;
    auto master = TestMaster(R"(
        clan_battle_odds_data
        odds_group_id | team_level_from | team_level_to | odds_csv_1 | odds_csv_2 | odds_csv_3 | odds_csv_4 | ...
        7             | 10              | 50            | a          | b          |            | d
        7             | 51              | -1            | a          | b          | c          | d
        8             | 1               | -1            |            |            |            |
    )");
    struct Case {
        int group, level, count;
    };
    // Levels 10 and 50 both belong to the first range, and 9 to none. That range counts 2, as the
    // blank third place ends the count before the filled fourth. Group 8 has a row without
    // rewards, so 0; group 9 has no row, so -1.
    for (auto [group, level, count] : {Case{7, 9, -1}, Case{7, 10, 2}, Case{7, 50, 2}, Case{7, 51, 4}, Case{7, 999, 4},
                                       Case{8, 1, 0}, Case{9, 1, -1}})
        EXPECT_EQ(count, master->masterClanBattleOddsData->GetDesignationOddsCount(group, level))
            << group << " " << level;
    // As part of the key, -1 is a plain value to be matched, not an open end.
    EXPECT_TRUE(master->masterClanBattleOddsData->HasKey(7, 51, -1));
}
