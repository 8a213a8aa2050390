// The missions of one group as they stand for the player: the usual ones, those of the chosen story event, or those that
// earn emblems. The server says what is cleared, the master data what a mission is.
#pragma once

#include "data/player/UserRecords.h"
#include "outgame/mission/MissionDefine.h"

namespace Master {
struct MissionData;
}

// Progress that comes along with an answer
struct MissionNotice {
    void Fields(FieldList& list);

    int MissionId = 0;
    int Count = 0;
    int MaxTimes = 0;   // at which it is cleared
};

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
    std::string StartDate, EndDate;   // empty where it is open
    int EventId = 0;
};

class MissionData {
public:
    enum class eMissionGroup : int { USUAL, RIZUZUZ, EMBLEM };
    using Missions = Dictionary<int, Shared<UserMissionInfo>>;   // the server's first, then those it didn't name

    explicit MissionData(eMissionGroup group) : missionGroup(group) {}

    eMissionType GetMissionType(int missionId) const;   // Always for an unknown one
    MasterMissionDataWrapper CreateMasterDataWrapper(int missionId) const;   // all 0 for an unknown one
    int getMissionCondition(int missionId) const;

    Shared<UserMissionInfo> GetUserMissionInfo(int missionId) const;   // empty if he hasn't got it
    void SetUserMissionState(int missionId, eMissionStatusType status);
    Missions* GetMissionInfo(eMissionType type);   // null for no type
    Shared<UserSeasonPackInfo> GetUserSeasonPackInfo(int missionId, int buyId) const;
    void SetUserSeasonPackReceived(int missionId, int buyId, int isReceived);
    void SetUserSeasonPackReceivedAll(int isReceived);
    void ClearMissionData();

    Missions DailyMissionData, StationaryMissionData, SpecialMissionData, EmblemMissionData;
    Dictionary<int, Dictionary<int, Shared<UserSeasonPackInfo>>> SeasonPackData;   // by mission and purchase
    List<MissionNotice> MissionNoticeList;                                         // to be shown
    List<int> DailyMissionIdList, StationaryMissionIdList, SpecialMissionIdList, EmblemMissionIdList;   // seen
    Dictionary<int, std::string> missionRequestDateDic;   // by condition
    int64_t DailyResetTime = 0;

    // For tabs and badges
    int AchievementDailyNum = 0, AchievementStationaryNum = 0, AchievementSpecialNum = 0, AchievmentEmblemNum = 0;
    int NoClearDailyCount = 0, NoClearStationaryCount = 0, NoClearSpecialCount = 0, NoClearEmblemCount = 0;
    int EnableReceiveMissionCount = 0;
    int DailyChallengeCount = 0;

private:
    Ref<const Master::MissionData> FindMaster(eMissionType type, int missionId) const;
    Ref<const Master::MissionData> FindMaster(int missionId) const;   // of any type

    eMissionGroup missionGroup;
};
