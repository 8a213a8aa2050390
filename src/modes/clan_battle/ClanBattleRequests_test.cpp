/*
 * Checks the clan battle's messages in both directions: the JSON that a request turns into, and
 * what a sample answer leaves behind. The first test fills an answer by hand and calls Apply. The
 * others queue a request with apiMgr and then call Exchange with the path, the expected request
 * and the answer. ClanBattleExchanges holds the texts and parameters that several of them share.
 */
#include "modes/clan_battle/ClanBattleRequests.h"

#include "TestExchange.h"
#include "data/BattleStage.h"
#include "data/ClanTempData.h"
#include "data/UserRecords.h"
#include "data/ePartyType.h"
#include "data/master/TestMaster.h"
#include "engine/scene/TestWorld.h"
#include "modes/clan_battle/ClanBattleLogRequests.h"
#include "modes/clan_battle/ClanBattleTempData.h"
#include "player/TempData.h"
#include "rules/TestPlayer.h"
#include "rules/UnitDamageInfo.h"

#include <gtest/gtest.h>

// Calls Apply twice on one day: the first answer replaces what was left from before, the second
// adds to it.
TEST(ClanBattle, KeepsWhomThePlayerHasUsedUntilTheNextDay)
{
    TestWorld world;
    TestMaster("");
    TestPlayer player{10, 500};
    Shared<UserData> user = player.user;
    // The player hasn't opened the clan battle yet in this test, so the first Apply has to drop
    // this character.
    ClanBattleTempData::Init()->ClanBattleUsedUnit = {100901};   // yesterday

    ClanBattleTopReceiveParam answer;
    answer.ClanBattleId = 1001;
    answer.Period = 2;
    answer.UsedUnit = {100101, 1, 0};   // borrowed ones and empty places don't count
    answer.BossReward = {{.RewardInfo = {{.Id = 90006, .Type = eInventoryType::Item, .Count = 30}}}};
    answer.Apply();
    EXPECT_EQ((List<int>{100101}), ClanBattleTempData::Instance()->ClanBattleUsedUnit);
    // The reward of 30 pieces of item 90006 is counted as clan coins.
    EXPECT_EQ(30, user->ClanCoin());
    EXPECT_EQ(2, user->LastAcquirePeriod);

    // 100101 comes a second time and must still be listed once.
    answer.UsedUnit = {100101, 100201};
    answer.BossReward = {};
    answer.Apply();
    // A new Init empties the top info, whose battle id is 0 again, but the used units must survive
    // it.
    ClanBattleTempData::Init();
    EXPECT_EQ((List<int>{100101, 100201}), ClanBattleTempData::Instance()->ClanBattleUsedUnit);
    EXPECT_EQ(0, ClanBattleTempData::Instance()->ClanBattleTopInfo.ClanBattleId);
    // Both stores are shared by the whole program, so they are removed before another test begins.
    ClanBattleTempData::DeleteInstance();
    ClanTempData::DeleteInstance();
}

// One full answer, whose parts end up in different places: the top info, the player's inventory
// and the clan's data.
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
    // SearchBossInfo goes by the order number, here 1, not by the index.
    EXPECT_EQ(5, top.SearchBossInfo(1)->CurrentHp);
    EXPECT_EQ(900, top.DamageHistory[0].Damage);
    EXPECT_EQ(9, top.LastRankResult[0].ClanRank);
    EXPECT_EQ(20, top.CarryOverTime);
    // These are the 30 of the boss's reward; the 40 in the request only reports what the player
    // had.
    EXPECT_EQ(30, user->ClanCoin());
    // The answer's point is kept for the clan as well as in the top info.
    EXPECT_EQ(8, ClanTempData::Instance()->ClanPoint);
}

// The texts here lack their outer braces, so that a test can append the fields that only a real
// fight has.
struct ClanBattleExchanges : Exchanges {
    // The used units would otherwise pass from one test to the next.
    ~ClanBattleExchanges() override { ClanBattleTempData::DeleteInstance(); }

    // It must agree with Start() below, value by value.
    const std::string START = R"("clan_id": 77, "clan_battle_id": 1001, "period": 2, "lap_num": 3, "order_num": 4,
                                 "owner_viewer_id": 90000002, "support_unit_id": 100201)";
    // Shared by the answers to both kinds of start; each test adds the skins itself, and the real
    // one also the boss's HP and the gold.
    const std::string FIGHT = R"("limit_time": 90, "enemy_data": null, "battle_log_id": 12, "seed": 34)";
    const std::string FINISH = R"("clan_id": 77, "clan_battle_id": 1001, "lap_num": 3, "order_num": 4, "user_unit": {
        "unit_damage_list": [{"viewer_id": 5, "unit_id": 100101, "damage": 900, "rarity": 3, "skin_data": null}],
        "unit_hp_list": [{"viewer_id": 5, "unit_id": 100101, "hp": 70}]},
        "boss_hp": 100, "boss_damage": 6, "remain_time": 41000, "total_damage": 900, "battle_log_id": 12)";

    // The values follow the order of the struct's fields: clan 77, battle 1001, period 2, lap 3,
    // boss 4, then the owner and the character that is borrowed. A field inserted there would
    // shift them.
    static ClanBattleRehearsalStartPostParam Start() { return {77, 1001, 2, 3, 4, 90'000'002, 100201}; }
    static ClanBattleRehearsalFinishPostParam Finish()
    {
        // After clan, battle, lap and boss comes the party: first the damage of each character,
        // then the HP left. Then follow the boss's HP of 100, its damage of 6, 41000 milliseconds,
        // the party's damage of 900 and the log's id.
        return {77,  1001, 3,     4,   {{MakeShared<UnitDamageInfo>(5, 100101, 900, 3, nullptr)}, {{5, 100101, 70}}},
                100, 6,    41000, 900, 12};
    }
};

