#include "modes/clan_battle/ClanBattleRequests.h"

#include "data/ClanTempData.h"
#include "data/master/TestMaster.h"
#include "engine/scene/TestWorld.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "rules/TestPlayer.h"

#include <gtest/gtest.h>

TEST(ClanBattle, KeepsWhomThePlayerHasUsedUntilTheNextDay)
{
    TestWorld world;
    TestMaster("");
    TestPlayer player{10, 500};
    Shared<UserData> user = player.user;
    ClanBattleTempData::Init()->ClanBattleUsedUnit = {100901};   // yesterday

    ClanBattleTopReceiveParam answer;
    answer.ClanBattleId = 1001;
    answer.Period = 2;
    answer.UsedUnit = {100101, 1, 0};   // borrowed ones and empty places don't count
    answer.BossReward = {{.RewardInfo = {{.Id = 90006, .Type = eInventoryType::Item, .Count = 30}}}};
    answer.Apply();
    EXPECT_EQ((List<int>{100101}), ClanBattleTempData::Instance()->ClanBattleUsedUnit);
    EXPECT_EQ(30, user->ClanCoin());
    EXPECT_EQ(2, user->LastAcquirePeriod);

    answer.UsedUnit = {100101, 100201};
    answer.BossReward = {};
    answer.Apply();
    ClanBattleTempData::Init();
    EXPECT_EQ((List<int>{100101, 100201}), ClanBattleTempData::Instance()->ClanBattleUsedUnit);
    EXPECT_EQ(0, ClanBattleTempData::Instance()->ClanBattleTopInfo.ClanBattleId);
    ClanBattleTempData::DeleteInstance();
    ClanTempData::DeleteInstance();
}
