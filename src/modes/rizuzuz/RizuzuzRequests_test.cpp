/*
 * Plays the event's requests against written answers and checks what Apply leaves in the player's
 * data. The fixture chooses the event first, because each Apply works on the chosen one, and
 * builds the JSON from small pieces whose parameters are what the tests vary. AskForTop sends the
 * first screen's request, which two of the tests build on. The tests cover the first screen, the
 * map, and the missions with their rewards.
 */
#include "TestExchange.h"
#include "data/master/MasterDataManager.h"
#include "modes/rizuzuz/RizuzuzBosses.h"
#include "modes/rizuzuz/RizuzuzRequests.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "rules/PresentInfo.h"
#include "rules/RizuzuzReserves.h"

struct EventExchanges : Exchanges {
    // The reference declared at the end of the struct is already bound when this body runs, since
    // members are initialised before it.
    EventExchanges() { event.InitializeRizuzuzData(EVENT); }

    // A boss that is open, has appeared once and was never defeated. With isForced 1 and attacks 0
    // it would fit NoticeNormalBoss; the tests pass 0 and 2, so no opening is reserved.
    static std::string Boss(int isForced, int attacks)
    {
        return R"({"boss_id": )" + std::to_string(BOSS) +
               R"(, "hp": 7000, "is_unlocked": 1, "appear_num": 1, "attack_num": )" + std::to_string(attacks) +
               R"(, "kill_num": 0, "is_force_unlocked": )" + std::to_string(isForced) +
               R"(, "daily_kill_count": 0, "oneblow_kill_count": 0})";
    }
    static std::string Story(int id, int isUnlocked)
    {
        return R"({"story_id": )" + std::to_string(id) + R"(, "is_unlocked": )" + std::to_string(isUnlocked) +
               R"(, "is_readed": false})";
    }
    // The opening parameter is the is_unlocked of the opening story. Of the two additional stories
    // one is open and one locked, so that both outcomes of OpenStory are seen. The login bonus has
    // count and received both at 50, so Taken leaves it whole.
    static std::string Top(const std::string& bosses, int opening)
    {
        return R"({"event_status": [{"event_type": 1, "event_id": 10023, "period": 2}],
                   "opening": )" +
               Story(5001000, opening) + R"(, "ending": )" + Story(5001004, 1) + R"(, "stories": [)" +
               Story(5001001, 1) + R"(], "additional_stories": [)" + Story(5001301, 1) + "," + Story(5001302, 0) +
               R"(], "boss_ticket_info": {"type": 2, "id": 25001, "count": 30, "received": 30, "stock": 30},
                   "bosses": [)" +
               bosses + R"(], "event_decks": [{"deck_number": 9, "unit_id_1": 100101, "unit_id_2": 0,
                       "unit_id_3": 0, "unit_id_4": 0, "unit_id_5": 0}],
                   "login_bonus": {"todays_count": 2, "rewards": [{"type": 8, "id": 91002, "count": 50, "received": 50, "stock": 90}]},
                   "add_present_count": 1, "missions": [{"mission_id": 32001001, "disp_order": 0, "sort_filter_type": 0, "mission_status": 1, "clear_num": 1,
                       "receive_status": 0, "not_exist": false}],
                   "is_hard_quest_unlocked": true,
                   "special_battle_info": {"enemy_unit": [{"viewer_id": 0, "unit_id": 301, "hp": 5}], "enemy_point": 3,
                                           "mode": 2, "kill_limit": 4},
                   "is_release_pct": true, "quiz": [{"quiz_id": 1, "is_correct": 1}]})";
    }
    // The second text is the body that the request must have, the third is what the server is made
    // to answer.
    void AskForTop(const std::string& answer)
    {
        apiMgr->AddRizuzuzTopPostParam({EVENT});
        Exchange<RizuzuzTopReceiveParam>("event/rizuzuz/top", R"({"event_id": 10023})", answer);
    }

    static constexpr int EVENT = 10023, BOSS = 1002301;
    RizuzuzTempData& event = TempData::Instance()->RizuzuzTemp;
};

