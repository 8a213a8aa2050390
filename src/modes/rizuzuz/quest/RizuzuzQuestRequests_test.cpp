/*
 * Plays the server's side of a story event's quests and checks what the replies leave in the
 * player's data, the chosen event and the saved marks. Each step adds a request to apiMgr, then
 * Exchange names the address, the body that request should have and the reply to apply.
 * FairExchanges sets up the open event and holds the two steps that recur, Start and Finish. Order
 * matters within a test, since later steps build on what earlier ones left in the shared TempData,
 * player and save data.
 */
#include "modes/rizuzuz/quest/RizuzuzQuestRequests.h"

#include "TestExchange.h"
#include "data/BattleStage.h"
#include "modes/rizuzuz/RizuzuzRequests.h"
#include "modes/rizuzuz/quiz/RizuzuzQuizRequests.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "rules/PresentInfo.h"
#include "rules/QuestUtility.h"
#include "rules/RizuzuzReserves.h"

using RizuzuzUtility::eSaveType;

struct FairExchanges : Exchanges {
    static constexpr int FAIR = 10023, QUEST = 10023110, HARD = 10023201, TICKETS = 25001, QUIZ = 1;

    FairExchanges()
    {
        user->SetEventStatus(
            {MakeShared<EventStatus>(EventStatus{eEventType::RIZUZUZ, FAIR, eEventPeriod::OPEN})});
        event.InitializeRizuzuzData(FAIR);
        // HARD is left without IsUnlocked, so that a victory in QUEST has something to open.
        event.SetQuests({{.QuestId = QUEST, .IsUnlocked = 1}, {.QuestId = HARD}});
        event.SelectedQuestId = QUEST;
    }
    void Start()
    {
        apiMgr->AddRizuzuzQuestStartPostParam({FAIR, QUEST, "abc"});
        // The wave names its enemy by id and enemy_list brings the data for it, so both have to
        // carry 52004006.
        Exchange<RizuzuzQuestStartReceiveParam>(
            "event/rizuzuz/quest_start", R"({"event_id": 10023, "quest_id": 10023110, "token": "abc"})",
            R"({"quest_wave_info": [{"enemy_info_list": [{"enemy_id": 52004006, "drop_gold": 70, "drop_reward": []}]}],
                "user_info": {"user_stamina": 55, "stamina_full_recovery_time": 0}, "quest_id": 10023110, "enemy_list": [)" +
                EnemyWith(52004006) + R"(], "battle_log_id": 9, "seed": 77})");
    }
    std::string EnemyWith(int id) const
    {
        // UNIT serves as the template: its id is replaced, and the result goes back to text to be
        // pasted into the reply.
        json enemy = json::parse(UNIT);
        enemy["id"] = id;
        return enemy.dump();
    }
    // stars is sent back as clear_flag. opened is pasted between the brackets of
    // unlock_quest_list, so it is a quest id as text, or "" for an empty list.
    void Finish(int stars, const std::string& opened)
    {
        apiMgr->AddRizuzuzQuestFinishPostParam({FAIR, QUEST, 12345, {{0, 52004006, 0}}});
        // Ten tickets come through extra_rewards. has_drop is 1 while drop_rewards is empty, which
        // leaves the drops to the quest's row.
        Exchange<RizuzuzQuestFinishReceiveParam>(
            "event/rizuzuz/quest_finish",
            R"({"event_id": 10023, "quest_id": 10023110, "remain_time": 12345,
                "unit_hp_list": [{"viewer_id": 0, "unit_id": 52004006, "hp": 0}]})",
            R"({"level_info": {"team": {"start_level": 1, "total": 10, "unit_id": 0, "chara_id": 0}, "unit": [], "love": []},
                "user_info": {"user_stamina": 50, "stamina_full_recovery_time": 0}, "flag_exchange_team_exp": false,
                "unlock_quest_list": [)" +
                opened + R"(], "unlock_bosses": [], "unlock_story_id": 5001002, "quest_id": 10023110, "clear_flag": )" +
                std::to_string(stars) + R"(, "result_type": 1, "quest_rewards": [],
                "extra_rewards": [{"type": 2, "id": 25001, "count": 10, "received": 10, "stock": 0}],
                "add_present_count": 0, "upper_limit_flag": true, "daily_clear_count": 1, "limited_shop_list": [],
                "has_drop": 1, "clan_point": null, "drop_rewards": [], "event_present_list": [1], "unlock_quiz": [1]})");
    }

    // Bound before the constructor's body runs, which already uses it. As a reference into
    // TempData it shows what the replies change without being fetched again.
    RizuzuzTempData& event = TempData::Instance()->RizuzuzTemp;
};

