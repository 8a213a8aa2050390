/*
 * Checks the world raid tables at their edges. The first test asks one table at four moments for
 * the limit, the time of the next increase and its size. The second loads three tables and checks
 * the span of a raid, the boss's full HP and the list of rank rewards. Both have a gap in some
 * ids, behind which rows must be left out.
 */
#include "core/time/TimeUtil.h"
#include "data/master/TestMaster.h"
#include "data/master/sekai/MasterSekaiAddTimesData.h"
#include "data/master/sekai/MasterSekaiBossDamageRankReward.h"
#include "data/master/sekai/MasterSekaiSchedule.h"
#include "data/master/sekai/MasterSekaiTopData.h"
#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

TEST(WorldRaid, GivesMoreTriesAsThePeriodsPass)
{
    TestWorld world;
    // Id 4 is missing, so row 5 is never reached: period 3 is the last, though row 5 names a later
    // end.
    auto master = TestMaster(R"(
        sekai_add_times_data
        id | add_times | add_times_limit | add_times_time      | ...
        1  | 3         | 10              | 2020/01/02 00:00:00
        2  | 4         | 20              | 2020/01/03 00:00:00
        3  | 5         | 30              | 2020/01/04 00:00:00
        5  | 9         | 90              | 2020/01/05 00:00:00
    )");
    struct Case {
        const char* time;
        int max;
        const char* next;   // or null
        int added;
    };
    // One second before midnight period 1 still holds with its limit of 10; at midnight period 2
    // begins. After the end of period 3 its limit of 30 stays, and no more tries come.
    for (const Case& at : {Case{"2020/01/01 23:59:59", 10, "2020/01/02 00:00:00", 4},
                           {"2020/01/02 00:00:00", 20, "2020/01/03 00:00:00", 5},
                           {"2020/01/03 00:00:00", 30, nullptr, 0},
                           {"2020/01/04 12:00:00", 30, nullptr, 0}}) {
        int64_t now = TimeUtil::ToUnixTime(at.time);
        MasterSekaiAddTimesData& tries = *master->masterSekaiAddTimesData;
        EXPECT_EQ(at.max, tries.GetRemainCountMax(now)) << at.time;
        EXPECT_EQ(at.next ? TimeUtil::ToUnixTime(at.next) : -1, tries.GetRecoveryTimeOfChallengeCount(now)) << at.time;
        EXPECT_EQ(at.added, tries.GetRecoveryCount(now)) << at.time;
    }
    EXPECT_EQ(-1, TestMaster()->masterSekaiAddTimesData->GetRemainCountMax(0));
}

TEST(WorldRaid, KnowsItsTimeItsBossAndItsRewards)
{
    TestWorld world;
    auto master = TestMaster(R"(
        sekai_schedule
        sekai_id | start_time          | end_time            | ...
        1        | 2020/01/01 00:00:00 | 2020/01/02 00:00:00

        sekai_top_data
        id | sekai_id | boss_hp_from | boss_hp_to | ...
        1  | 1        | 6000000000   | 300
        2  | 1        | 9000000000   | 6000000000
        3  | 2        | 9900000000   | 0

        sekai_boss_damage_rank_reward
        id | ...
        1
        2
        4
    )");
    // The key is start_time, so the raid is found by that text and not by its sekai_id.
    auto raid = master->masterSekaiSchedule->Get("2020/01/01 00:00:00");
    EXPECT_TRUE(raid->IsOpen(raid->StartTime()));
    EXPECT_FALSE(raid->IsOpen(raid->EndTime()));
    EXPECT_EQ(9000000000, master->masterSekaiTopData->BossHpMax(1)) << "the next raid's boss has more";
    // These are ids 1 and 2; the missing 3 ends the list before 4.
    EXPECT_EQ(2, master->masterSekaiBossDamageRankReward->RewardList().Count());
}
