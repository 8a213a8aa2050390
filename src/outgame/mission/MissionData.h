// The missions of one group as they stand for the player: the usual ones, those of the chosen story event, or those
// that earn emblems. The server says what is cleared, the master data what a mission is, and of both this makes what
// the mission screen lists and what the badges count.
#pragma once

#include "data/MissionDefine.h"
#include "data/UserRecords.h"
#include "player/Notification.h"

namespace Master {
struct MissionData;
}

// What lists show of a mission, from whichever table it comes
struct MasterMissionDataWrapper {
    int MissionId = 0;
    int DispGroup = 0, CategoryIcon = 0;
    std::string Description, DescriptionAfter;
    int MissionCondition = 0;   // an eMissionCondition
    int ConditionValue1 = 0, ConditionValue2 = 0, ConditionValue3 = 0;
    int ConditionNum = 0;
    int MissionRewardId = 0;
    int SystemId = 0;
    std::string StartDate = {}, EndDate = {};   // empty where it is open
    int EventId = 0;
};

// Asks the server to set up the next clear-rank mission: with the next look at the missions
struct MissionRequestFlag {
    void Fields(FieldList& list);

    int questClearRank = 0;
};

class MissionData {
public:
    enum class eMissionGroup : int { USUAL, RIZUZUZ, EMBLEM };
    using Missions = Dictionary<int, Shared<UserMissionInfo>>;   // the server's first, then those it didn't name

    explicit MissionData(eMissionGroup group) : missionGroup(group) {}

    // As an answer brings them. Whatever else the master data know stands open beside them.
    void CreateMissionDataList(const List<Shared<UserMissionInfo>>& infoList,
                               const List<Shared<UserSeasonPackInfo>>& seasonPackInfoList, int64_t dailyResetTime);
    void CheckChallengePeriodEnd();   // of event missions
    static bool IsChallengePeriodEnd(const MasterMissionDataWrapper& mission);
    void ClearMissionData();

    // One mission
    eMissionType GetMissionType(int missionId) const;   // Always for an unknown one
    MasterMissionDataWrapper CreateMasterDataWrapper(int missionId) const;   // all 0 for an unknown one
    int getMissionCondition(int missionId) const;
    Shared<UserMissionInfo> GetUserMissionInfo(int missionId) const;   // empty if he hasn't got it
    void SetUserMissionState(int missionId, eMissionStatusType status);
    List<InventoryInfo> GetRewardInfoIterator(int missionId) const;
    std::string GetMissionNoticeText(int missionId) const;   // why it can't be challenged now

    // What the mission screen lists of a kind: what can be received, and the next step of each chain. Also counts the
    // missions of the kind, and finds out which rewards would be too much stamina.
    List<Shared<UserMissionInfo>> CreateDisplayMissionDataList(eMissionType type);

    Missions* GetMissionInfo(eMissionType type);   // null for no type
    Shared<UserSeasonPackInfo> GetUserSeasonPackInfo(int missionId, int buyId) const;
    void SetUserSeasonPackReceived(int missionId, int buyId, int isReceived);
    void SetUserSeasonPackReceivedAll(int isReceived);

    // Counts for tabs and badges
    int GetMissionNum(eMissionType type, eMissionStatusType status) const;
    int GetMissionAcceptNum(eMissionType type) const { return GetMissionNum(type, eMissionStatusType::EnableReceive); }
    int GetSeasonPackAcceptNum() const;
    int GetMissionAchievementNum(eMissionType type) const;    // all of the kind, from the last list
    bool IsMissionDisableReceiveOnly(eMissionType type) const;   // there is something to receive, but not all at once
    int UpdateEnableReceiveMissionCount();
    void SetEnableReceiveMissionCount(int count) { EnableReceiveMissionCount = count; }
    int UpdateDailyChallengeCount();
    bool IsNoticeDailyChallenge(int missionId) const;
    int AchievementDailyNum = 0, AchievementStationaryNum = 0, AchievementSpecialNum = 0, AchievmentEmblemNum = 0;
    int NoClearDailyCount = 0, NoClearStationaryCount = 0, NoClearSpecialCount = 0, NoClearEmblemCount = 0;
    int EnableReceiveMissionCount = 0;   // also of season packs
    int DailyChallengeCount = 0;         // those of today that are still to be done

    // News that came along with an answer, in the order in which they are shown
    void AddMissionNoticeInfo(List<MissionNotice> missionNotice);
    void ForceAddMissionNoticeInfo(const List<MissionNotice>& notices) { MissionNoticeList.AddRange(notices); }
    void ForceRemoveMissionNoticeInfo(const List<MissionNotice>& notices);
    List<MissionNotice> MissionNoticeList;

    // The ones that the player has seen listed, remembered by the device
    void LoadMissionSaveData();
    void SaveMissionSaveData();
    void AddDailyMissionIdList(const List<int>& ids) { DailyMissionIdList.AddRange(ids); }
    void AddStationaryMissionIdList(const List<int>& ids) { StationaryMissionIdList.AddRange(ids); }
    void AddSpecialMissionIdList(const List<int>& ids) { SpecialMissionIdList.AddRange(ids); }
    void AddEmblemMissionIdList(const List<int>& ids) { EmblemMissionIdList.AddRange(ids); }
    void DeleteDaylyMissionIdListSaveData();
    bool HasNewDailyMission() const;
    bool HasNewStationaryMission() const { return false; }   // those are never announced
    List<int> DailyMissionIdList, StationaryMissionIdList, SpecialMissionIdList, EmblemMissionIdList;

    // To be sent with the next question for the missions, and forgotten when that was answered
    MissionRequestFlag GetMissionRequestFlag() const;
    void ResetMissionRequestFlag();
    Dictionary<int, std::string> missionRequestDateDic;   // by condition: when the server is to be asked

    Missions DailyMissionData, StationaryMissionData, SpecialMissionData, EmblemMissionData;
    Dictionary<int, Dictionary<int, Shared<UserSeasonPackInfo>>> SeasonPackData;   // by mission and purchase
    int64_t DailyResetTime = 0;

private:
    template <class Use>
    auto UseMaster(eMissionType type, Use use) const;   // with the table of a kind, if the group has one
    void EachMaster(eMissionType type, const std::function<void(const Master::MissionData&)>& visit) const;
    Ref<const Master::MissionData> FindMaster(eMissionType type, int missionId) const;
    Ref<const Master::MissionData> FindMaster(int missionId) const;   // of any type

    void AddUnknownToServer(eMissionType type);
    void checkClearRankNewMission();
    void correctRizuzuzBossKillNum();
    void updateNoClearMissionCount();
    void updateNoticeNewClearRankMission(int missionId, int count);
    void updateNoticeDailyChallengeCount(int missionId);

    using Chain = List<Ref<const Master::MissionData>>;   // missions of one display group, one after the other
    List<Shared<UserMissionInfo>> selectMission(const Chain& chain, eMissionType type);
    eMissionReceiveStatus getMissionReceiveStatus(const Master::MissionData& mission);
    List<InventoryInfo> getMissionRewardInfoIterator(int rewardId) const;

    eMissionGroup missionGroup;
    int RewardStamina = 0;   // of the rewards that one list has so far
    List<Shared<UserMissionInfo>> dailyUserMissionInfo;   // the last daily list
};
