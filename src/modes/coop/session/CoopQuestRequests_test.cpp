/*
 * Sends each co-op quest request through a faked exchange, compares the JSON that goes out, feeds
 * an answer in and checks what Apply has left in CoopTempData, the stage and the user's data. The
 * fixture sets up a lobby of two, and its JSON pieces for waves, member status and results are
 * shared by the tests, so a number changed there moves expectations in several of them. Start() is
 * the common way into a running quest; the tests for rewards and for resuming do without it.
 */
#include "modes/coop/session/CoopQuestRequests.h"

#include "TestExchange.h"
#include "data/BattleStage.h"
#include "data/CurrencyRecords.h"
#include "modes/coop/session/CoopTempData.h"
#include "player/TempData.h"
#include "rules/PresentInfo.h"
#include "rules/UnitDamageInfo.h"

namespace {

// Viewer ids. The JSON below writes them as plain 5 and 6.
constexpr int BO = 5, ANN = 6;

struct CoopQuestExchanges : Exchanges {
    // The store is a singleton, so it is dropped here lest the next test find this one's battle.
    ~CoopQuestExchanges() override { CoopTempData::DeleteInstance(); }

    // Ann comes first in member_unit_list and Bo second, the reverse of the party list below, so
    // the tests can tell battle order from lobby order. Bo brings no units.
    void Start()
    {
        apiMgr->AddCoopStartPostParam({.lobbyId = 8, .useTicket = 1});
        Exchange<CoopStartReceiveParam>(
            "cooperation/quest_start", R"({"lobby_id": 8, "use_ticket": 1})",
            R"({"seed": 34, "battle_log_id": 12, "wave_info": )" + WAVES + R"(, "enemy_list": [)" + UNIT +
                R"(], "member_unit_list": [{"viewer_id": 6, "unit_list": [)" + UNIT +
                R"(]}, {"viewer_id": 5, "unit_list": []}]})");
    }
    static BattleStage& Stage() { return *TempData::Instance()->BattleStageData; }

    // Starts from a new store. The support gauges are made after the members are added, and before
    // an answer writes to them.
    Shared<CoopTempData> coop = [] {
        CoopTempData::DeleteInstance();
        auto store = CoopTempData::CreateInstance();
        store->QuestId = 41001001;
        for (int viewerId : {BO, ANN}) {
            PartyUserInfo member;
            member.ViewerId = viewerId;
            member.IsInitialized = true;
            store->PartyUserList.Add(member);
        }
        store->CreateSupportGaugeDictionary();
        return store;
    }();
    // The first one is won already, whatever stands in it.
    const std::string WAVES = R"([
        {"enemy_list": [{"index": 1, "unit_id": 100101, "current_hp": 0, "energy": 0, "skill_limit_counter": []}],
         "cleared": true},
        {"enemy_list": [{"index": 1, "unit_id": 100101, "current_hp": 70, "energy": 5, "skill_limit_counter": []},
                        {"index": 2, "unit_id": 77, "current_hp": 9, "energy": 0, "skill_limit_counter": []}],
         "cleared": false}])";
    // The state after Ann's turn: her only unit is dead, her gauge stands at 120, and the turn is
    // Bo's.
    const std::string STATUS = R"([
        {"viewer_id": 6, "is_my_turn": false, "support_skill_gauge": 120,
         "unit_status": [{"unit_id": 100101, "current_hp": 0, "energy": 30, "exercise_support_skill": true}]},
        {"viewer_id": 5, "is_my_turn": true, "support_skill_gauge": 0, "unit_status": []}])";
    // The same item comes twice, 2 and 1, to see them added up. This piece is also sent with
    // decisions that must ignore it.
    const std::string RESULT = R"("quest_reward": [{"id": 20002, "type": 2, "count": 2, "received": 2, "stock": 9},
                                                   {"id": 20002, "type": 2, "count": 1, "received": 1, "stock": 9}],
        "user_gold": {"gold_id_pay": 3, "gold_id_free": 400}, "add_present_count": 2,
        "damage_ranking": [{"viewer_id": 6, "unit_id": 100101, "damage": 900, "rarity": 3, "skin_data": null}])";
};

}