TEST_F(EventExchanges, OpenTheEventAsItStandsForThePlayer)
{
    // Remembered beforehand so that the check measures the answer's add_present_count of 1 and not
    // the total, whatever that was at the start.
    int presents = user->PresentInfo->PresentCount;
    AskForTop(Top(Boss(0, 2), 0));
    EXPECT_TRUE(event.IsExecutedRizuzuzTopApi);
    EXPECT_EQ(presents + 1, user->PresentInfo->PresentCount);
    EXPECT_EQ(30, event.TopReceiveParam->BossTicketInfo->Stock);
    EXPECT_EQ(2, event.TopReceiveParam->LoginBonus->TodaysCount);
    EXPECT_EQ(4, event.TopReceiveParam->SpecialBattleInfo->KillLimit);
    EXPECT_EQ(7000, RizuzuzUtility::GetEventBossStatusInfo(BOSS)->Hp);
    EXPECT_TRUE(event.IsQuizClear(1));
    EXPECT_FALSE(user->EventUnlockStoryIdList.Contains(5001000));   // it is locked,
    EXPECT_TRUE(user->EventUnlockStoryIdList.Contains(5001301));
    EXPECT_FALSE(user->EventUnlockStoryIdList.Contains(5001302));   // as is this one,
    EXPECT_FALSE(user->EventUnlockStoryIdList.Contains(5001001));   // and chapters open with what opens them

    // The second answer opens the story that was locked in the first, and its empty list must
    // remove the boss that the first one brought.
    AskForTop(Top("", 1));
    EXPECT_TRUE(user->EventUnlockStoryIdList.Contains(5001000));
    EXPECT_TRUE(event.RizuzuzEventBossStatusList.IsEmpty());
}

TEST_F(EventExchanges, TellQuestsAndOpenAreas)
{
    // Brings the boss and the correct answer to quiz 1 that the map's answer is then measured
    // against.
    AskForTop(Top(Boss(0, 2), 1));
    apiMgr->AddRizuzuzQuestTopPostParam({EVENT});
    // Both quests are cleared and differ in is_unlocked alone, so the checks below can depend on
    // nothing but that.
    auto quest = [](int id, int isUnlocked) {
        return R"({"quest_id": )" + std::to_string(id) + R"(, "clear_flag": 1, "result_type": 3, "is_unlocked": )" +
               std::to_string(isUnlocked) +
               R"(, "limit_time": 90, "wave_pattern_ids": [1, 2], "daily_clear_count": 1, "daily_recovery_count": 0})";
    };
    // The empty list of bosses must leave the one from before, while quiz 1 now comes with
    // is_correct 0 and must lose its state.
    Exchange<RizuzuzQuestTopReceiveParam>("event/rizuzuz/quest_top", R"({"event_id": 10023})",
                                          R"({"quest_list": [)" + quest(10023101, 1) + "," + quest(10023201, 0) +
                                              R"(], "bosses": [], "quiz": [{"quiz_id": 1, "is_correct": 0}]})");
    EXPECT_TRUE(event.IsAreaUnlock(10023101));
    EXPECT_FALSE(event.IsAreaUnlock(10023201));
    // UnlockQuests passes over quests that are in this dictionary. The locked one has to stay out
    // of it, or its later opening would go unnoticed.
    EXPECT_TRUE(user->EventQuestMapParameterDictionary.ContainsKey(10023101));
    EXPECT_FALSE(user->EventQuestMapParameterDictionary.ContainsKey(10023201));
    EXPECT_EQ(1, event.RizuzuzEventBossStatusList.Count());   // as before
    EXPECT_FALSE(event.IsQuizClear(1));
}

TEST_F(EventExchanges, ListMissionsAndTakeTheirRewards)
{
    // The lists are empty because the check is about the reset time, which has to reach
    // RizuzuzMissionData.
    apiMgr->AddRizuzuzMissionIndexPostParam({EVENT});
    Exchange<RizuzuzMissionIndexReceiveParam>("event/rizuzuz/mission_index", R"({"event_id": 10023})",
                                              R"({"missions": [], "season_pack": [], "daily_reset_time": 1800000000})");
    EXPECT_EQ(1800000000, user->RizuzuzMissionData->DailyResetTime);

    // In the order of the struct: event, type, mission and purchase. The -1 says that no season
    // pack is meant.
    apiMgr->AddRizuzuzMissionAcceptPostParam({EVENT, 2, 32001001, -1});
    Exchange<RizuzuzMissionAcceptReceiveParam>(
        "event/rizuzuz/mission_accept", R"({"event_id": 10023, "type": 2, "id": 32001001, "buy_id": -1})",
        R"({"team_level": 12, "team_exp": 345, "stamina_info": {"user_stamina": 70, "stamina_full_recovery_time": 0},
            "rewards": [{"type": 2, "id": 25001, "count": 10, "received": 10, "stock": 40}],
            "flag_exchange_team_exp": false, "add_present_count": 0, "release_contents": []})");
    // The expected 40 is the reward's stock, which is all that the player holds afterwards, and
    // not its count of 10.
    EXPECT_EQ(40, user->SearchPossession(eInventoryType::Item, 25001));
    EXPECT_EQ(12, user->UserInfo->TeamLevel);
}
