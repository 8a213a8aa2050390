/*
 * Sends both mission requests and checks the way there and back. Each exchange names the address,
 * the JSON that must be sent and the answer to it. What the answer changes is then read from the
 * player's data, which shows that the fields were understood and applied.
 */
#include "outgame/mission/MissionRequests.h"

#include "TestExchange.h"
#include "rules/PresentInfo.h"

TEST_F(Exchanges, TellOfMissionsAndTheirRewards)
{
    apiMgr->AddMissionIndexPostParam({.requestFlag = {.questClearRank = 1}});
    // The names in JSON are those of the members in small letters with underscores, so
    // questClearRank becomes quest_clear_rank.
    Exchange<MissionIndexReceiveParam>(
        "mission/index", R"({"request_flag": {"quest_clear_rank": 1}})",
        R"({"missions": [{"mission_id": 21001001, "disp_order": 1, "sort_filter_type": 2, "mission_status": 1,
                          "clear_num": 7, "receive_status": 0, "not_exist": false}],
            "season_pack": [{"mission_id": 31001001, "buy_id": 4, "season_end_time": 1900000000, "extended": 0,
                             "received": 0, "rewards": [{"reward_type": 2, "reward_id": 20001, "reward_count": 3}]}],
            "daily_reset_time": 1522760400})");
    EXPECT_EQ(7, user->UsualMissionData->GetUserMissionInfo(21001001)->ClearNum);
    // Season packs are found by mission and then by purchase, here 31001001 and 4.
    EXPECT_EQ(3, user->UsualMissionData->SeasonPackData[31001001][4]->Rewards[0].RewardCount);
    EXPECT_EQ(1522760400, user->UsualMissionData->DailyResetTime);

    // Remembered before the request, because add_present_count is added to the number the player
    // already has.
    int presents = user->PresentInfo->PresentCount;
    // Asks for a single mission; the -1 says that no season pack is meant.
    apiMgr->AddMissionAcceptPostParam({.type = 2, .id = 21001001, .buyId = -1});
    Exchange<MissionAcceptReceiveParam>(
        "mission/accept", R"({"type": 2, "id": 21001001, "buy_id": -1})",
        R"({"team_level": 14, "team_exp": 3000, "stamina_info": {"user_stamina": 77, "stamina_full_recovery_time": 9},
            "rewards": [{"id": 20001, "type": 2, "count": 3, "received": 3, "stock": 51}],
            "flag_exchange_team_exp": true, "add_present_count": 1,
            "release_contents": [{"system_id": 101, "deck_list": [{"deck_number": 1, "unit_id_1": 100101, "unit_id_2": 0,
                                  "unit_id_3": 0, "unit_id_4": 0, "unit_id_5": 0}]}],
            "room_item_level_mission": [5]})");
    // Level and stamina are taken over as the answer gives them.
    EXPECT_EQ(14, user->UserInfo->TeamLevel);
    EXPECT_EQ(77, user->UserInfo->UserStamina);
    // The answer tells the new stock, 51, besides the 3 received. The stock is what counts, and
    // nothing is added to it.
    EXPECT_EQ(51, user->SearchPossession(eInventoryType::Item, 20001));
    EXPECT_EQ(presents + 1, user->PresentInfo->PresentCount);
}
