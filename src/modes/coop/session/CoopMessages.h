// What the real-time session tells, message by message. A callback that wants more than its sender reads the record:
//
//     auto allReady = message.Read<CoopWaveAllReadyReceiveParam>();
#pragma once

#include "data/CoopBattleRecords.h"
#include "engine/net/MessagePack.h"

// A member as the session knows him, and what he brings
struct CoopAvatarUserInfo {
    void Fields(FieldList& list);

    int ViewerId = 0;
    int TeamLevel = 0;
    Shared<NodeFavoriteUnitInfo> FavoriteUnit;   // may be empty
    std::string UserName;
    int Type = 0;   // an eCoopUserType
};
struct CoopAvatarUnitInfo {
    void Fields(FieldList& list);

    int UnitId = 0;
    int UnitLevel = 0;
    int Power = 0;
    int UnitRarity = 0;
    int PromotionLevel = 0;
    NodeSkinData SkinData;
};
struct CoopAvatarInfo {
    void Fields(FieldList& list);

    int ViewerId = 0;
    List<CoopAvatarUnitInfo> Party;
};

// The lobby
struct CoopSpeedSettingReceiveParam {
    void Fields(FieldList& list);

    int SpeedFlag = 0;   // above 0: fast, as everywhere below
};
struct CoopLobbyJoinReceiveParam {
    void Fields(FieldList& list);

    int64_t CreateTime = 0;
    int QuestAcceptTime = 0;
    std::string LobbySearchCode;
    List<CoopAvatarUserInfo> Party;
    int SpeedFlag = 0;
    List<CoopAvatarInfo> AllParty;
};
struct CoopLobbyLeaveReceiveParam {
    void Fields(FieldList& list);

    int WebProcessFlag = 0;
    List<CoopAvatarUserInfo> Party;
};
struct CoopLobbyAdminNotifyReceiveParam {
    void Fields(FieldList& list);

    int AdminViewerId = 0;
};
struct CoopLobbyPreparedUsersNotifyReceiveParam {
    void Fields(FieldList& list);

    List<int> PreparedViewerIdList;
};
struct CoopLobbyFiniteStateNotifyReceiveParam {
    void Fields(FieldList& list);

    int LobbyFiniteState = 0;   // an eCoopLobbyFiniteState
};
struct CoopLobbyGetReconnectInfoReceiveParam {
    void Fields(FieldList& list);

    List<CoopAvatarUserInfo> Party;
    List<CoopAvatarInfo> AllParty;
    List<int> PreparedViewerIdList;
};
struct CoopLobbyConnectNotifyReceiveParam {
    void Fields(FieldList& list);

    int IsInSkillSync = 0;   // above 0: a frame for this unit's union burst is being agreed on
    int UnitId = 0;
    int UnitOwnerId = 0;
};
struct CoopQuestMulticastPartyReceiveParam {
    void Fields(FieldList& list);

    List<CoopAvatarInfo> AllParty;
};
struct CoopQuestEditBattleOrderReceiveParam {
    void Fields(FieldList& list);

    List<int> Order;
};

// The quest and its waves. Frames are those of the battle.
struct CoopWaveAllReadyReceiveParam {
    void Fields(FieldList& list);

    int LobbyId = 0;
    int ReadyState = 0;   // an eCoopWaveReadyState
    int AdminViewerId = 0;
};
struct CoopQuestWaveNoticeDeadReceiveParam {
    void Fields(FieldList& list);

    int FrameCount = 0;
};
struct CoopWaveNoticeSkillReceiveParam {
    void Fields(FieldList& list);

    int UnitId = 0;
    int UnitOwnerId = 0;
};
using CoopWaveInvokeSkillReceiveParam = CoopSkillRecordInfo;

struct CoopResumeNoticeReceiveParam {
    void Fields(FieldList& list);

    int64_t CreateTime = 0;
    int QuestAcceptTime = 0;
    int ResumeFrame = 0;
    int AdminViewerId = 0;
    List<CoopAvatarUserInfo> Party;
    List<CoopSkillRecordInfo> SkillHistoryRecord;
    int SpeedFlag = 0;
};
struct CoopResumeAcceptReceiveParam {
    void Fields(FieldList& list);

    int ResumeViewerId = 0;
    int HostViewerId = 0;
};

// The chat: a stamp
struct CoopPartyChatMessageReceiveParam {
    void Fields(FieldList& list);

    int MessageId = 0;   // the stamp's
    int64_t CreateTime = 0;
};

// A message as it has come. It lasts as long as the callback that gets it.
class SocketMessage {
public:
    explicit SocketMessage(Packed content) : content(content) {}

    template <class Record>
    Record Read() const
    {
        Record record;
        content.Read(record);
        return record;
    }
    Packed operator[](const char* key) const { return content[key]; }

private:
    Packed content;
};
