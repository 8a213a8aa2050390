/*
 * Runs four present requests in turn against made-up replies and checks the player data after each
 * one. The steps share one box, so their order counts: the index fills it, a single receipt takes
 * from what is there, and receiving all lists it anew. History goes to a record of its own.
 */
#include "outgame/present/PresentRequests.h"

#include "TestExchange.h"

TEST_F(Exchanges, EmptyTheBoxOfPresents)
{
    const std::string PRESENT = R"("reward_type": 2, "reward_id": 20001, "reward_count": 3, "message_id": 1,
        "message_param_value_1": 11, "message_param_value_2": 12, "message_param_value_3": 13,
        "message_param_value_4": 14, "create_time": 1522540800)";
    const std::string EXPIRING =
        PRESENT + R"(, "reward_rarity": 1, "reward_limit_flag": 1, "reward_limit_time": 1900000000)";
    // Left without its closing brace, because the single receipt ends the reply there, while
    // receiving all first adds a list of presents.
    const std::string TAKEN = R"({"rewards": [{"id": 20001, "type": 2, "count": 3, "received": 3, "stock": 51}],
        "stamina_info": {"user_stamina": 77, "stamina_full_recovery_time": 9}, "flag_over_limit": 0, "flag_expiration": 1,
        "arena_count_info": {"battle_number": 4}, "grand_arena_count_info": {"battle_number": 5})";
    PresentInfo& box = *user->PresentInfo;

    apiMgr->AddPresentIndexPostParam({.timeFilter = -1, .typeFilter = 0, .descFlag = true, .offset = 20});
    Exchange<PresentIndexReceiveParam>("present/index",
                                       R"({"time_filter": -1, "type_filter": 0, "desc_flag": true, "offset": 20})",
                                       R"({"present_info_list": [{"present_id": 8, )" + EXPIRING +
                                           R"(}, {"present_id": 9, )" + EXPIRING + R"(}], "present_count": 12})");
    EXPECT_EQ(12, box.PresentCount);
    EXPECT_EQ(1900000000, box.PresentList[0].RewardLimitTime);
    EXPECT_EQ(14, box.PresentList[1].MessageParamValue4);

    apiMgr->AddPresentReceiveSinglePostParam({.presentId = 8});
    Exchange<PresentReceiveSingleReceiveParam>("present/receive", R"({"present_id": 8})", TAKEN + "}");
    // The reply carries neither a count nor a list, so both are worked out from what the box held:
    // 12 less one is 11, and with present 8 gone, 9 moves up to the front.
    EXPECT_EQ(11, box.PresentCount);
    EXPECT_EQ(9, box.PresentList[0].PresentId);
    EXPECT_EQ(51, user->SearchPossession(eInventoryType::Item, 20001));
    EXPECT_EQ(77, user->UserInfo->UserStamina);

    apiMgr->AddPresentReceiveAllPostParam({.timeFilter = 1, .typeFilter = 2, .descFlag = false});
    Exchange<PresentReceiveAllReceiveParam>(
        "present/receive_all", R"({"time_filter": 1, "type_filter": 2, "desc_flag": false})",
        TAKEN + R"(, "present_info_list": [{"present_id": 10, )" + EXPIRING + "}]}");
    EXPECT_EQ(10, box.PresentList[0].PresentId);
    // The reply says stock 51 again, yet 54 is expected: the 3 received come on top of the 51
    // already held.
    EXPECT_EQ(54, user->SearchPossession(eInventoryType::Item, 20001));

    apiMgr->AddPresentHistoryPostParam({.page = 2});
    Exchange<PresentHistoryReceiveParam>("present/history", R"({"page": 2})",
                                         R"({"present_history": [{"present_id": 7, )" + PRESENT + "}]}");
    EXPECT_EQ(7, user->PresentHistory->PresentList[0].PresentId);
}
