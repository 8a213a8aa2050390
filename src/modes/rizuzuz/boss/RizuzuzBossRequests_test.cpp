/*
 * Plays whole exchanges of the boss requests and then looks at the state that the answers have
 * left. A test queues its request, and Exchange is given the path, the body in JSON and the
 * answer. The fixture sets up the event with two bosses, and the helpers build answers so that a
 * test names only the values it cares about. Two further tests need no exchange: one checks when
 * skips become due, the other why a skip is refused.
 */
#include "modes/rizuzuz/boss/RizuzuzBossRequests.h"

#include "TestExchange.h"
#include "data/BattleStage.h"
#include "data/UnitParameter.h"
#include "data/master/MasterDataManager.h"
#include "data/master/rizuzuz/MasterRizuzuzBoss.h"
#include "modes/quest/skip/SkipTicketTempData.h"
#include "modes/rizuzuz/RizuzuzBosses.h"
#include "modes/rizuzuz/RizuzuzRequests.h"
#include "modes/rizuzuz/boss/PartsRizuzuzBossSkip.h"
#include "modes/rizuzuz/boss/SpecialBattle.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "rules/PresentInfo.h"
#include "rules/RizuzuzReserves.h"

using namespace RizuzuzUtility;

// The Moth King stands there unharmed, and his court beside him.
struct EventBossExchanges : Exchanges {
    // The first two ids are repeated as plain numbers in the JSON of the tests, so a change here
    // has to be made there, too.
    static constexpr int EVENT = 10023, KING = 1002301, COURT = 1002304, TICKET = 25001;

    EventBossExchanges()
    {
        event.InitializeRizuzuzData(EVENT);
        // No test asks the server for the top screen, so its answer is made by hand.
        // UpdateBossTickets and the special start write into it.
        event.TopReceiveParam = MakeShared<RizuzuzTopReceiveParam>();
        event.TopReceiveParam->BossTicketInfo =
            MakeShared<InventoryInfo>(InventoryInfo{.Id = TICKET, .Type = eInventoryType::Item, .Stock = 30});
        event.TopReceiveParam->SpecialBattleInfo = MakeShared<SpecialBattleInfo>();
        // The court begins with no life, so that the special start has something to restore.
        // Counters that aren't named here begin at 0, from which the tests count.
        event.SetBosses({{.BossId = KING, .Hp = LIFE, .IsUnlocked = 1, .AppearNum = 1},
                         {.BossId = COURT, .Hp = 0, .IsUnlocked = 1, .AppearNum = 1}});
        // The Apply methods find their boss through this selection. The special test chooses the
        // court instead.
        event.SetSelectedBoss(KING);
    }
    // The skip test creates this instance through Apply. Deleted here, its totals can't reach the
    // next test.
    ~EventBossExchanges() override { SkipTicketTempData::DeleteInstance(); }