// Goes through a first victory, a quest given up and a second, worse victory, to tell what belongs
// to the first clear alone.
TEST_F(FairExchanges, LeaveTheMapWhatItHasToTellAfterAVictory)
{
    Start();
    const BattleStage& stage = *TempData::Instance()->BattleStageData;
    EXPECT_EQ(eBattleCategory::RIZUZUZ_BATTLE, stage.CurrentBattleCategory);
    EXPECT_EQ(77, stage.Seed);
    // Neither the time limit nor the area is in the reply, so applying it has to find them
    // elsewhere.
    EXPECT_EQ(90, stage.BattleTimeLimit);
    EXPECT_EQ(SystemIdDefine::AreaType::RIZUZUZ_NORMAL, event.SelectedAreaType);

    // Counted before the victory, so that the check rests on the gain and not on what the player
    // started with.
    int tickets = user->SearchPossession(eInventoryType::Item, TICKETS);
    Finish(3, std::to_string(HARD));
    // Ten from a friend, and five that the quest drops by its row
    EXPECT_EQ(tickets + 15, user->SearchPossession(eInventoryType::Item, TICKETS));
    EXPECT_EQ(3, QuestUtility::RecordOf(QUEST)->ClearFlg);
    EXPECT_TRUE(QuestUtility::RecordOf(HARD));
    // RecordOf finds the event's quest, yet it must stay out of the player's own quest dictionary.
    EXPECT_FALSE(user->QuestMapParameterDictionary.ContainsKey(HARD));
    // Raised although add_present_count is 0: the reply's upper_limit_flag says that something
    // became a present.
    EXPECT_TRUE(TempData::Instance()->IsSendPresent);
    EXPECT_EQ(List<int>({1}), SaveDataManager::Instance()->EventRizuzuzPresentReserveList());
    EXPECT_TRUE(event.GetQuizInfo(QUIZ));
    // Both marks are saved by the first victory. They are reset here, or the check after the
    // second one would still see the old mark.
    for (eSaveType mark : {eSaveType::MAP_HARD_UNLOCK_RESERVE, eSaveType::NORMAL_MAP_ADD_EFFECT_RESERVE}) {
        EXPECT_TRUE(RizuzuzUtility::CheckRizuzuzSave(mark));
        RizuzuzUtility::ResetRizuzuzSave(mark);
    }

    Start();
    apiMgr->AddRizuzuzQuestRetirePostParam({FAIR, QUEST});
    Exchange<RizuzuzQuestRetireReceiveParam>("event/rizuzuz/quest_retire",
                                             R"({"event_id": 10023, "quest_id": 10023110})", "{}");

    // Set to a known value, so that a change made by the second victory would show.
    event.ViewRizuzuzMapStartId = QUEST;
    Start();
    // Two stars after three: the record has to keep the better result, 3, and nothing is unlocked
    // this time.
    Finish(2, "");
    EXPECT_EQ(3, QuestUtility::RecordOf(QUEST)->ClearFlg);
    EXPECT_EQ(QUEST, event.ViewRizuzuzMapStartId) << "only the first clear leads elsewhere";
    EXPECT_FALSE(RizuzuzUtility::CheckRizuzuzSave(eSaveType::NORMAL_MAP_ADD_EFFECT_RESERVE));
}

