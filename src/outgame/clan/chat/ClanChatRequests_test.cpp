/*
 * Checks the chat's three calls against the JSON that goes out and comes back. Each is first
 * queued with its parameters; the exchange then names the path, the body expected and the answer
 * to give. Values are read from the answer handed to the callback, or from the player's data where
 * the answer changes that.
 */
#include "outgame/clan/chat/ClanChatRequests.h"

#include "TestExchange.h"
#include "data/UnitDataForView.h"

TEST_F(Exchanges, TalkWithTheClan)
{
    // The same id as in the answer's user_equip_data below.
    constexpr int STAFF = 100022;
    apiMgr->AddClanChatPostParam({.clanId = 77, .type = 1, .message = "12"});
    Exchange<ClanChatReceiveParam>("clan/chat", R"({"clan_id": 77, "type": 1, "message": "12"})", "{}");

    // Outlives the exchange, as the callback writes into it by reference.
    ClanChatInfoListReceiveParam page;
    apiMgr->AddClanChatInfoListPostParam(
        {.clanId = 77,
         .startMessageId = 41,
         .searchDate = "2018-04-02 10:00:00Z",
         .direction = 2,
         .count = 50,
         .waitInterval = 10,
         .updateMessageIds = {38, 39}},
        Bind(apiMgr, [&page](const ClanChatInfoListReceiveParam& answer) { page = answer; }));
    // The request says 10 for the wait interval and the answer 5, so the check below can tell
    // which of them has arrived.
    Exchange<ClanChatInfoListReceiveParam>(
        "clan/chat_info_list",
        R"({"clan_id": 77, "start_message_id": 41, "search_date": "2018-04-02 10:00:00Z", "direction": 2, "count": 50,
            "wait_interval": 10, "update_message_ids": [38, 39]})",
        R"({"clan_chat_message": [{"viewer_id": 5, "message_id": 41, "message_type": 12, "message": "Hm",
                                   "create_time": 1522540800}],
            "users": [{"viewer_id": 5, "name": "Bo", "level": 33, "favorite_unit": null}],
            "equip_requests": [{"message_id": 38, "equip_id": 100022, "request_num": 10, "donation_num": 2}],
            "user_equip_data": [{"equip_id": 100022, "equip_count": 7}],
            "cooperation_data": [], "latest_comment_id": 41, "expired_message_ids": [1, 2], "next_search_date": "2018-04-02 11:00:00Z",
            "wait_interval": 5})");
    EXPECT_EQ("Hm", page.ClanChatMessage[0].Message);
    EXPECT_EQ("Bo", page.Users[0].Name);
    EXPECT_EQ(2, page.EquipRequests[0].DonationNum);
    // Looked up in the inventory and not in the page: this shows that the answer has been applied,
    // too.
    EXPECT_EQ(7, user->SearchPossession(eInventoryType::Equip, STAFF));
    EXPECT_EQ(41, page.LatestCommentId);
    EXPECT_EQ(5, page.WaitInterval);

    // Here, too, the callback copies the answer out, so that it can be checked after the exchange.
    // The null for the skin must not keep the rest of the entry from being read.
    ClanDamageReportReceiveParam report;
    apiMgr->AddClanDamageReportPostParam(
        {.targetViewerId = 5, .clanId = 77, .battleType = 2, .battleLogId = 9},
        Bind(apiMgr, [&report](const ClanDamageReportReceiveParam& answer) { report = answer; }));
    Exchange<ClanDamageReportReceiveParam>(
        "clan/chat_damage_report", R"({"target_viewer_id": 5, "clan_id": 77, "battle_type": 2, "battle_log_id": 9})",
        R"({"damage_report": [{"viewer_id": 5, "unit_id": 100101, "unit_rarity": 3, "damage": 1200,
                               "skin_data": null}]})");
    EXPECT_EQ(1200, report.DamageReport[0].Damage);
}
