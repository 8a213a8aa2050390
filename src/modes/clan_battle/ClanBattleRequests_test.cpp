#include "modes/clan_battle/ClanBattleRequests.h"

#include "TestExchange.h"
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

TEST_F(Exchanges, TellHowTheClansBattleStands)
{
    apiMgr->AddClanBattleTopPostParam({.clanId = 77, .isFirst = 1, .currentClanBattleCoin = 40});
    Exchange<ClanBattleTopReceiveParam>("clan_battle/top",
                                        R"({"clan_id": 77, "is_first": 1, "current_clan_battle_coin": 40})",
                                        R"({"clan_battle_id": 1001, "period": 2, "lap_num": 3,
            "boss_info": [{"order_num": 1, "enemy_id": 401010101, "max_hp": 6000000, "current_hp": 5}],
            "damage_history": [{"viewer_id": 5, "enemy_id": 401010101, "name": "Bo", "damage": 900, "kill": 1,
                                "create_time": 1522540800, "history_id": 6}],
            "period_rank": 7, "remaining_count": 2, "used_unit": [100101], "point": 8, "hp_reset_count": 1,
            "boss_reward": [{"clan_battle_id": 1001, "period": 2, "lap_num": 2, "id": 4, "kill_time": 1522540801,
                             "reward_info": [{"id": 90006, "type": 2, "count": 30, "received": 30, "stock": 70}]}],
            "last_rank_result": [{"clan_battle_id": 1000, "period": 1, "clan_rank": 9, "rank_in_clan": 10}],
            "change_period": 1, "change_season": 0, "add_present_count": 1, "carry_over_time": 20})");
    const ClanBattleTopInfo& top = ClanBattleTempData::Instance()->ClanBattleTopInfo;
    EXPECT_EQ(5, top.SearchBossInfo(1)->CurrentHp);
    EXPECT_EQ(900, top.DamageHistory[0].Damage);
    EXPECT_EQ(9, top.LastRankResult[0].ClanRank);
    EXPECT_EQ(20, top.CarryOverTime);
    EXPECT_EQ(30, user->ClanCoin());
    EXPECT_EQ(8, ClanTempData::Instance()->ClanPoint);
}