TEST_F(FairExchanges, SkipBuyBackAndAnswer)
{
    // Two runs out of 40 tickets, which is why the reply gives a stock of 38.
    apiMgr->AddRizuzuzQuestSkipPostParam({FAIR, QUEST, 2, 40});
    Exchange<RizuzuzQuestSkipReceiveParam>(
        "event/rizuzuz/quest_skip",
        R"({"event_id": 10023, "quest_id": 10023110, "use_ticket_num": 2, "current_ticket_num": 40})",
        R"({"level_info": {"team": {"start_level": 1, "total": 10, "unit_id": 0, "chara_id": 0}, "unit": [], "love": []},
            "user_info": {"user_stamina": 30, "stamina_full_recovery_time": 0}, "flag_exchange_team_exp": false,
            "quest_result_list": [], "bonus_reward_list": [], "user_gold": {"gold_id_pay": 0, "gold_id_free": 5},
            "add_present_count": 0, "upper_limit_flag": true,
            "item_list": [{"type": 2, "id": 23001, "count": 2, "received": 0, "stock": 38}],
            "daily_clear_count": 3, "limited_shop_list": [], "clan_point": null})");
    // 3 is the day's total as the reply tells it, not the 2 runs just made. The record and the
    // event's dictionary must agree on it.
    EXPECT_EQ(3, QuestUtility::RecordOf(QUEST)->DailyClearCount);
    EXPECT_EQ(3, event.RizuzuzUserEventQuestDic[QUEST]->DailyClearCount);
    EXPECT_EQ(38, user->SearchPossession(eInventoryType::Item, 23001));
    EXPECT_TRUE(TempData::Instance()->IsSendPresent);

    // The fields are filled by position, and here the quest comes first and the event last, unlike
    // in the other requests.
    apiMgr->AddRizuzuzRecoverChallengePostParam({QUEST, 100, FAIR});
    Exchange<RizuzuzRecoverChallengeReceiveParam>(
        "event/rizuzuz/recover_challenge", R"({"quest_id": 10023110, "current_currency_num": 100, "event_id": 10023})",
        R"({"user_jewel": {"free_jewel": 80, "jewel": 0},
            "user_quest": {"quest_id": 10023110, "daily_recovery_count": 1}})");
    EXPECT_EQ(1, QuestUtility::RecordOf(QUEST)->DailyRecoveryCount);

    apiMgr->AddRizuzuzQuestRetirePostParam({FAIR, QUEST});
    Exchange<RizuzuzQuestRetireReceiveParam>("event/rizuzuz/quest_retire",
                                             R"({"event_id": 10023, "quest_id": 10023110})", "{}");

    event.SelectedQuizId = QUIZ;
    // The wrong answer goes first: it must leave the quiz unsolved and the saved value at 0,
    // before the right one turns them to true and 1.
    for (int isCorrect : {0, 1}) {
        apiMgr->AddRizuzuzQuizAnswerPostParam({FAIR, QUIZ, 2});
        Exchange<RizuzuzQuizAnswerReceiveParam>(
            "event/rizuzuz/quiz_answer", R"({"event_id": 10023, "quiz_id": 1, "choice": 2})",
            R"({"is_correct": )" + std::to_string(isCorrect) +
                R"(, "unlock_quest_list": [], "unlock_quiz": [], "add_present_count": 1})");
        EXPECT_EQ(isCorrect == 1, event.IsQuizClear(QUIZ));
        EXPECT_EQ(isCorrect, SaveDataManager::Instance()->EventRizuzuzQuizClear());
    }
    EXPECT_EQ(RizuzuzDefine::eEventTutorialId::MapEvent, event.TutorialData.TutorialId) << "a scene follows";
}