TEST_F(CoopQuestExchanges, BeginTheSameQuestForEverybody)
{
    Start();
    EXPECT_EQ(34, coop->CoopBattle->Seed);
    EXPECT_EQ(ANN, coop->CoopBattle->PlayingViewerId) << "the first one";
    EXPECT_EQ((List<int>{ANN, BO}), coop->BattleOrderViewerIdList);
    // WAVES does name an enemy for this wave, but a won wave keeps none.
    EXPECT_TRUE(coop->CoopBattle->WaveInfo[0].EnemyList.IsEmpty());
    // Wave 1 is won, so the stage starts at 2, also ends at 2, and holds a single wave at position
    // 0.
    EXPECT_EQ(2, Stage().NumStartWave);
    EXPECT_EQ(2, Stage().NumEndWave);
    ASSERT_EQ(1, Stage().CurrentBattleWaves.Count());
    EXPECT_EQ(70, Stage().CurrentCoopUnit[0][0]->CurrentHp);
    EXPECT_TRUE(Stage().CurrentBattleWaves[0][0]);
    // Unit 77 is missing from enemy_list, so FindEnemy gives null, yet its place in the wave is
    // kept.
    EXPECT_FALSE(Stage().CurrentBattleWaves[0][1]) << "nobody knows that one";
    // The start sends no HP for the members, so Ann's unit begins with its full HP.
    EXPECT_EQ(coop->CoopUnitDic[ANN][100101].CurrentHp,
              coop->CoopBattle->UserUnit[ANN][0]->UniqueData->TotalHp());
}

TEST_F(CoopQuestExchanges, PassTheTurnAtTheEndOfAWave)
{
    Start();
    // Describes the same damage as the JSON expected below, field by field.
    auto damage = MakeShared<UnitDamageInfo>(UnitDamageInfo{ANN, 100101, 900, 3, nullptr});
    apiMgr->AddCoopWaveFinishPostParam({.lobbyId = 8,
                                        .wave = 2,
                                        .unitList = {{100101, 0, 30, -1}},
                                        .enemyList = {{100101, 70, 5, 1}},
                                        .unitDamageList = {damage},
                                        .supportSkillGaugeList = {{ANN, 120}},
                                        .remainTime = 1500});
    Exchange<CoopWaveFinishReceiveParam>(
        "cooperation/wave_finish",
        R"({"lobby_id": 8, "wave": 2, "unit_list": [{"unit_id": 100101, "current_hp": 0, "energy": 30, "index": -1}],
            "enemy_list": [{"unit_id": 100101, "current_hp": 70, "energy": 5, "index": 1}],
            "unit_damage_list": [{"viewer_id": 6, "unit_id": 100101, "damage": 900, "rarity": 3, "skin_data": null}],
            "support_skill_gauge_list": [{"viewer_id": 6, "skill_gauge": 120}], "remain_time": 1500})",
        R"({"decide_type": 0, "battle_log_id": 13, "member_battle_status": )" + STATUS + R"(, "wave_info": )" + WAVES +
            ", " + RESULT + "}");
    // Ann had the turn since Start(), and STATUS hands it to Bo.
    EXPECT_EQ(ANN, coop->CoopBattle->BeforePlayingViewerId);
    EXPECT_EQ(BO, coop->CoopBattle->PlayingViewerId);
    EXPECT_TRUE(coop->IsAllUnitDied(ANN));
    EXPECT_TRUE(coop->CoopUnitDic[ANN][100101].IsExercisedSupportSkill);
    // Gauges travel as whole numbers and are read as a share of 100: 120 becomes 1.2.
    EXPECT_FLOAT_EQ(1.2f, coop->CreateSupportGaugeFloatValueDictionary()[ANN]);
    EXPECT_EQ(13, Stage().BattleLogId);
    // The answer carries RESULT as well, but a decision about a wave books no rewards.
    EXPECT_TRUE(coop->RewardInfoList.IsEmpty());
}

