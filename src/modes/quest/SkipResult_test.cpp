#include "modes/quest/SkipRequests.h"

#include <gtest/gtest.h>

TEST(SkipResult, AddsUpWhatAllRunsBrought)
{
    QuestResult run;
    run.RewardList = {{.Id = 1001, .Count = 2, .Received = 2}, {.Id = 1002, .Count = 1, .Received = 1}};
    run.AcquiredGold = 100;
    run.AcquiredTeamExp = 5;
    run.AcquiredGoldList = {{20}, {30}};
    QuestSkipReceiveParam answer;
    answer.QuestResultList = {run, run, run};
    answer.BonusRewardList = {{.Id = 1001, .Count = 1, .Received = 1}};

    SkipResult result(answer);
    EXPECT_EQ(3, result.RunCount);
    EXPECT_EQ(450, result.TotalGold);
    EXPECT_EQ(15, result.TotalTeamExp);
    ASSERT_EQ(2, result.TotalRewardList.Count());
    EXPECT_EQ(7, result.TotalRewardList[0].Received);
    EXPECT_EQ(3, result.TotalRewardList[1].Received);
}
