/*
 * Checks the requests of the extra floor and what their answers do. Each test queues a request,
 * compares the JSON that is sent, feeds in an answer and then looks at the shared tower data, the
 * stage or the parsed answer. The start must undo what an earlier chain has left, the finish must
 * tell a first victory from a defeat and from a repeated victory, and the lists of replays must
 * arrive whole.
 */
#include "TestExchange.h"
#include "core/SingletonTree.h"
#include "data/BattleStage.h"
#include "data/UnitRecords.h"
#include "modes/tower/TowerTempData.h"
#include "modes/tower/extra/TowerExRequests.h"
#include "modes/tower/replay/TowerReplayRequests.h"

class TowerTask;

struct ExtraExchanges : Exchanges {
    static constexpr int EXTRA = 71101003;
    // The same data that the answers change, so a test can prepare it and look at it directly.
    Shared<TowerTempData> tower = CreateSingletonTree<TowerTask>().Get<TowerTempData>();

    // Request and answer are the same for each call. Whatever differs afterwards comes from
    // IsClearExQuest and from the floors that were already cleared.
    void Finish(bool isWon)
    {
        tower->CurrentExQuestId = EXTRA;
        // Set by hand, as there is no battle here whose end would do it.
        tower->IsClearExQuest = isWon;
        // One wave, in which unit 100101 of player 5 did 700 damage and fell, with 12000 of the
        // time left. The one enemy took 80, is at 0 hp with 20 energy, and has used skill 7 once.
        apiMgr->AddTowerExBattleFinishPostParam(
            {EXTRA, 700, {{1, {{100101, 5, 700, 0}}, 12000}}, {{0, 73001017, 1, 80, 0, 20, {{7, 1}}}}, 60, 0});
        // The answer's reward_list is empty on purpose of the check: rewards that turn up
        // afterwards have come from the program's own master data. The infos that are null must
        // leave the player's data alone.
        Exchange<TowerExBattleFinishReceiveParam>(
            "tower/ex_battle_finish", R"({"quest_id": 71101003, "total_damage": 700, "fps": 60, "auto_clear": 0,
                "wave_result_list": [{"wave_num": 1, "remain_time": 12000, "unit_info_list":
                    [{"unit_id": 100101, "owner_viewer_id": 5, "damage": 700, "is_alive": 0}]}],
                "versus_user_unit": [{"owner_viewer_id": 0, "unit_id": 73001017, "identify_num": 1, "damage": 80,
                                      "hp": 0, "energy": 20,
                                      "skill_limit_counter": [{"skill_id": 7, "counter": 1}]}]})",
            R"({"quest_id": 71101003, "level_info": null, "user_info": null, "user_gold": null,
                "flag_exchange_team_exp": false,
                "limited_shop_list": [], "reward_list": [], "add_present_count": 0, "clan_point": null,
                "clan_member_info": [], "is_joined_clan": 0})");
    }
};

TEST_F(ExtraExchanges, BeginWithTheFirstOfThreeBattles)
{
    tower->CurrentExQuestId = EXTRA;
    // Leftovers of an earlier chain that had reached its third party. The start answer has to
    // clear all three values.
    tower->CurrentExPartyIndex = 2;
    tower->ExTotalDamage = 9;
    tower->AutoClearFlagList = {false};
    // The inner braces fill the base struct, since the parameter inherits its fields and adds
    // none.
    apiMgr->AddTowerExBattleStartPostParam({{EXTRA, "abc", 8, 100201}});
    // One log and one seed for each of the three parties; with too few of either, Apply would
    // throw.
    Exchange<TowerExBattleStartReceiveParam>(
        "tower/ex_battle_start",
        R"({"quest_id": 71101003, "token": "abc", "owner_viewer_id": 8, "support_unit_id": 100201})",
        R"({"battle_log_ids": [41, 42, 43], "seed_list": [51, 52, 53],
            "user_party_list": {"first": [], "second": [], "third": []}, "versus_user_unit": [],
            "user_info": {"user_stamina": 33, "stamina_full_recovery_time": 1800000000}, "user_gold": null})");
    EXPECT_EQ(0, tower->CurrentExPartyIndex);
    EXPECT_EQ(0, tower->ExTotalDamage);
    EXPECT_TRUE(tower->AutoClearFlagList.IsEmpty());
    // The seeds of all parties are kept, though the stage below has just the first log and seed,
    // 41 and 51.
    EXPECT_EQ((List<int>{51, 52, 53}), tower->BattleSeedList);
    const BattleStage& stage = *TempData::Instance()->BattleStageData;
    EXPECT_EQ(eBattleCategory::TOWER_EX, stage.CurrentBattleCategory);
    EXPECT_EQ(std::tuple(41, 51), std::tuple(stage.BattleLogId, stage.Seed));
    // The answer names no enemies, so these three come from the floor's own list, which the start
    // has set up anew.
    EXPECT_EQ(3, stage.CurrentContinuousUnit[0].Count()) << "its enemies, well";

    apiMgr->AddTowerExBattleRetirePostParam({{EXTRA}});
    Exchange<TowerExBattleRetireReceiveParam>("tower/ex_battle_retire", R"({"quest_id": 71101003})", "{}");
}

