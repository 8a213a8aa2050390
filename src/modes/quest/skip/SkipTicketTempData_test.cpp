/*
 * Feeds two answers into one object and checks that the totals cover the second alone, with runs
 * and bonus merged by good.
 */
#include "modes/quest/skip/SkipTicketTempData.h"

#include <gtest/gtest.h>

TEST(SkipTicketTempData, AddsUpWhatTheLastAnswerBrought)
{
    QuestResult run;
    run.RewardList = {{.Id = 1001, .Count = 2, .Received = 2}, {.Id = 1002, .Count = 1, .Received = 1}};
    run.AcquiredGold = 100;
    run.AcquiredTeamExp = 5;
    run.AcquiredGoldList = {{20}, {30}};

    SkipTicketTempData data;
    data.ParseRandomSearchTask({run}, {}, 1);
    data.ParseRandomSearchTask({run, run, run}, {{.Id = 1001, .Count = 1, .Received = 1}}, 0);
    EXPECT_EQ(3, data.QuestResultList.Count());
    // Each run brings 100 + 20 + 30 = 150 gold, three of them 450. The first answer's 150 is gone.
    EXPECT_EQ(450, data.TotalGold);
    EXPECT_EQ(15, data.TotalTeamExp);
    ASSERT_EQ(2, data.TotalRewardList.Count());
    EXPECT_EQ(2, data.TotalRewardList[0].Count);
    // Three runs with 2 each and the bonus of 1. Received is summed, while Count stays at the 2 of
    // a single entry.
    EXPECT_EQ(7, data.TotalRewardList[0].Received);
    EXPECT_EQ(3, data.TotalRewardList[1].Received);
    EXPECT_EQ(2, run.RewardList[0].Received) << "the runs keep what they brought";
}
