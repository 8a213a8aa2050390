// What the server tells of co-op quests before their battles. Times are in seconds.
#pragma once

#include "data/BaseReceiveParam.h"

struct EmblemData;
struct UnitDataForView;

// Who may find a lobby
NAMED_ENUM(eCoopLobbyScope, NONE, ALL, CLAN, PRIVATE, NOT_COLLECT)
NAMED_ENUM(eCoopChatMessageType, INVALID_VALUE = -1, MESSAGE, STAMP)

// Where the lobby's players meet
struct NodeSetInfo {
    void Fields(FieldList& list);

    std::string ServerAddress;
    int Port = 0;
};

struct CoopMemberInfo {
    void Fields(FieldList& list);

    int TeamLevel = 0;
    int ViewerId = 0;
    std::string UserName;
    int Type = 0;   // 1: the host, 2: a guest
    Shared<UnitDataForView> Avatar;
};

// The whole of one lobby
struct LobbyInfo {
    void Fields(FieldList& list);

    int LobbyId = 0;
    int QuestId = 0;
    std::string LobbyComment;
    int LevelLimit = 0;   // of the players who may join
    std::string HostName;
    int64_t CreateTime = 0;
    int64_t QuestAcceptTime = 1800;   // how long it stays open
    List<CoopMemberInfo> Members;
    Shared<NodeSetInfo> NodeServer;
    int SearchScope = 0;   // an eCoopLobbyScope
};

// One entry of a list of lobbies
struct ListedLobbyInfo {
    void Fields(FieldList& list);

    int LobbyId = 0;
    int QuestId = 0;
    std::string LobbyComment;
    std::string HostName;
    int64_t CreateTime = 0;
    int64_t QuestAcceptTime = 1800;
    List<Shared<UnitDataForView>> FavoriteUnits;   // of its members
    List<int> ViewerIds;
    List<int> TeamLevels;
    int SearchScope = 0;   // an eCoopLobbyScope
};

// What the list of lobbies shows, of either record
struct CoopListedLobbyInfo : ListedLobbyInfo {
    CoopListedLobbyInfo(const ListedLobbyInfo& lobby) : ListedLobbyInfo(lobby) {}
    CoopListedLobbyInfo(const LobbyInfo& lobby);
};
struct CoopLobbyListData {
    List<CoopListedLobbyInfo> CoopLobbyList;
};

struct LobbyChatDetail {
    void Fields(FieldList& list);

    int ViewerId = 0;
    int MessageId = 0;
    eCoopChatMessageType MessageType = eCoopChatMessageType::INVALID_VALUE;
    std::string Message;   // or the number of a stamp
    int64_t CreateTime = 0;
};

// What the host of a lobby has set
struct LobbySetting {
    std::string comment;
    std::string searchCode;
    int limitLv = 0;
    eCoopLobbyScope scope{};
};

struct CooperationSetting {
    void Fields(FieldList& list);

    int ChatNumPerTime = 0;
    int ChatPollingTime = 0;
    int SupportSkillGaugeTime = 0;
    int TicketUpperLimit = 0;
    int ChallengeCountLimit = 0;
    int ResumeTimeout = 0;   // to get back into the lobby
};

// A quest that was interrupted
struct CooperationQuestResume {
    void Fields(FieldList& list);

    int LobbyId = 0;
    int QuestId = 0;
};

// Somebody in the clan's chat looks for players.
struct CooperationData {
    void Fields(FieldList& list);

    int MessageId = 0;
    int QuestId = 0;
    int LobbyId = 0;
    int LevelLimit = 0;
    int64_t CreateTime = 0;
    int AcceptQuestTime = 0;
    bool IsStandby = false;   // still does
};

// An invitation that comes with any answer
struct CoopNotification {
    void Fields(FieldList& list);

    int LobbyId = 0;
    std::string Name;
};

// Who has written in a chat
struct ChatMemberInfo {
    void Fields(FieldList& list);

    int ViewerId = 0;
    std::string Name;
    int Level = 0;
    Shared<UnitDataForView> FavoriteUnit;
    Shared<EmblemData> Emblem;
};

struct CoopCourse {
    int SortOrder = 0;
    int QuestId = 0;
    std::string Name;
    int StandardLevel = 0;
    int NeedTicket = 0;
};
