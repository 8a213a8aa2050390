/*
 * Defines Fields for the records of lobbies, their chat and their settings, and turns a full
 * LobbyInfo into the shorter entry that a list of lobbies shows. The level limit, the node server
 * and the members' names are dropped on the way.
 */
#include "data/CoopRecords.h"

#include "data/UnitDataForView.h"
#include "data/UserRecords.h"

FIELDS(NodeSetInfo, ServerAddress, Port)
FIELDS(CoopMemberInfo, TeamLevel, ViewerId, UserName, Type, Avatar)
FIELDS(LobbyInfo, LobbyId, Optional(QuestId), LobbyComment, Optional(LevelLimit), HostName, CreateTime,
       Optional(QuestAcceptTime), Optional(Members), NodeServer, Optional(SearchScope))
FIELDS(ListedLobbyInfo, LobbyId, Optional(QuestId), LobbyComment, HostName, CreateTime, Optional(QuestAcceptTime),
       FavoriteUnits, ViewerIds, TeamLevels, Optional(SearchScope))
FIELDS(LobbyChatDetail, ViewerId, MessageId, MessageType, Message, CreateTime)
FIELDS(CooperationSetting, ChatNumPerTime, ChatPollingTime, SupportSkillGaugeTime, TicketUpperLimit,
       ChallengeCountLimit, Optional(ResumeTimeout))
FIELDS(CooperationQuestResume, LobbyId, QuestId)
FIELDS(CooperationData, MessageId, QuestId, Optional(LobbyId), LevelLimit, CreateTime, AcceptQuestTime, IsStandby)
FIELDS(CoopNotification, LobbyId, Name)
FIELDS(ChatMemberInfo, ViewerId, Name, Level, FavoriteUnit, Optional(Emblem))

CoopListedLobbyInfo::CoopListedLobbyInfo(const LobbyInfo& lobby)
{
    LobbyId = lobby.LobbyId;
    QuestId = lobby.QuestId;
    LobbyComment = lobby.LobbyComment;
    HostName = lobby.HostName;
    CreateTime = lobby.CreateTime;
    QuestAcceptTime = lobby.QuestAcceptTime;
    SearchScope = lobby.SearchScope;
    // The three lists run parallel: one index means the same member in each, so all must grow
    // together. A host of level 80 and a guest of level 75, in this order, give TeamLevels 80, 75.
    // The avatar's pointer is shared with the lobby's record.
    for (const CoopMemberInfo& member : lobby.Members) {
        FavoriteUnits.Add(member.Avatar);
        ViewerIds.Add(member.ViewerId);
        TeamLevels.Add(member.TeamLevel);
    }
}