TEST_F(ExtraExchanges, GiveTheRewardsOfAFirstVictory)
{
    // The defeat comes first, while no floor is cleared: it must note the floor as the last one
    // challenged and nothing more.
    Finish(false);
    EXPECT_EQ(EXTRA, tower->LastChallengedExQuestId);
    EXPECT_TRUE(tower->ClearedExQuestIdList.IsEmpty());
    // The first victory brings two rewards and the animation. The second finds the floor in the
    // list: no rewards, no animation, and still a single entry.
    for (bool isFirst : {true, false}) {
        // Apply sets this flag but doesn't take it back, so without the reset the second round
        // would still see the first one's true.
        tower->IsPlayExClearAnim = false;
        Finish(true);
        EXPECT_EQ(isFirst, tower->IsPlayExClearAnim);
        EXPECT_EQ(isFirst ? 2 : 0, tower->RewardInfoList.Count());
        EXPECT_EQ(List<int>{EXTRA}, tower->ClearedExQuestIdList);
    }
}

TEST_F(ExtraExchanges, AskHowOthersHaveWon)
{
    TowerReplayListReceiveParam clears;
    // The callback copies the answer out, so that it can be looked at after the exchange.
    apiMgr->AddTowerReplayListPostParam(
        {EXTRA, 60, 20}, Bind(apiMgr, [&](const TowerReplayListReceiveParam& answer) { clears = answer; }));
    Exchange<TowerReplayListReceiveParam>(
        "tower/replay_list", R"({"quest_id": 71101003, "fps": 60, "team_level": 20})",
        R"({"replay_list": [{"team_level": 31, "win_party": 2, "enc_key": "", "party_list":
            [{"power": 900, "unit_info": []}, {"power": 800, "unit_info": []}]}]})");
    EXPECT_EQ("", clears.ReplayList[0].EncKey) << "he has fought by hand";
    // Index 1 is the second party, whose power is 800; the first has 900. The order of the answer
    // must be kept.
    EXPECT_EQ(800, clears.ReplayList[0].PartyList[1].Power);

    TowerReplayReceiveParam clear;
    apiMgr->AddTowerReplayPostParam({EXTRA, 60, "k"},
                                    Bind(apiMgr, [&](const TowerReplayReceiveParam& answer) { clear = answer; }));
    Exchange<TowerReplayReceiveParam>("tower/replay", R"({"quest_id": 71101003, "fps": 60, "enc_key": "k"})",
                                      R"({"seed_list": [5], "versus_user_unit": [],
                "party_status_list": {"party_status_1": [], "party_status_2": [], "party_status_3": []},
                "party_list": {"party_1": [], "party_2": [], "party_3": []}})");
    // One seed, though the answer has room for three parties: the count of seeds is independent of
    // the parties listed.
    EXPECT_EQ(List<int>{5}, clear.SeedList);
    EXPECT_TRUE(clear.PartyList.Party2.IsEmpty());
    apiMgr->AddTowerReplayReportPostParam({{EXTRA, 60, "k"}});
    Exchange<TowerReplayReportReceiveParam>("tower/replay_report",
                                            R"({"quest_id": 71101003, "fps": 60, "enc_key": "k"})", "{}");
}
