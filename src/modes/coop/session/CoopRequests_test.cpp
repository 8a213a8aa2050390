/*
 * Checks the co-op requests against their JSON, in both directions. A request is first queued
 * through apiMgr; then Exchange is given the path, the body to be sent and the answer to be taken
 * in. What came of the answer is looked up in a value filled by a callback or in CoopTempData;
 * where neither is read, the exchange itself is the check.
 */
#include "modes/coop/session/CoopRequests.h"

#include "TestExchange.h"
#include "data/UnitDataForView.h"
#include "modes/coop/session/CoopTempData.h"

// Put into the answers as a JSON object: as a member's avatar, in a list and as a chat user's
// unit. The null skin and the empty slot list must be readable too.
static const std::string FAVORITE = R"({"id": 100101, "unit_level": 20, "unit_rarity": 3, "promotion_level": 3, "power": 9,
    "skin_data": null, "unique_equip_slot": []})";
static const std::string NODE = R"({"server_address": "127.0.0.1", "port": 8443})";

TEST_F(Exchanges, FindALobby)
{
    LobbyInfo lobby;
    // The lobby is copied out of the answer, so it can be looked at after the exchange.
    apiMgr->AddGetLobbyInfoPostParam(
        {.lobbyId = 8, .joinType = 2},
        Bind(apiMgr, [&](const GetLobbyInfoReceiveParam& answer) { lobby = *answer.LobbyInfo; }));
    Exchange<GetLobbyInfoReceiveParam>(
        "cooperation/lobby_info", R"({"lobby_id": 8, "join_type": 2})",
        R"({"lobby_info": {"lobby_id": 8, "quest_id": 41001, "lobby_comment": "Come", "level_limit": 30,
            "host_name": "Bo", "create_time": 1522540800, "quest_accept_time": 900, "search_scope": 2,
            "members": [{"team_level": 33, "viewer_id": 5, "user_name": "Bo", "type": 1, "avatar": )" + FAVORITE +
            R"(}], "node_server": )" + NODE + "}}");
    EXPECT_EQ(41001, lobby.QuestId);
    EXPECT_EQ(900, lobby.QuestAcceptTime);
    EXPECT_EQ(100101, lobby.Members[0].Avatar->Id);
    EXPECT_EQ(8443, lobby.NodeServer->Port);

    // Taken before the exchange: Apply calls CreateInstance again and must get this same object,
    // or the list wouldn't show up here.
    auto coop = CoopTempData::CreateInstance();
    apiMgr->AddLobbyListPostParam({.questId = 41001, .lobbySearchCode = "1234"});
    Exchange<LobbyListReceiveParam>(
        "cooperation/lobby_list", R"({"quest_id": 41001, "lobby_search_code": "1234"})",
        R"({"lobby_list": [{"lobby_id": 8, "quest_id": 41001, "lobby_comment": "Come", "host_name": "Bo",
            "create_time": 1522540800, "quest_accept_time": 900, "search_scope": 3, "favorite_units": [)" + FAVORITE +
            R"(], "viewer_ids": [5], "team_levels": [33]}]})");
    // Ends the test on a wrong count, before element 0 is read.
    ASSERT_EQ(1, coop->CoopLobbyList->CoopLobbyList.Count());
    EXPECT_EQ(33, coop->CoopLobbyList->CoopLobbyList[0].TeamLevels[0]);
}

TEST_F(Exchanges, OpenALobbyAndComeIn)
{
    auto coop = CoopTempData::CreateInstance();
    // A request without fields still sends an empty object.
    apiMgr->AddGetCoopUserInfoPostParam({});
    Exchange<GetCoopUserInfoReceiveParam>(
        "cooperation/get_user_info", "{}",
        R"({"cleared_quest": [41001, 41002], "ticket_info": {"id": 23002, "type": 2, "stock": 3},
            "challenge_count": 4})");
    // The second entry shows that the list is taken over in order.
    EXPECT_EQ(41002, coop->ClearedQuestIdList[1]);

    apiMgr->AddCreateLobbyPostParam(
        {.questId = 41001, .levelLimit = 20, .searchScope = 3, .comment = "Come", .lobbySearchCode = "1234"});
    Exchange<CreateLobbyReceiveParam>(
        "cooperation/create_lobby",
        R"({"quest_id": 41001, "level_limit": 20, "search_scope": 3, "comment": "Come", "lobby_search_code": "1234"})",
        R"({"lobby_id": 8, "create_time": 1522540800, "accept_quest_time": 1800, "node_server": )" + NODE + "}");
    EXPECT_EQ(8, coop->LobbyId);
    EXPECT_EQ(1522540800, coop->CreateTime);
    // accept_quest_time in the answer becomes AcceptTime in CoopTempData.
    EXPECT_EQ(1800, coop->AcceptTime);

    // A levelLimit of 0 must be written out, not dropped as a default.
    apiMgr->AddUpdateLobbyInfoPostParam(
        {.lobbyId = 8, .levelLimit = 0, .searchScope = 1, .lobbySearchCode = "", .comment = "All"});
    Exchange<UpdateLobbyInfoReceiveParam>(
        "cooperation/update_lobby",
        R"({"lobby_id": 8, "level_limit": 0, "search_scope": 1, "lobby_search_code": "", "comment": "All"})", "{}");
    apiMgr->AddGetNodeInfoPostParam({.lobbyId = 8});
    Exchange<GetNodeInfoReceiveParam>("cooperation/get_node_info", R"({"lobby_id": 8})",
                                      R"({"node_server": )" + NODE + "}");
    apiMgr->AddConnectionCheckPostParam({.lobbyId = 8});
    Exchange<ConnectionCheckReceiveParam>("cooperation/connection_check", R"({"lobby_id": 8})", "{}");
    apiMgr->AddPrepareForJoinPostParam({.lobbyId = 8, .type = 2, .expectedSearchScope = 3, .isSns = 1});
    Exchange<PrepareForJoinReceiveParam>(
        "cooperation/prepare_for_join", R"({"lobby_id": 8, "type": 2, "expected_search_scope": 3, "is_sns": 1})",
        "{}");
    // The same request as when a player comes back; its answer has no Apply, so only its form is
    // tried here.
    apiMgr->AddCoopCheckResumePostParam({.lobbyId = 8, .doResume = 1});
    Exchange<CoopCheckResumeReceiveParam>("cooperation/check_resume", R"({"lobby_id": 8, "do_resume": 1})",
                                          R"({"node_server": )" + NODE + "}");
}