    static std::string Item(int id, int count, int stock)
    {
        // The count is what was gained, and the stock is what the player has afterwards. For the
        // ticket, 5 and 25 mean that 25 are left.
        return R"({"id": )" + std::to_string(id) + R"(, "type": 2, "count": )" + std::to_string(count) +
               R"(, "received": )" + std::to_string(count) + R"(, "stock": )" + std::to_string(stock) + "}";
    }
    // What the ends of both kinds of battles tell; more follows for the ordinary ones.
    static std::string Result(int type, int presents, const std::string& treasures, const std::string& more = "")
    {
        // The gold is a new balance and not a gain: 1 paid and 60 free make 61, whatever
        // acquired_gold says. What is passed as more goes in before the closing brace and must
        // therefore begin with a comma.
        return R"({"level_info": {"team": null, "unit": [], "love": []}, "result_type": )" + std::to_string(type) +
               R"(, "acquired_gold": 50, "user_gold": {"gold_id_pay": 1, "gold_id_free": 60}, "damage_result": 4000,
                   "item_list": [)" +
               Item(TICKET, 5, 25) + R"(], "unlock_story_id": 5001301, "quest_rewards": [], "first_clear_rewards": [)" +
               Item(20001, 3, 3) + R"(], "treasure_rewards": [)" + treasures +
               R"(], "unlock_unit": null, "add_present_count": )" + std::to_string(presents) + more + "}";
    }
    static std::string News(const std::string& nextBoss, const std::string& unlockedBosses)
    {
        // The next boss is the text null or a whole object from Boss. The unlocked bosses are the
        // inside of a list and may be empty.
        return R"(, "upper_limit_flag": true, "unlock_quest_list": [10023102], "event_present_list": [1],
                       "next_boss": )" +
               nextBoss + R"(, "unlock_bosses": [)" + unlockedBosses + "]";
    }
    static std::string Boss(int id, int life, int kills)
    {
        // The record shows no attempts and one victory in a single blow, as the server would send
        // a boss who has come again.
        return R"({"boss_id": )" + std::to_string(id) + R"(, "hp": )" + std::to_string(life) +
               R"(, "is_unlocked": 1, "appear_num": 2, "attack_num": 0, "kill_num": )" + std::to_string(kills) +
               R"(, "is_force_unlocked": 0, "daily_kill_count": 1, "oneblow_kill_count": 1})";
    }
    static bool HasSceneToShow() { return !SaveDataManager::Instance()->EventRizuzuzTopAdvReserveList().IsEmpty(); }
    void Finish(const std::string& answer)
    {
        // The request is the same for victory and defeat. What the battle has brought is decided
        // by result_type in the answer alone.
        apiMgr->AddRizuzuzBossBattleFinishPostParam({.eventId = EVENT,
                                                     .bossId = KING,
                                                     .userUnit = {{}, {{.viewerId = 5, .unitId = 100101, .hp = 60}}},
                                                     .remainTime = 1500,
                                                     .totalDamage = 4000});
        Exchange<RizuzuzBossBattleFinishReceiveParam>(
            "event/rizuzuz/boss_battle_finish",
            R"({"event_id": 10023, "boss_id": 1002301, "user_unit": {"unit_damage_list": [],
                "unit_hp_list": [{"viewer_id": 5, "unit_id": 100101, "hp": 60}]},
             "remain_time": 1500, "total_damage": 4000})",
            answer);
    }

    static constexpr int LIFE = 5000;
    // A reference to the shared data, set before the constructor's body runs, which already uses
    // it. Changes stay there after the test, until the next constructor sets up the event anew.
    RizuzuzTempData& event = TempData::Instance()->RizuzuzTemp;
};

TEST_F(EventBossExchanges, BeginABattleAndEndIt)
{
    apiMgr->AddRizuzuzBossBattleStartPostParam({EVENT, KING, 30});
    Exchange<RizuzuzBossBattleStartReceiveParam>(
        "event/rizuzuz/boss_battle_start", R"({"event_id": 10023, "boss_id": 1002301, "current_ticket_num": 30})",
        R"({"boss_unit_data": )" + UNIT +
            R"(, "limit_time": 90, "hit_treasure_nums": [1, 2], "battle_log_id": 12, "seed": 34})");
    // Apply has put the stage into TempData by now; before the exchange there may be none, or that
    // of another test.
    const BattleStage& stage = *TempData::Instance()->BattleStageData;
    EXPECT_EQ(eBattleCategory::RIZUZUZ_BOSS_BATTLE, stage.CurrentBattleCategory);
    EXPECT_EQ(90, stage.BattleTimeLimit);
    EXPECT_EQ(34, stage.Seed);
    EXPECT_EQ(1, stage.CurrentBattleWaves[0].Count());

    // Has to be set before the finish. With a result of 0 and no next boss, Apply takes the life
    // from here and counts one attempt.
    event.BossHp = 1000;   // the battle has left him so much
    Finish(Result(0, 0, "", News("null", "")));
    EXPECT_EQ(1000, GetEventBossStatusInfo(KING)->Hp);
    EXPECT_EQ(1, GetEventBossStatusInfo(KING)->AttackNum);
    // The stock began at 30, and the item list of the answer says 25.
    EXPECT_EQ(25, event.TopReceiveParam->BossTicketInfo->Stock);
    EXPECT_EQ(61, user->TotalGold());
}

TEST_F(EventBossExchanges, CreditAVictoryAndRememberWhatIsToBeShown)
{
    // The user's possessions may hold something from elsewhere, so the test remembers them and
    // compares the difference.
    int lanterns = user->SearchPossession(eInventoryType::Item, 25002), presents = user->PresentInfo->PresentCount;
    Finish(Result(1, 2, Item(25002, 10, 10), News(Boss(KING, LIFE, 1), Boss(COURT, 9, 0))));
    const RizuzuzEventBossStatus& boss = *GetEventBossStatusInfo(KING);
    // The life comes from the next boss in the answer. BossHp isn't set in this test, because
    // Apply doesn't read it when there is a successor.
    EXPECT_EQ(LIFE, boss.Hp);
    EXPECT_EQ(1, boss.OneblowKillCount);
    // The court had 0 before, so the 9 shows that the unlocked bosses were written to their own
    // record and not to the selected one.
    EXPECT_EQ(9, GetEventBossStatusInfo(COURT)->Hp);
    EXPECT_EQ(lanterns + 10, user->SearchPossession(eInventoryType::Item, 25002));
    EXPECT_EQ(presents + 2, user->PresentInfo->PresentCount);
    // This follows upper_limit_flag, which News sets to true, and not the two presents.
    EXPECT_TRUE(TempData::Instance()->IsSendPresent);
    EXPECT_EQ(1, event.BossFirstRewardInfoList.Count());
    EXPECT_EQ(5001301, event.UnlockStoryId);
    EXPECT_TRUE(HasSceneToShow()) << "a scene tells of the first victory";
}

