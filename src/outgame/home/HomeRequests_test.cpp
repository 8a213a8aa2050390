/*
 * Plays one exchange of home/index with nearly everything filled in. It compares the request's
 * JSON, then looks for the answer's values in the places where Apply puts them. What Apply leaves
 * alone is checked on a copy of the answer itself.
 */
#include "outgame/home/HomeRequests.h"

#include "TestExchange.h"
#include "data/DungeonTempData.h"
#include "data/ShopRecords.h"
#include "outgame/mission/MissionData.h"

TEST_F(Exchanges, TellHomeWhatHasChanged)
{
    // The callback copies the answer out, so that it can still be looked at after the exchange.
    HomeIndexReceiveParam home;
    apiMgr->AddHomeIndexPostParam({.messageId = 8, .tipsIdList = {3, 5}, .isFirst = 1, .goldHistory = 1},
                                  Bind(apiMgr, [&](const HomeIndexReceiveParam& answer) { home = answer; }));
    // The same record is used three times: as the new donation, among the clan's unread messages
    // and inside the notification. Each place has to read it by itself.
    const std::string REQUEST = R"({"message_id": 6, "equip_id": 100011, "request_num": 5, "donation_num": 2,
        "user_donation_num": 1, "history": [{"equip_id": 100011, "num": 1, "name": "Bo"}], "is_finish_checked": 0,
        "viewer_id": 5})";
    // The first text is what must be sent, the second what comes back. The numbers mostly differ
    // from each other, so that a value in the wrong field shows up.
    Exchange<HomeIndexReceiveParam>(
        "home/index", R"({"message_id": 8, "tips_id_list": [3, 5], "is_first": 1, "gold_history": 1})",
        R"({"missions": [{"mission_id": 21001001, "mission_status": 1, "clear_num": 7}], "season_pack": [],
            "daily_reset_time": 1522760400, "limited_shop": [{"system_id": 212, "close_time": 1900000000}],
            "user_clan": {"clan_id": 77, "latest_request_time": 0, "donation_num": 0, "leave_time": 0},
            "have_clan_invitation": 1, "have_join_request": 2, "new_equip_donation": )" +
            REQUEST + R"(,
            "unread_message_list": {"equip_requests": [)" +
            REQUEST + R"(], "cooperation_data": [{"message_id": 9,
                "quest_id": 41001, "lobby_id": 8, "level_limit": 30, "create_time": 1522540800, "accept_quest_time": 900,
                "is_standby": true}]},
            "quest_list": [{"quest_id": 11001001, "clear_flg": 3, "result_type": 1, "daily_clear_count": 2,
                            "daily_recovery_count": 0}],
            "dungeon_info": {"enter_area_id": 31001, "rest_challenge_count": [], "dungeon_area": []},
            "training_quest_count": {"gold_quest": 1, "exp_quest": 2},
            "training_quest_max_count": {"gold_quest": 5, "exp_quest": 6}, "training_quest_pack_end_time": 1900000001,
            "have_clan_battle_reward": 1, "gold": [900], "paid_jewel": 0, "free_jewel": 10,
            "alchemy_reward_list": [{"reward_info_list": [{"id": 20001, "type": 2, "count": 1, "received": 1}]}],
            "alchemy_reward_time": 0, "season_pack_alert": 1, "season_pack_end_time": 1900000002,
            "notification": {"cooperation": {"lobby_id": 8, "name": "Bo"}, "mission": [{"mission_id": 21001001, "count": 8,
                "max_times": 10}], "equip_donation": {"donation_list": [{"equip_id": 100011, "num": 1, "name": "Bo"}],
                "equip_list": [{"id": 100011, "type": 4, "stock": 7}], "request": )" +
            REQUEST + "}}}");
    EXPECT_EQ(7, user->UsualMissionData->GetUserMissionInfo(21001001)->ClearNum);
    EXPECT_EQ(212, user->LimitedShopList[0]->SystemId);
    // Quests are only taken over because the answer has a user_clan.
    EXPECT_EQ(2, user->QuestMapParameterDictionary[11001001].DailyClearCount);
    EXPECT_EQ(31001, DungeonTempData::Instance()->EnterAreaId);
    // The 6 comes from training_quest_max_count; the 2 in training_quest_count is another record.
    EXPECT_EQ(6, user->TrainingQuestMaxCountExp);
    // The pack's end is kept because season_pack_alert is 1; with 0 it would be 0 here.
    EXPECT_EQ(1900000002, user->DailyJewelPackExpiredUnixTime);
    EXPECT_EQ("Bo", TempData::Instance()->SelfEquipRequests->History[0].Name);
    // Apply doesn't touch the unread messages or the invitation, so they are read from the copy.
    EXPECT_TRUE(home.UnreadMessageList->CooperationData[0].IsStandby);
    EXPECT_EQ(1, home.HaveClanInvitation);

    // The notification isn't a field of home's own answer but comes with the base that it inherits
    // from. Its mission count of 8 out of 10 is separate from the clear_num of 7 above.
    const Notification& news = *home.Notification;
    EXPECT_EQ(8, news.Cooperation->LobbyId);
    EXPECT_EQ(10, news.Mission[0].MaxTimes);
    EXPECT_EQ(1, news.EquipDonation->DonationList[0].Num);
    EXPECT_EQ(7, news.EquipDonation->EquipList[0].Stock);
    EXPECT_EQ(5, news.EquipDonation->Request->RequestNum);
}
