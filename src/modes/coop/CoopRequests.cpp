#include "modes/coop/CoopRequests.h"

#include "network/Api.h"

FIELDS(GetLobbyInfoPostParam, lobbyId, joinType)
FIELDS(CoopCheckResumePostParam, lobbyId, doResume)
FIELDS(CoopCheckResumeReceiveParam, NodeServer)

DEFINE_API(GetLobbyInfo)
DEFINE_API(CoopCheckResume)
