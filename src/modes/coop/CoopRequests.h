// What players ask about co-op quests: at home the lobby that a link has named, and the end of an interrupted quest; in a
// lobby whether they are still in it.
#pragma once

#include "data/CoopRecords.h"

NAMED_ENUM(eCoopJoinType, INVALID_VALUE = -1, DEFAULT, CHAT, SNS)

struct GetLobbyInfoPostParam {
    void Fields(FieldList& list);

    int lobbyId;
    int joinType;   // an eCoopJoinType: how the player has heard of it
};

struct CoopCheckResumePostParam {
    void Fields(FieldList& list);

    int lobbyId;
    int doResume;   // 0: he doesn't come back
};

struct CoopCheckResumeReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    Shared<NodeSetInfo> NodeServer;
};

struct ConnectionCheckPostParam {
    void Fields(FieldList& list);

    int lobbyId;
};
struct ConnectionCheckReceiveParam : BaseReceiveParam {};