// Runs a rehearsal before the real fight, to show that only the second uses up the party.
TEST_F(ClanBattleExchanges, BeginAFightWhichUsesUpItsParty)
{
    // The start's Apply reads the party from the player's data, so sending the deck alone wouldn't
    // do. Of these places 1 is borrowed and 0 is empty, which leaves 100101 to be used up.
    user->SetPartyUnitIdArray(ePartyType::CLAN_BATTLE, {100101, 1, 0, 0, 0});
    apiMgr->AddClanBattleUpdateDeckPostParam({100101, 1, 0, 0, 0});
    Exchange<ClanBattleUpdateDeckReceiveParam>(
        "clan_battle/update_deck",
        R"({"unit_id_1": 100101, "unit_id_2": 1, "unit_id_3": 0, "unit_id_4": 0, "unit_id_5": 0})", "{}");

    apiMgr->AddClanBattleRehearsalStartPostParam(Start());
    Exchange<ClanBattleRehearsalStartReceiveParam>("clan_battle/rehearsal_start", "{" + START + "}",
                                                   "{" + FIGHT + R"(, "skin_data_for_request": []})");
    EXPECT_TRUE(ClanBattleTempData::Instance()->ClanBattleUsedUnit.IsEmpty());

    // The inner value fills the rehearsal's part of the request, and 3 is the remaining count.
    apiMgr->AddClanBattleStartPostParam({Start(), 3});
    Exchange<ClanBattleStartReceiveParam>(
        "clan_battle/start", "{" + START + R"(, "remaining_count": 3})",
        "{" + FIGHT + R"(, "skin_data_for_request": [], "current_hp": 1000,
            "user_gold": {"gold_id_pay": 0, "gold_id_free": 50}})");
    EXPECT_EQ((List<int>{100101}), ClanBattleTempData::Instance()->ClanBattleUsedUnit);
    // The seed is set in the rehearsal's Apply, which the real start calls too.
    EXPECT_EQ(34, TempData::Instance()->BattleStageData->Seed);
}

// Finishes a fight with 41 seconds left over, which must free its party.
TEST_F(ClanBattleExchanges, EndItWithTimeThatIsLeftForTheSameParty)
{
    auto store = ClanBattleTempData::CreateInstance();
    user->SetPartyUnitIdArray(ePartyType::CLAN_BATTLE, {100101, 1, 0, 0, 0});
    // 100201 has fought but isn't in this party, so it must still be listed at the end.
    store->ClanBattleUsedUnit = {100101, 100201};
    apiMgr->AddClanBattleRehearsalFinishPostParam(Finish());
    Exchange<ClanBattleRehearsalFinishReceiveParam>("clan_battle/rehearsal_finish", "{" + FINISH + "}", "{}");

    apiMgr->AddClanBattleFinishPostParam({Finish(), 1});
    Exchange<ClanBattleFinishReceiveParam>(
        "clan_battle/finish", "{" + FINISH + R"(, "is_auto": 1})",
        R"({"acquired_gold": 45, "user_gold": {"gold_id_pay": 0, "gold_id_free": 95}, "damage_result": 990, "dead": 0,
            "carry_over_time": 41, "is_over_kill": 1})");
    // The boss hadn't fallen before (dead is 0), so the time left over is what frees 100101 here.
    EXPECT_EQ((List<int>{100201}), store->ClanBattleUsedUnit);
    EXPECT_TRUE(store->IsOverKill && store->IsShowCarryOverDialog);
    // The answer's gold is the new total, 0 and 95; the 45 acquired aren't added to it once more.
    EXPECT_EQ(95, user->TotalGold());
}

// Pays to recover, after which the server still names one character who can't go.
TEST_F(ClanBattleExchanges, LetFightersRecoverForJewels)
{
    apiMgr->AddClanBattleResetHpPostParam({2, 700});
    Exchange<ClanBattleResetHpReceiveParam>(
        "clan_battle/reset_hp", R"({"hp_reset_count": 2, "current_currency_num": 700})",
        R"({"user_jewel": {"jewel": 0, "free_jewel": 600}, "used_unit": [100101, 1, 0]})");
    // The answer's 1 and 0, a borrowed character and an empty place, are left out here too.
    EXPECT_EQ((List<int>{100101}), ClanBattleTempData::Instance()->ClanBattleUsedUnit);
    EXPECT_EQ(600, user->FreeJewel());
}

