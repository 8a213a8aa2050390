// All that co-op quests carry from screen to screen, and from one message to the next: the quest, the lobby and who is
// in it, whose turn it is, what everybody brings. Who enters co-op begins a new one:
//
//     CoopTempData::DeleteInstance();
//     CoopTempData::CreateInstance()->QuestId = questId;
#pragma once

#include "core/Singleton.h"
#include "data/CoopBattleRecords.h"
#include "data/InventoryInfo.h"
#include "modes/coop/session/CoopDefine.h"

class ProfileDataForView;
struct CoopResumeNoticeReceiveParam;
struct CoopResumeReceiveParam;
struct CoopStartReceiveParam;
struct UnitParameter;

// The battle of the quest, the same for everybody
struct CoopBattle {
    void ParseCoopQuestStartTask(const CoopStartReceiveParam& quest);
    void ParseWaveFinishTask(const List<CoopWaveInfo>& waves, const List<CoopMemberBattleStatus>& members);
    void ParseQuestResumeTask(const CoopResumeReceiveParam& quest);

    List<CoopWaveInfo> WaveInfo;
    Dictionary<int, List<Shared<UnitParameter>>> UserUnit;   // by the player's viewer id
    List<Shared<UnitParameter>> VsUserUnit;
    int Seed = -1;
    int BeforePlayingViewerId = -1;
    int PlayingViewerId = -1;   // whose turn it is
};

struct CoopChatData {
    eCoopChatMessageType Type = eCoopChatMessageType::INVALID_VALUE;
    int MessageId = 0;
    int ViewerId = 0;
    NodeFavoriteUnitInfo FavoriteUnit;
    std::string UserName;
    int64_t CreateTime = 0;
    std::string Comment;
    int StampId = CoopDefine::INVALID_STAMP_ID;
};

class CoopTempData final : public Singleton<CoopTempData> {
public:
    CoopTempData();
    ~CoopTempData();

    // The quest, and what the player has for it
    int QuestId = CoopDefine::COOP_QUEST_ID_INIT_VAL;
    List<int> ClearedQuestIdList;
    int TicketNum = 0;
    int ChallengeNum = 0;

    // The lobby
    int LobbyId = -1;
    std::string LobbySearchCode;
    int64_t CreateTime = -1;
    int64_t AcceptTime = -1;   // how long it stays open
    eCoopLobbyState LobbyState{};
    eCoopLobbyScope LobbyScope{};
    Shared<LobbySetting> HostLobbySetting;      // empty until the host has set it
    Shared<CoopLobbyListData> CoopLobbyList;    // the last one that the search has got
    List<CoopChatData> CoopChatLogList;
    int64_t BaseTimeForChat = -1;               // messages tell their age by it
    Dictionary<int, Shared<ProfileDataForView>> OtherUserDataDic;   // those that were fetched, by viewer id

    // Who is in it
    List<PartyUserInfo> PartyUserList;
    eCoopUserType UserType{};   // the player's own
    bool IsLeft = false;        // the player himself is out
    bool IsMemberChange = false;        // somebody has left, and nobody has told the player yet
    bool IsOrderBattleChange = false;   // the battle order is a chosen one
    int AdminViewerId = CoopDefine::INVALID_ADMIN_ID;   // who reports for all
    int BeforeAdminViewerId = CoopDefine::INVALID_ADMIN_ID;
    List<int> BattleOrderViewerIdList;
    Dictionary<int, Dictionary<int, UserCoopUnitParam>> CoopUnitDic;   // by viewer id, then by the unit's id

    // The battle
    Shared<::CoopBattle> CoopBattle;
    Dictionary<int, CoopWaveStatus> CoopWaveStatusDic;   // by wave, from 0
    bool IsAuto = false;
    bool IsSpeedUp = true;
    bool IsWinQuestBattle = false;
    bool IsAllBattleFinished = false;
    bool IsReceivedWaveAllReady = false;   // the quest has begun for everybody
    int CurrentWaveNum = 0;
    bool IsTurnLost = false;   // whose it is has left: the server may have passed it on
    List<InventoryInfo> RewardInfoList;   // of the last quest

    // The way back into a battle
    int ResumeFrame = CoopDefine::INVALID_RESUME_FRAME;
    PartyUserInfo ResumeUserInfo;   // who comes back; only his viewer id
    float ResumeStartTime = 0;
    float LastResumeTime = 0;
    int AcceptResumeWave = 0;
    List<CoopSkillRecordInfo> CoopSkillHistoryRecordList;
    bool IsSkillSyncing = false;   // he has answered for one more, and will hear when it begins
    bool IsInResume = false;
    bool IsResumeFailed = false;
    bool IsResumeOnResult = false;
    bool IsInternalPause = false;
    float ResumeElapsedTime() const;

    // Questions about the members
    bool IsHost() const { return UserType == eCoopUserType::HOST; }
    PartyUserInfo GetPartyUserInfo(int viewerId) const;   // of nobody: not initialized
    PartyUserInfo GetHostUserInfo() const;
    bool IsReadied(int viewerId) const;
    bool IsAllPlayerReadied(int ignoreViewerId) const;
    bool IsDead(const PartyUserInfo& member) const;
    bool IsAllOthersDead(int viewerId) const;
    bool IsAllUnitDied(int viewerId) const;
    List<int> GetBattleOrderIndex() const;   // the members' positions

    void ResetQuestData(bool isKeepQuestId);   // co-op is left
    void CreateCoopUnitData();                 // the player's own party
    void InitQuestData(bool isResume);
    void InitBattleOrder(bool isResume);
    void UpdateBattleOrderByServerData(const List<int>& party, bool isResetMainPlayer, bool isOnlineOnly);
    void ResetMainPlayer();   // the first one has the turn
    void RemoveBattleOrder(int viewerId) { BattleOrderViewerIdList.Remove(viewerId); }

    void SetUserOnlineState(int viewerId, eCoopUserOnlineState state);
    void UpdateDisconnectInfo(int viewerId) { SetUserOnlineState(viewerId, eCoopUserOnlineState::DISCONNECTED); }
    void ResetAllUserOnlineState();
    void ResetUserUnitInfo() { CoopUnitDic.Clear(); }
    void UpdateUserUnitInfo(int viewerId, const Dictionary<int, UserCoopUnitParam>& units);

    void UpdatePartyMemberLastBeated(int viewerId);
    void UpdateCoopWaveLastBeated(int index);
    void UpdateAliveness();

    // Support gauges, in charges; the server counts hundredths.
    Dictionary<int, float> CreateSupportGaugeFloatValueDictionary();
    List<SupportSkillGaugeInfo> CreateSupportGaugeInfoList() const;
    void CreateSupportGaugeDictionary();
    void UpdateSupportGauge(int viewerId, int value);
    void UpdateSupportGaugeValueDictionary(const Dictionary<int, float>& values);

    void UpdateBaseTimeForChat();
    void SetResumeUserData(int viewerId) { ResumeUserInfo.ViewerId = viewerId; }
    void SetResumeData(const CoopResumeNoticeReceiveParam& notice);
    void ClearResumeData();

private:
    void createEnemyData(int questId);
    void makeBattleOrderList(bool isResume);

    Dictionary<int, int> coopSupportGaugeValueDictionary;
};
