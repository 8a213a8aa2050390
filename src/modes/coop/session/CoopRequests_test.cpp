#include "modes/coop/session/CoopRequests.h"

#include "TestExchange.h"
#include "data/UnitDataForView.h"

TEST_F(Exchanges, FindALobby)
{
    LobbyInfo lobby;
    apiMgr->AddGetLobbyInfoPostParam(
        {.lobbyId = 8, .joinType = 2},
        Bind(apiMgr, [&](const GetLobbyInfoReceiveParam& answer) { lobby = *answer.LobbyInfo; }));
    Exchange<GetLobbyInfoReceiveParam>(
        "cooperation/lobby_info", R"({"lobby_id": 8, "join_type": 2})",
        R"({"lobby_info": {"lobby_id": 8, "quest_id": 41001, "lobby_comment": "Come", "level_limit": 30, "host_name": "Bo",
            "create_time": 1522540800, "quest_accept_time": 900, "search_scope": 2,
            "members": [{"team_level": 33, "viewer_id": 5, "user_name": "Bo", "type": 1, "avatar": {"id": 100101}}],
            "node_server": {"server_address": "127.0.0.1", "port": 8443}}})");
    EXPECT_EQ(41001, lobby.QuestId);
    EXPECT_EQ(900, lobby.QuestAcceptTime);
    EXPECT_EQ(100101, lobby.Members[0].Avatar->Id);
    EXPECT_EQ(8443, lobby.NodeServer->Port);

    apiMgr->AddCoopCheckResumePostParam({.lobbyId = 8, .doResume = 1});
    Exchange<CoopCheckResumeReceiveParam>("cooperation/check_resume", R"({"lobby_id": 8, "do_resume": 1})",
                                          R"({"node_server": {"server_address": "127.0.0.1", "port": 8443}})");
    apiMgr->AddConnectionCheckPostParam({.lobbyId = 8});
    Exchange<ConnectionCheckReceiveParam>("cooperation/connection_check", R"({"lobby_id": 8})", "{}");
}