TEST_F(EventBossExchanges, SkipSeveralBattlesAtOnce)
{
    // Apply adds this number to the counters, since the answer doesn't repeat it. It must agree
    // with the 3 in the request.
    event.SelectedBossSkipCount = 3;
    // The order is event, boss, number of skips, skip tickets and boss tickets: 8 and 30 are the
    // stocks before the skip.
    apiMgr->AddRizuzuzBossBattleSkipPostParam({EVENT, KING, 3, 8, 30});
    Exchange<RizuzuzBossBattleSkipReceiveParam>(
        "event/rizuzuz/boss_battle_skip",
        R"({"event_id": 10023, "boss_id": 1002301, "exec_skip_num": 3, "current_skip_ticket_num": 8,
             "current_boss_ticket_num": 30})",
        R"({"quest_result_list": [{"reward_list": [)" + Item(25002, 10, 10) +
            R"(], "acquired_gold": 40}], "crush_reward_list": [], "user_gold": {"gold_id_pay": 1, "gold_id_free": 60},
                "add_present_count": 0, "upper_limit_flag": false, "item_list": [)" +
            Item(TICKET, 15, 15) + "," + Item(23001, 3, 5) + "]}");
    // From 0 to 3, though the answer lists a single result: the counters go by the chosen number
    // and not by the length of the list.
    EXPECT_EQ(3, GetEventBossStatusInfo(KING)->KillNum);
    EXPECT_EQ(3, GetEventBossStatusInfo(KING)->DailyKillCount);
    EXPECT_EQ(15, event.TopReceiveParam->BossTicketInfo->Stock);
    // The sum of acquired_gold over the results, here one result with 40. It is apart from the new
    // balance in user_gold.
    EXPECT_EQ(40, SkipTicketTempData::Instance()->TotalGold);
    EXPECT_TRUE(HasSceneToShow()) << "the victories have passed a number of which a scene tells";
}

TEST_F(EventBossExchanges, LetTheSpecialBossComeAliveEachTime)
{
    event.SetSelectedBoss(COURT);
    // Must be set before the answer arrives, as Apply looks for this round and throws if the
    // answer lacks it.
    event.CurrentSpecialBattleMode = 3;
    // In this request the boss comes before the event, unlike in the others. Both are plain
    // numbers, so the compiler wouldn't notice if they were exchanged.
    apiMgr->AddRizuzuzSpecialBattleStartPostParam({COURT, EVENT, 30, 3});
    Exchange<RizuzuzSpecialBattleStartReceiveParam>(
        "event/rizuzuz/special_battle_start",
        R"({"boss_id": 1002304, "event_id": 10023, "current_ticket_num": 30, "mode": 3})",
        R"({"hit_treasure_nums": [1], "limit_time": 180, "battle_log_id": 12, "enemy_info": [
                {"enemy_unit": [], "enemy_point": 0, "seed": 5, "mode": 1},
                {"enemy_unit": [{"unit_id": 53002022, "hp": 7000, "order": 1}], "enemy_point": 2, "seed": 6,
                  "mode": 3}]})");
    // The life rises from 0 to the 7000 of round 3. Round 1 lists no enemies and 0 points, so a
    // wrong choice of the round would show here and in the next check.
    EXPECT_EQ(7000, GetEventBossStatusInfo(COURT)->Hp);
    EXPECT_EQ(2, event.TopReceiveParam->SpecialBattleInfo->EnemyPoint);

    auto round = MakeShared<EventEnemyInfo>();
    round->enemyUnit = {{53002022, 0, 0}};
    round->mode = 3;
    apiMgr->AddRizuzuzSpecialBattleFinishPostParam({.eventId = EVENT,
                                                    .bossId = COURT,
                                                    .userUnit = {},
                                                    .totalDamage = 7000,
                                                    .remainTime = 1500,
                                                    .mode = 3,
                                                    .enemyInfo = {round}});
    // The finish answer of a special battle has no life of the boss, so what the battle left him
    // is set by hand.
    event.BossHp = 0;
    Exchange<RizuzuzSpecialBattleFinishReceiveParam>(
        "event/rizuzuz/special_battle_finish",
        R"({"event_id": 10023, "boss_id": 1002304, "user_unit": {"unit_damage_list": [], "unit_hp_list": []},
            "total_damage": 7000, "remain_time": 1500, "mode": 3,
             "enemy_info": [{"enemy_unit": [{"unit_id": 53002022, "hp": 0,
            "order": 0}], "enemy_point": 0, "seed": 0, "mode": 3, "kill_order": []}]})",
        Result(1, 0, ""));
    // The answer holds neither of these counts. Apply has raised both from 0.
    EXPECT_EQ(1, GetEventBossStatusInfo(COURT)->KillNum);
    EXPECT_EQ(1, GetEventBossStatusInfo(COURT)->AttackNum);
    // The answer gives 0 presents, and for special battles that number alone decides.
    EXPECT_FALSE(TempData::Instance()->IsSendPresent);

    apiMgr->AddRizuzuzSpecialBattleRetirePostParam({EVENT, COURT});
    Exchange<RizuzuzSpecialBattleRetireReceiveParam>("event/rizuzuz/special_battle_retire",
                                                     R"({"event_id": 10023, "boss_id": 1002304})", "{}");
}

