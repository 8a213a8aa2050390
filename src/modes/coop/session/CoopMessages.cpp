/*
 * Lists, record by record, which members SocketMessage::Read fills: it makes a record with the
 * header's default values and then lets the content read itself into it. Optional marks the
 * members a message may come without.
 */
#include "modes/coop/session/CoopMessages.h"

// A member that is added to a struct in the header has to be listed here as well, or it keeps its
// default. CoopWaveInvokeSkillReceiveParam needs no list, being another name for
// CoopSkillRecordInfo.
FIELDS(CoopAvatarUserInfo, ViewerId, TeamLevel, FavoriteUnit, UserName, Type)
FIELDS(CoopAvatarUnitInfo, UnitId, UnitLevel, Power, UnitRarity, PromotionLevel, Optional(SkinData))
FIELDS(CoopAvatarInfo, ViewerId, Party)

FIELDS(CoopSpeedSettingReceiveParam, SpeedFlag)
FIELDS(CoopLobbyJoinReceiveParam, CreateTime, QuestAcceptTime, LobbySearchCode, Party, SpeedFlag, AllParty)
FIELDS(CoopLobbyLeaveReceiveParam, Optional(WebProcessFlag), Optional(Party))
FIELDS(CoopLobbyAdminNotifyReceiveParam, AdminViewerId)
FIELDS(CoopLobbyPreparedUsersNotifyReceiveParam, PreparedViewerIdList)
FIELDS(CoopLobbyFiniteStateNotifyReceiveParam, LobbyFiniteState)
FIELDS(CoopLobbyGetReconnectInfoReceiveParam, Party, AllParty, PreparedViewerIdList)
FIELDS(CoopLobbyConnectNotifyReceiveParam, Optional(IsInSkillSync), Optional(UnitId), Optional(UnitOwnerId))
FIELDS(CoopQuestMulticastPartyReceiveParam, AllParty)
FIELDS(CoopQuestEditBattleOrderReceiveParam, Order)

FIELDS(CoopWaveAllReadyReceiveParam, LobbyId, ReadyState, AdminViewerId)
FIELDS(CoopQuestWaveNoticeDeadReceiveParam, FrameCount)
FIELDS(CoopWaveNoticeSkillReceiveParam, UnitId, UnitOwnerId)
FIELDS(CoopResumeNoticeReceiveParam, CreateTime, QuestAcceptTime, ResumeFrame, AdminViewerId, Party, SkillHistoryRecord,
       SpeedFlag)
FIELDS(CoopResumeAcceptReceiveParam, ResumeViewerId, HostViewerId)

FIELDS(CoopPartyChatMessageReceiveParam, MessageId, CreateTime)