TEST_F(ClanBattleExchanges, TellOfOneBoss)
{
    // One text serves three requests, since their parameters all derive from
    // ClanBattleBossPostParam. Nothing is checked after the exchanges, as these answers are only
    // read.
    const std::string BOSS = R"({"clan_id": 77, "clan_battle_id": 1001, "lap_num": 3, "order_num": 4})";
    apiMgr->AddClanBattleBossInfoPostParam({77, 1001, 3, 4});
    Exchange<ClanBattleBossInfoReceiveParam>("clan_battle/boss_info", BOSS,
                                             R"({"damage_history": [], "current_hp": 5})");
    apiMgr->AddClanBattleReloadDetailInfoPostParam({77, 1001, 3, 4});
    Exchange<ClanBattleReloadDetailInfoReceiveParam>("clan_battle/reload_detail_info", BOSS,
                                                     R"({"fighter_num": 2, "current_hp": 5})");
    apiMgr->AddClanBattleDamageReportPostParam({77, 1001, 3, 4});
    Exchange<ClanBattleDamageReportReceiveParam>(
        "clan_battle/damage_report", BOSS,
        R"({"damage_report": [{"viewer_id": 5, "name": "Bo", "favorite_unit": null, "damage": 900, "rank": 1,
                               "emblem": {"emblem_id": 10000001, "ex_value": 0}}], "max_hp": 1000})");
}

// Goes through the histories and the player's own logs, from reading them to saving and deleting
// one.
TEST_F(ClanBattleExchanges, LookBackOnFights)
{
    // A single log, which serves as an actual one and then as a saved rehearsal: both lists hold
    // the same type.
    const std::string LOG =
        R"({"mylog_id": 8, "battle_log_id": 12, "is_auto": 1, "lap_num": 3, "phase_num": 2, "order_num": 4,
        "battle_time": 1522540800, "total_damage": 900, "units": [{"unit_id": 100101, "unit_rarity": 3,
            "unit_level": 20, "promotion_level": 3, "damage": 900, "skin_data": null, "unique_equip_slot": [],
            "viewer_id": 5}],
        "enemy": {"enemy_id": 4010204, "damage": 900}})";
    apiMgr->AddClanBattleBossHistoryPostParam({77, 1001, 2, 0});
    Exchange<ClanBattleBossHistoryReceiveParam>(
        "clan_battle/boss_history", R"({"clan_id": 77, "clan_battle_id": 1001, "period": 2, "page": 0})",
        R"({"boss_history": [{"id": 4010204, "difficulty": 2, "lap_num": 3, "order_num": 4,
                              "clear_time": 1522540800}]})");
    apiMgr->AddClanBattleHistoryReportPostParam({77, 6});
    Exchange<ClanBattleHistoryReportReceiveParam>(
        "clan_battle/history_report", R"({"clan_id": 77, "history_id": 6})",
        R"({"history_report": [{"viewer_id": 5, "unit_id": 100101, "unit_rarity": 3, "damage": 900,
                                "skin_data": null}]})");
    apiMgr->AddClanBattleMyLogPostParam({77});
    Exchange<ClanBattleMyLogReceiveParam>("clan_battle/mylog", R"({"clan_id": 77})",
                                          R"({"actual_logs": [)" + LOG + R"(], "rehearsal_logs": []})");
    // The answer says that the list is full and brings the logs from which one has to go.
    apiMgr->AddClanBattleConfirmRehearsalMyLogPostParam({77});
    Exchange<ClanBattleConfirmRehearsalMyLogReceiveParam>("clan_battle/confirm_rehearsal_mylog", R"({"clan_id": 77})",
                                                          R"({"is_full": 1, "mylogs": [)" + LOG + "]}");
    // The -1 replaces no log, and the party is empty. The rest is the lap and the boss, 900 damage
    // by the party, 6 by the boss, the battle's log id and the auto flag.
    apiMgr->AddClanBattleSaveRehearsalMyLogPostParam({77, -1, 3, 4, {}, 900, 6, 12, 1});
    Exchange<ClanBattleSaveRehearsalMyLogReceiveParam>(
        "clan_battle/save_rehearsal_mylog",
        R"({"clan_id": 77, "mylog_id": -1, "lap_num": 3, "order_num": 4, "user_unit": [], "total_damage": 900,
            "boss_damage": 6, "battle_log_id": 12, "is_auto": 1})",
        R"({"mylog_count": 1})");
    // The answer has the same shape as that to saving: the count of logs that remain, here 0.
    apiMgr->AddClanBattleDeleteRehearsalMyLogPostParam({77, 8});
    Exchange<ClanBattleDeleteRehearsalMyLogReceiveParam>("clan_battle/delete_rehearsal_mylog",
                                                         R"({"clan_id": 77, "mylog_id": 8})", R"({"mylog_count": 0})");
}
