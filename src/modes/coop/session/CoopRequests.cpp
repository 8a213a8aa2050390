/*
 * Binds the parameter structs to their names in JSON and puts some of the answers into
 * CoopTempData. The Apply methods get it through CreateInstance, so a request may be the first to
 * need it. The lobby's number kept here is what the resume requests send later.
 */
#include "modes/coop/session/CoopRequests.h"

#include "modes/coop/session/CoopTempData.h"
#include "network/Api.h"

// The names turn into snake case in JSON: lobbySearchCode is sent as lobby_search_code, and
// LobbyId is read from lobby_id.
FIELDS(GetCoopUserInfoReceiveParam, ClearedQuest, TicketInfo, ChallengeCount)
FIELDS(CreateLobbyPostParam, questId, levelLimit, searchScope, comment, lobbySearchCode)
FIELDS(CreateLobbyReceiveParam, LobbyId, CreateTime, AcceptQuestTime, NodeServer)
FIELDS(UpdateLobbyInfoPostParam, lobbyId, levelLimit, searchScope, lobbySearchCode, comment)
FIELDS(LobbyListPostParam, questId, lobbySearchCode)
FIELDS(LobbyListReceiveParam, LobbyList)
FIELDS(GetLobbyInfoPostParam, lobbyId, joinType)
FIELDS(GetLobbyInfoReceiveParam, LobbyInfo)
FIELDS(GetNodeInfoPostParam, lobbyId)
FIELDS(GetNodeInfoReceiveParam, NodeServer)
FIELDS(ConnectionCheckPostParam, lobbyId)
FIELDS(PrepareForJoinPostParam, lobbyId, type, expectedSearchScope, isSns)
FIELDS(LobbyChatPostParam, lobbyId, messageType, message)
FIELDS(LobbyChatListPostParam, lobbyId, direction, startMessageId, count)
FIELDS(LobbyChatListReceiveParam, Optional(LobbyChatDetail), Optional(Users))
FIELDS(CoopCheckResumePostParam, lobbyId, doResume)
FIELDS(CoopCheckResumeReceiveParam, NodeServer)

void GetCoopUserInfoReceiveParam::Apply() { CoopTempData::CreateInstance()->ClearedQuestIdList = ClearedQuest; }

void CreateLobbyReceiveParam::Apply()
{
    auto coop = CoopTempData::CreateInstance();
    coop->LobbyId = LobbyId;
    coop->CreateTime = CreateTime;
    coop->AcceptTime = AcceptQuestTime;
}

void LobbyListReceiveParam::Apply()
{
    auto coop = CoopTempData::CreateInstance();
    // A new list for each answer, so lobbies from an earlier search don't stay in it.
    coop->CoopLobbyList = MakeShared<CoopLobbyListData>();
    for (const ListedLobbyInfo& lobby : LobbyList)
        coop->CoopLobbyList->CoopLobbyList.Add(lobby);
}

// Each name stands for a pair of structs, as CreateLobby for CreateLobbyPostParam and
// CreateLobbyReceiveParam.
DEFINE_API(GetCoopUserInfo)
DEFINE_API(CreateLobby)
DEFINE_API(UpdateLobbyInfo)
DEFINE_API(LobbyList)
DEFINE_API(GetLobbyInfo)
DEFINE_API(GetNodeInfo)
DEFINE_API(ConnectionCheck)
DEFINE_API(PrepareForJoin)
DEFINE_API(LobbyChat)
DEFINE_API(LobbyChatList)
DEFINE_API(CoopCheckResume)