// The battle in which the last victory that it takes can happen
TEST_F(EventBossExchanges, AnnounceShortCutsOnce)
{
    // A copy, so that the condition of 3 doesn't stay in the master data for other tests.
    Master::RizuzuzBoss boss = *MasterDataManager::Instance()->masterRizuzuzBoss->Get(KING);
    boss.oneblow_count_of_skip_condition = 3;
    RizuzuzEventBossStatus& status = *GetEventBossStatusInfo(KING);
    // The life must be at least that of the enemy's row. This large number is meant to reach it
    // without the test knowing the row.
    int fullLife = status.Hp = 1'000'000;
    struct Case {
        int victories, tries, life;
        bool isDue;
    };
    // With a condition of 3, two victories make the next one the third, which is due. One is too
    // few, three are past it, and an earlier attempt or lost life rules it out even with two.
    for (auto [victories, tries, life, isDue] :
         {Case{2, 0, fullLife, true}, Case{1, 0, fullLife, false}, Case{3, 0, fullLife, false},
          Case{2, 1, fullLife, false}, Case{2, 0, 1, false}}) {
        status.OneblowKillCount = victories;
        status.AttackNum = tries;
        status.Hp = life;
        EXPECT_EQ(isDue, IsSkipReleaseDue(boss)) << victories << " " << tries << " " << life;
    }
}

TEST(BossSkips, TellWhatIsMissing)
{
    using enum BossSkipCondition;
    // Enough for exactly three skips: they cost 3 skip tickets and 3 times 5, so 15, boss tickets.
    // Every other condition is just met as well.
    const BossSkipState ready{.killsNeeded = 2, .skipTicketPrice = 1, .kills = 2, .skipTickets = 3, .bossTickets = 15,
                              .bossTicketPrice = 5, .hp = 9, .fullHp = 9, .attackNum = 0};
    struct Case {
        BossSkipCondition expected;
        int count;
        std::function<void(BossSkipState&)> change;
    };
    // The second case asks for 4 skips, which need 4 and 20 tickets, so both kinds are short. The
    // cases after it spoil a single value, such as 14 boss tickets where 15 are needed, so the
    // answer must name that one.
    for (const Case& it : {Case{Enable, 3, [](auto&) {}}, Case{ShortageAllTicket, 4, [](auto&) {}},
                           Case{ShortageSkipTicket, 3, [](auto& boss) { boss.skipTickets = 2; }},
                           Case{ShortageBossTicket, 3, [](auto& boss) { boss.bossTickets = 14; }},
                           Case{DisableCondition, 1, [](auto& boss) { boss.kills = 1; }},
                           Case{Disable, 1, [](auto& boss) { boss.skipTicketPrice = 0; }},
                           Case{NotBossHpFull, 1, [](auto& boss) { boss.hp = 8; }},
                           Case{AttackNumNotZero, 1, [](auto& boss) { boss.attackNum = 1; }}}) {
        // Each case changes its own copy, so what one of them spoils doesn't reach the next.
        BossSkipState boss = ready;
        it.change(boss);
        EXPECT_EQ(it.expected, boss.ConditionFor(it.count));
    }
}
