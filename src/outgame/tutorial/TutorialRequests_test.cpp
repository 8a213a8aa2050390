/*
 * Plays answers to the tutorial's step request and checks that their parts reach the player's
 * data. The fixture's Begin builds an answer in which one part is filled and the others are null,
 * passes it through Exchange and checks the values common to the steps. The test then walks
 * through six steps with the same user, reading a few values out of the part it has just received.
 */
#include "outgame/tutorial/TutorialRequests.h"

#include "TestExchange.h"
#include "data/GachaInfo.h"
#include "data/ShopRecords.h"
#include "data/TutorialDefine.h"
#include "outgame/mission/MissionData.h"

struct TutorialExchanges : Exchanges {
    // The answer to a step: only what belongs to it is there.
    void Begin(TutorialDefine::TutorialStep step, const std::string& name, const std::string& part)
    {
        // The parts that don't belong to the step are null here, not absent, so the answer has to
        // be read and applied with most of its Shared pointers empty.
        json answer = json::parse(R"({"reward_info_list": [], "deck_list": [], "prologue_first": null,
            "prologue_latter_d": null, "quest_one": null, "equip": null, "gacha": null, "quest_two": null,
            "mission": null, "stamina_info": {"user_stamina": 77, "stamina_full_recovery_time": 9}})");
        answer["step"] = static_cast<int>(step);
        answer[name] = json::parse(part);
        // The three fields of the param under their names in the request. The step goes over as a
        // number, 1 for PROLOGUE_FIRST.
        json sent{{"step", static_cast<int>(step)}, {"skip", 1}, {"user_name", "Ada"}};
        apiMgr->AddTutorialUpdatePostParam({.step = static_cast<int>(step), .skip = 1, .userName = "Ada"});
        Exchange<TutorialUpdateReceiveParam>("tutorial/update_step", sent.dump(), answer.dump());
        // The flag takes the step the answer names, so GetConvertEnumCurrentTutorialStep returns
        // it from then on.
        EXPECT_EQ(static_cast<int>(step), user->UserInfo->TutorialFlag);
        // Stamina stands beside the parts in the answer, so it is taken over whichever part is
        // filled.
        EXPECT_EQ(77, user->UserInfo->UserStamina);
    }

    // A fragment without outer braces: the prologue and the quests put it among other fields of
    // their own object.
    const std::string BATTLE = R"("quest_wave_info": [{"enemy_info_list": [{"enemy_id": 100101, "drop_gold": 50,
        "drop_reward": []}]}], "limit_time": 90, "user_info": null, "enemy_list": [)" +
                               UNIT + "]";
    const std::string HOME = R"({"mission_count": 3, "unread_message_count": 4, "user_clan": {"clan_id": 0,
        "latest_request_time": 0, "donation_num": 0, "leave_time": 5, "clan_member_count": 0},
        "limited_shop": [{"system_id": 212, "close_time": 1900000000}]})";
    // Also without outer braces, as it supplies two fields that follow home_index in the same
    // object.
    const std::string QUEST = R"("quest_start": {"quest_id": 11001001, "battle_log_id": 6, )" + BATTLE + R"(},
        "quest_finish": {"level_info": {"team": {"start_level": 1, "total": 60}, "unit": [], "love": []},
            "user_info": null, "flag_exchange_team_exp": false, "unlock_quest_list": [11001002], "limited_shop_list": [],
            "open_story_ids": [{"story_id": 1001001, "state": 1, "pre_watched_flag": 0, "special_flag": 0}],
            "quest_id": 11001001, "clear_flag": 3, "result_type": 1, "daily_clear_count": 1,
            "rewards": [{"id": 20001, "type": 2, "count": 3}], "add_present_count": 0})";
};

TEST_F(TutorialExchanges, BringWhatTheScreensWouldAskFor)
{
    using enum TutorialDefine::TutorialStep;
    Begin(PROLOGUE_FIRST, "prologue_first",
          R"({"story_quest_start": {"quest_id": 1000001, )" + BATTLE + R"(, "guest_data": [)" + UNIT + "]}}");
    EXPECT_EQ(50, user->TutorialStoryQuestStart->QuestWaveInfo[0].EnemyInfoList[0].DropGold);
    // This id comes from UNIT, which the later parts use as well.
    EXPECT_EQ(100101, user->TutorialStoryQuestStart->GuestData[0]->Id);

    Begin(QUEST_1, "quest_one", R"({"home_index": )" + HOME + ", " + QUEST + "}");
    EXPECT_EQ(212, user->TutorialHomeIndex->LimitedShop[0]->SystemId);
    EXPECT_EQ(6, user->TutorialQuestStart->BattleLogId);
    EXPECT_EQ((List<int>{11001002}), user->TutorialQuestFinish->UnlockQuestList);
    EXPECT_EQ(1001001, user->TutorialQuestFinish->OpenStoryIds[0].StoryId);

    // Both places get the same equipment, so the check below shows that the second was filled, not
    // that the two are kept apart.
    const std::string WORN = R"({"equip_data": {"id": 100026, "type": 4, "stock": 0}, "unit_data": )" + UNIT + "}";
    Begin(EQUIP, "equip", R"({"unit_equip_1": )" + WORN + R"(, "unit_equip_2": )" + WORN + "}");
    EXPECT_EQ(100026, user->TutorialUnitEquip2->EquipData->Id);

    Begin(GACHA, "gacha", R"({"gacha_index": {"gacha_info": [{"id": 20001, "type": 2, "start_time": 0, "end_time": 0,
        "cost_num_single": 150, "ticket_id": 0, "recommend_unit": [], "free_gacha_interval_time": 0, "free_exec_times": 0,
        "last_free_gacha_time": 0, "discount_price": 0, "discount_exec_times": 0, "last_discount_gacha_time": 0}]}})");
    EXPECT_EQ(150, user->TutorialGachaIndex->GachaInfo[0]->CostNumSingle);

    Begin(QUEST_2, "quest_two",
          R"({"gacha_exec": {"reward_info_list": [{"id": 100301, "type": 1, "unit_data": )" + UNIT +
              R"(}], "add_present_count": 0}, "home_index": )" + HOME + ", " + QUEST + "}");
    // The drawn unit is known by the reward's own id, 100301; the unit_data inside it is UNIT with
    // 100101. It lands in TempData, where SettingTutorialGachaUnit notes it too.
    EXPECT_EQ(100301, TempData::Instance()->TutorialGachaGetUnitId);

    Begin(MISSION, "mission", R"({"mission_index": {"missions": [{"mission_id": 11001001, "mission_status": 1,
            "clear_num": 1}], "daily_reset_time": 1522760400},
        "mission_accept": {"team_level": 3, "team_exp": 100, "stamina_info": null, "rewards": [],
            "flag_exchange_team_exp": false, "add_present_count": 2}})");
    // The single mission listed has mission_status 1 and counts as one whose reward can be
    // received.
    EXPECT_EQ(1, user->UsualMissionData->EnableReceiveMissionCount);
    EXPECT_EQ(2, user->TutorialMissionAccept->AddPresentCount);
}
