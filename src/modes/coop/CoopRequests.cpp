/*
 * Lists the fields that travel with the co-op requests and defines the three calls themselves.
 */
#include "modes/coop/CoopRequests.h"

#include "network/Api.h"

FIELDS(GetLobbyInfoPostParam, lobbyId, joinType)
FIELDS(CoopCheckResumePostParam, lobbyId, doResume)
FIELDS(CoopCheckResumeReceiveParam, NodeServer)
FIELDS(ConnectionCheckPostParam, lobbyId)

DEFINE_API(GetLobbyInfo)
DEFINE_API(CoopCheckResume)
DEFINE_API(ConnectionCheck)
