/*
 * Checks that applying the rewards of a mission changes only those parts of the player's state for
 * which the answer carries a value.
 */
#include "outgame/mission/MissionAnswers.h"

#include "TestGame.h"
#include "data/master/TestMaster.h"
#include "rules/PresentInfo.h"
#include "rules/TestPlayer.h"

#include <gtest/gtest.h>

TEST(MissionRewards, ChangeOnlyWhatTheServerTells)
{
    using TaskImplUtility::CommonMissionAcceptTask;
    TestGame world;
    TestMaster();
    TestPlayer player(10, 500);
    auto user = player.user;
    user->UpdateStaminaInfo(33, 1000);

    struct Case {
        int level, exp, levelAfter, expAfter;
    };
    // The first three cases lack at least one of the two values, so level 10 with 0 experience
    // stays. The case that gets through, 11 and 70, has to come last, as all of them share one
    // player.
    for (auto [level, exp, levelAfter, expAfter] :
         {Case{-1, 70, 10, 0}, Case{11, -1, 10, 0}, Case{-1, -1, 10, 0}, Case{11, 70, 11, 70}}) {
        CommonMissionAcceptTask({.TeamLevel = level, .TeamExp = exp});
        EXPECT_EQ(levelAfter, user->UserInfo->TeamLevel);
        EXPECT_EQ(expAfter, user->UserInfo->TeamExp);
    }
    EXPECT_EQ(33, user->UserInfo->UserStamina);

    // Of rewards the new stock counts. One without it, here the gold, has gone elsewhere.
    using enum eInventoryType;
    player.HoldItems(1, 5);
    // Level and experience keep their default of -1 here, so this call doesn't touch them.
    CommonMissionAcceptTask({.StaminaInfo = MakeShared<UserStaminaInfo>(UserStaminaInfo{40, 2000}),
                             .Rewards = {{1, Item, 3, 3, 8}, {94002, Gold, 100}},
                             .AddPresentCount = 1});
    EXPECT_EQ(8, user->SearchPossession(Item, 1));
    EXPECT_EQ(500, user->TotalGold());
    EXPECT_EQ(40, user->UserInfo->UserStamina);
    EXPECT_EQ(1, user->PresentInfo->PresentCount);
}