// Only who has reported a defeat himself gets its end told.
TEST_F(CoopQuestExchanges, RewardAtTheEndOfTheQuest)
{
    // Sends one decision and answers how many rewards it has left. The list is emptied first, so
    // that an earlier decision can't be counted again.
    auto end = [this](int decision) {
        coop->RewardInfoList.Clear();
        apiMgr->AddCoopWaveResultPostParam({.lobbyId = 8});
        Exchange<CoopWaveResultReceiveParam>("cooperation/wave_result", R"({"lobby_id": 8})",
                                             R"({"decide_type": )" + std::to_string(decision) +
                                                 R"(, "battle_log_id": 13, "member_battle_status": [], "wave_info": [], )" +
                                                 RESULT + "}");
        return coop->RewardInfoList.Count();
    };
    int presents = user->PresentInfo->PresentCount;
    // None of these three may book a reward, although RESULT comes with each of them; the presents
    // are checked for the same reason.
    EXPECT_EQ(0, end(2));
    EXPECT_EQ(0, end(-1));
    EXPECT_EQ(0, end(4));
    EXPECT_EQ(presents, user->PresentInfo->PresentCount);

    int sweets = user->SearchPossession(eInventoryType::Item, 20002);
    // 3 is the won quest. The two entries of item 20002 become one with 2 + 1 = 3, and the
    // inventory grows by the same 3.
    EXPECT_EQ(1, end(3)) << "equal ones are one";
    EXPECT_EQ(3, coop->RewardInfoList[0].Count);
    EXPECT_EQ(sweets + 3, user->SearchPossession(eInventoryType::Item, 20002));
    // Paid and free gold together: 3 + 400.
    EXPECT_EQ(403, user->TotalGold());
    EXPECT_EQ(presents + 2, user->PresentInfo->PresentCount);
    EXPECT_TRUE(TempData::Instance()->IsSendPresent);
    EXPECT_EQ(900, TempData::Instance()->UnitDamageInfoList[0]->damage);
}

TEST_F(CoopQuestExchanges, LeadBackWhereTheOthersAre)
{
    struct Case {
        // The first three go into the answer; frame is the ResumeFrame expected afterwards.
        int state, wave, player, frame;
    };
    // Only the first case agrees in everything: state 3 is a running wave, wave 2 is the open one
    // in WAVES, and STATUS gives Bo the turn. Each of the others differs in one point, state, wave
    // or player, and has to lose frame 77.
    for (auto [state, wave, player, frame] : {Case{3, 2, BO, 77}, Case{2, 2, BO, 0}, Case{3, 1, BO, 0}, Case{3, 2, ANN, 0}}) {
        // Set again for each case, as the one before may have cleared both.
        coop->ResumeFrame = 77;
        coop->CoopSkillHistoryRecordList = {{100201, ANN, 60}};
        apiMgr->AddCoopResumePostParam({.lobbyId = 8});
        Exchange<CoopResumeReceiveParam>(
            "cooperation/quest_resume", R"({"lobby_id": 8})",
            R"({"seed": 34, "member_battle_status": )" + STATUS + R"(, "wave_info": )" + WAVES +
                R"(, "member_unit_list": [{"viewer_id": 6, "unit_list": [)" + UNIT + R"(]}], "enemy_list": [)" + UNIT +
                R"(], "cleared_quest": [41001002], "accept_wave": )" + std::to_string(wave) +
                R"(, "accept_battle_user": )" + std::to_string(player) + R"(, "lobby_finite_state": )" +
                std::to_string(state) + "}");
        EXPECT_EQ(frame, coop->ResumeFrame) << state << " " << wave << " " << player;
        EXPECT_EQ(frame > 0, coop->CoopSkillHistoryRecordList.Count() > 0) << "bursts of a wave that is over";
        // The turn comes from STATUS, not from accept_battle_user: it is Bo's even in the last
        // case, which names Ann.
        EXPECT_EQ(BO, coop->CoopBattle->PlayingViewerId);
        EXPECT_EQ(2, coop->AcceptResumeWave);
        // Ann's only unit has 0 HP in STATUS, and UpdateAliveness has to draw that conclusion on
        // the way back.
        EXPECT_TRUE(coop->IsDead(coop->GetPartyUserInfo(ANN)));
        EXPECT_EQ(List<int>{41001002}, coop->ClearedQuestIdList);
    }
}
