// What players ask about co-op quests outside of the real-time session: which lobbies there are, one of their own, its
// chat, and the way in.
#pragma once

#include "data/InventoryInfo.h"
#include "modes/coop/session/CoopDefine.h"

struct GetCoopUserInfoPostParam {};
struct GetCoopUserInfoReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<int> ClearedQuest;
    Shared<InventoryInfo> TicketInfo;
    int ChallengeCount = 0;
};

struct CreateLobbyPostParam {
    void Fields(FieldList& list);

    int questId;
    int levelLimit;    // 0: none
    int searchScope;   // an eCoopLobbyScope
    std::string comment;
    std::string lobbySearchCode;
};
struct CreateLobbyReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    int LobbyId = 0;
    int64_t CreateTime = 0;
    int64_t AcceptQuestTime = 0;
    Shared<NodeSetInfo> NodeServer;
};

struct UpdateLobbyInfoPostParam {
    void Fields(FieldList& list);

    int lobbyId;
    int levelLimit;
    int searchScope;
    std::string lobbySearchCode;
    std::string comment;
};
struct UpdateLobbyInfoReceiveParam : BaseReceiveParam {};

struct LobbyListPostParam {
    void Fields(FieldList& list);

    int questId;
    std::string lobbySearchCode;   // empty: all that everybody may see
};
struct LobbyListReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<ListedLobbyInfo> LobbyList;
};

struct GetLobbyInfoPostParam {
    void Fields(FieldList& list);

    int lobbyId;
    int joinType;   // an eCoopJoinType: how the player has heard of it
};
struct GetLobbyInfoReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    Shared<::LobbyInfo> LobbyInfo;
};

struct GetNodeInfoPostParam {
    void Fields(FieldList& list);

    int lobbyId;
};
struct GetNodeInfoReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    Shared<NodeSetInfo> NodeServer;
};

struct ConnectionCheckPostParam {
    void Fields(FieldList& list);

    int lobbyId;
};
struct ConnectionCheckReceiveParam : BaseReceiveParam {};

struct PrepareForJoinPostParam {
    void Fields(FieldList& list);

    int lobbyId;
    int type;                  // an eCoopUserType
    int expectedSearchScope;   // an eCoopLobbyScope
    int isSns;                 // 1: a link has led here
};
struct PrepareForJoinReceiveParam : BaseReceiveParam {};

struct LobbyChatPostParam {
    void Fields(FieldList& list);

    int lobbyId;
    int messageType;       // an eCoopChatMessageType
    std::string message;   // or the number of a stamp
};
struct LobbyChatReceiveParam : BaseReceiveParam {};

struct LobbyChatListPostParam {
    void Fields(FieldList& list);

    static constexpr int UP = 1, DOWN = 2;   // older ones, newer ones

    int lobbyId;
    int direction;
    int startMessageId;   // 0: the newest page
    int count;
};
struct LobbyChatListReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);

    List<::LobbyChatDetail> LobbyChatDetail;
    List<ChatMemberInfo> Users;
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