TEST_F(Exchanges, ChatInALobby)
{
    // A stamp's number travels as text, so the body has "12" and not 12.
    apiMgr->AddLobbyChatPostParam({.lobbyId = 8, .messageType = 1, .message = "12"});
    Exchange<LobbyChatReceiveParam>("cooperation/lobby_chat",
                                    R"({"lobby_id": 8, "message_type": 1, "message": "12"})", "{}");

    // Begins as 0 while the answer says 1, so the last check holds only if the callback has run.
    eCoopChatMessageType type{};
    // Direction 2 is DOWN, for messages newer than 5, and the answer brings number 6.
    apiMgr->AddLobbyChatListPostParam(
        {.lobbyId = 8, .direction = 2, .startMessageId = 5, .count = 50},
        Bind(apiMgr, [&](const LobbyChatListReceiveParam& answer) { type = answer.LobbyChatDetail[0].MessageType; }));
    Exchange<LobbyChatListReceiveParam>(
        "cooperation/get_lobby_chat_list", R"({"lobby_id": 8, "direction": 2, "start_message_id": 5, "count": 50})",
        R"({"lobby_chat_detail": [{"viewer_id": 5, "message_id": 6, "message_type": 1, "message": "12",
                                   "create_time": 9}],
            "users": [{"viewer_id": 5, "name": "Bo", "level": 33, "favorite_unit": )" + FAVORITE +
            R"(, "emblem": {"emblem_id": 10000001, "ex_value": 0}}]})");
    EXPECT_EQ(eCoopChatMessageType::STAMP, type);
}
