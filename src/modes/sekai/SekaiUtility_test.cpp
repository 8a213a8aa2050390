/*
 * Checks the raid's rules on small tables written as text: which stage holds, which box comes next
 * and which stories are still to be told. The fixture sets up a world and loads these tables anew
 * for each test. The last test does without them, as it looks only at shares, tries and pages
 * worked out from plain numbers.
 */
#include "modes/sekai/SekaiUtility.h"

#include "core/time/TimeUtil.h"
#include "data/master/TestMaster.h"
#include "data/master/sekai/MasterSekaiBossFixReward.h"
#include "data/master/sekai/MasterSekaiSchedule.h"
#include "data/master/sekai/MasterSekaiTopData.h"
#include "engine/scene/TestWorld.h"
#include "modes/sekai/battle/DialogSekaiResult.h"
#include "modes/sekai/ranking/PartsGlobalRaidRankingHub.h"
#include "modes/sekai/top/PartsSekaiQuestDetail.h"
#include "modes/sekai/top/ViewEventRoboLlamaTop.h"

#include <gtest/gtest.h>

// Two raids, of which the second one has the stronger boss; and a third without any stages
static const char* RAIDS = R"(
    sekai_top_data
    id | sekai_id | boss_hp_from | boss_hp_to | boss_time_from      | boss_time_to        | story_id | ...
    1  | 1        | 9000000000   | 6000000001 | 2020/01/01 00:00:00 | 2020/01/09 00:00:00 | 0
    2  | 1        | 6000000000   | 1          | 2020/01/05 00:00:00 | 2020/01/09 00:00:00 | 102
    3  | 1        | 0            | 0          | 2020/01/01 00:00:00 | 2020/01/07 00:00:00 | 103
    4  | 1        | 0            | 0          | 2020/01/07 00:00:01 | 2020/01/09 00:00:00 | 104
    9  | 2        | 99000000000  | 0          | 2020/01/01 00:00:00 | 2020/01/09 00:00:00 | 109

    sekai_boss_fix_reward
    fix_reward_id | sekai_id | boss_total_damage | ...
    1             | 1        | 9000000000
    2             | 1        | 3000000000
    3             | 2        | 4000000000

    sekai_top_story_data
    sekai_id | story_id | boss_time_from      | boss_time_to
    1        | 201      | 2020/01/01 00:00:00 | 2020/01/09 00:00:00
    1        | 202      | 2020/01/03 00:00:00 | 2020/01/09 00:00:00
    2        | 203      | 2020/01/01 00:00:00 | 2020/01/09 00:00:00
)";

struct SekaiRules : testing::Test {
    // Gives noon of a day in January: At(1) is the 1st, and At(8) lies seven days later. Noon
    // keeps clear of the bounds in the tables, which lie around midnight.
    static int64_t At(int day) { return TimeUtil::ToUnixTime("2020/01/01 12:00:00") + (day - 1) * TimeUtil::DAY_SECOND; }

    TestWorld world;
    Ref<MasterDataManager> master = TestMaster(RAIDS);
};

TEST_F(SekaiRules, LaterStagesComeByLifeOrByTime)
{
    struct Case {
        int64_t hp;
        int day, stage;
    };
    // The living cases sit on the ends of the ranges. Stage 2 holds on day 1 though its time
    // begins on the 5th, since life alone is enough. The last two share a life of 0, and only the
    // day moves them from stage 3 to 4.
    for (auto [hp, day, stage] : {Case{9'000'000'000, 1, 1}, {6'000'000'001, 1, 1}, {6'000'000'000, 1, 2}, {1, 1, 2},
                                  {0, 1, 3}, {0, 8, 4}})
        EXPECT_EQ(stage, SekaiUtility::SearchCurrentTop(1, hp, At(day))->id) << hp << " on day " << day;
    // A life of 5 would also fit stage 2 of the first raid, so this shows that rows of other raids
    // are passed over.
    EXPECT_EQ(9, SekaiUtility::SearchCurrentTop(2, 5, At(1))->id);
    EXPECT_FALSE(SekaiUtility::SearchCurrentTop(3, 5, At(1))) << "a raid without stages";
    EXPECT_EQ(9'000'000'000, SekaiUtility::BossHpMax(1));
    EXPECT_EQ(1, SekaiUtility::BossHpMax(3)) << "nothing is divided by it without harm";
}

TEST_F(SekaiRules, BoxesOpenOneAfterTheOther)
{
    EXPECT_EQ(2, SekaiUtility::GetBossFixRewardList(1).Count());
    // One point short of 3,000,000,000 box 2 is next, although box 1 stands before it in the
    // table. At exactly that sum it is open and box 1 follows; at 9,000,000,000 none is left.
    EXPECT_EQ(2, SekaiUtility::GetBossFixRewardFromDamage(1, 2'999'999'999)->fix_reward_id);
    EXPECT_EQ(1, SekaiUtility::GetBossFixRewardFromDamage(1, 3'000'000'000)->fix_reward_id);
    EXPECT_FALSE(SekaiUtility::GetBossFixRewardFromDamage(1, 9'000'000'000));
}

TEST_F(SekaiRules, ScenesAreToldOnce)
{
    // Going from stage 0 to 3 gives the stories of stages 2 and 3, because stage 1 has story 0,
    // which is none. The starting stage is left out: from 2 only 103 remains, and from 3 to 3
    // nothing.
    EXPECT_EQ((List<int>{102, 103}), SekaiUtility::StoriesOfStages(1, 0, 3));
    EXPECT_EQ((List<int>{103}), SekaiUtility::StoriesOfStages(1, 2, 3));
    EXPECT_TRUE(SekaiUtility::StoriesOfStages(1, 3, 3).IsEmpty());
    // Here the second number is a story and not a stage. Story 202 begins on the 3rd, so day 1
    // gives 201 alone and day 4 gives both; with 201 already told, 202 remains.
    EXPECT_EQ((List<int>{201}), SekaiUtility::StoriesOfTime(1, 0, At(1)));
    EXPECT_EQ((List<int>{201, 202}), SekaiUtility::StoriesOfTime(1, 0, At(4)));
    EXPECT_EQ((List<int>{202}), SekaiUtility::StoriesOfTime(1, 201, At(4)));
}

TEST(SekaiNumbers, StayRightBeyond32Bits)
{
    // The share is in percent with six decimals: 50,000,000 of 2,000,000,000,000 is 0.000025, thus
    // 0.0025 percent.
    EXPECT_EQ("0.002500", SekaiUtility::ShareOfLife(50'000'000, 2'000'000'000'000));
    EXPECT_EQ("100.000000", SekaiUtility::ShareOfLife(900'000, 900'000));
    struct Case {
        int remaining, added, max, after;
    };
    // 2 and 2 more stop at the limit of 3, while 0 and 3 stay below 6. Somebody who already has 5
    // with a limit of 3 is not cut down: he gets his 1 and has 6.
    for (auto [remaining, added, max, after] : {Case{2, 2, 3, 3}, {0, 3, 6, 3}, {5, 1, 3, 6}})
        EXPECT_EQ(after, SekaiUtility::TriesAfterRecovery(remaining, added, max, remaining > max)) << remaining;
    // A page holds ten ranks, so 10 is the last on page 0 and 11 the first on page 1. Rank 0,
    // which means none, leads to page 0 too.
    for (auto [rank, page] : {std::pair(0, 0), {1, 0}, {10, 0}, {11, 1}})
        EXPECT_EQ(page, GlobalRaidDefine::PageOf(rank)) << rank;
}
