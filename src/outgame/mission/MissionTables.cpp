// How the missions are put together from what the server says and what the master data know.
#include "data/eSystemId.h"
#include "data/master/mission/MissionData.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "outgame/emblem/SortDefine.h"
#include "outgame/mission/MissionData.h"
#include "outgame/mission/MissionUtility.h"
#include "outgame/mission/eMissionCondition.h"
#include "outgame/party/UnitParty.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/TutorialState.h"
#include "ui/header/FooterController.h"

// UserMissionInfo keeps MissionStatus as a plain int, so the enum values compared against it are
// cast once here.
static constexpr int OPEN = static_cast<int>(eMissionStatusType::NoClear);
static constexpr int DONE = static_cast<int>(eMissionStatusType::EnableReceive);
static constexpr int RECEIVED = static_cast<int>(eMissionStatusType::AlreadyReceive);

void MissionData::CreateMissionDataList(const List<Shared<UserMissionInfo>>& infoList,
                                        const List<Shared<UserSeasonPackInfo>>& seasonPackInfoList,
                                        int64_t dailyResetTime)
{
    // The tables are emptied before the new answer is read, so a mission that the server no longer
    // sends doesn't survive from the answer before.
    for (Missions* missions : {&DailyMissionData, &StationaryMissionData, &SpecialMissionData, &EmblemMissionData})
        missions->Clear();
    SeasonPackData.Clear();
    // A date kept from an earlier answer would ask for a step that may exist by now;
    // checkClearRankNewMission decides it afresh below.
    missionRequestDateDic.Clear();
    DailyResetTime = dailyResetTime;

    EnableReceiveMissionCount = 0;
    for (const Shared<UserSeasonPackInfo>& pack : seasonPackInfoList) {
        // Packs are filed by mission id and then by BuyId, so two purchases of the same pack stay
        // side by side. The outer entry has to exist before the line below indexes it.
        if (!SeasonPackData.ContainsKey(pack->MissionId))
            SeasonPackData.Add(pack->MissionId, {});
        SeasonPackData[pack->MissionId].Set(pack->BuyId, pack);
        // A pack has no mission status; one that isn't received yet adds 1 to the same count that
        // finished missions add to.
        EnableReceiveMissionCount += pack->Received == 0;
    }
    List<int> achieved;
    for (const Shared<UserMissionInfo>& info : infoList) {
        GetMissionInfo(GetMissionType(info->MissionId))->Set(info->MissionId, info);
        EnableReceiveMissionCount += info->MissionStatus == DONE;
        // Finished missions go to the save data whether or not their reward was fetched, while the
        // count above takes just those that still wait.
        if (info->MissionStatus == DONE || info->MissionStatus == RECEIVED)
            achieved.Add(info->MissionId);
    }
    // Has to follow the server's rows, because a master mission is added just where its id is
    // still free. The steps below read these added rows too.
    for (eMissionType type : {eMissionType::Daily, eMissionType::Always, eMissionType::Special, eMissionType::Emblem})
        AddUnknownToServer(type);

    // The order matters: the chain check needs the rows marked NotExist, and the counts come last,
    // after CheckChallengePeriodEnd has taken ended missions out of the open ones.
    checkClearRankNewMission();
    correctRizuzuzBossKillNum();
    CheckChallengePeriodEnd();
    UpdateDailyChallengeCount();
    updateNoClearMissionCount();
    SaveDataManager::Instance()->SetAchievementSaveData(achieved);
    if (auto footer = FooterController::Instance())
        footer->UpdateFooterNoticeIconAll();
}

// Some missions count what the player has, not what he does from now on.
static int ProgressSoFar(const Master::MissionData& mission)
{
    using enum MissionDefine::UnitParameterType;
    // The result becomes ClearNum of a row that the server didn't send. A condition not listed
    // here starts at 0, since the client has nothing to derive it from.
    switch (static_cast<eMissionCondition>(mission.mission_condition)) {
    case eMissionCondition::UNIT_GET_TOTAL:
        return UserData::Instance()->UnitParameterDictionary.Count();
    case eMissionCondition::UNIT_RANK_TOTAL:
        return UnitUtility::GetTargetConditionUnitCount(PROMOTION, mission.condition_value_1, mission.condition_num);
    case eMissionCondition::STAR_UNIT_GET_TOTAL:
        return UnitUtility::GetTargetConditionUnitCount(RARITY, mission.condition_value_1, mission.condition_num);
    case eMissionCondition::TEAM_LV:
        return UserData::Instance()->UserInfo->TeamLevel;
    default:
        return 0;
    }
}

void MissionData::AddUnknownToServer(eMissionType type)
{
    Missions& missions = *GetMissionInfo(type);
    EachMaster(type, [&](const Master::MissionData& mission) {
        // A row from the server wins; the master data just fill the gaps.
        if (missions.ContainsKey(mission.MissionId()))
            return;
        auto info = MakeShared<UserMissionInfo>();
        info->MissionId = mission.MissionId();
        info->DispOrder = mission.disp_group;
        info->MissionStatus = OPEN;
        // Marks the row as made up on this device. checkClearRankNewMission looks for this mark,
        // and updateNoticeNewClearRankMission takes it off once news of the mission arrives.
        info->NotExist = true;
        // For daily and special missions ClearNum isn't set here, as what the player already owns
        // doesn't count for them.
        if (type == eMissionType::Always || type == eMissionType::Emblem)
            info->ClearNum = ProgressSoFar(mission);
        if (type == eMissionType::Emblem)
            info->SortFilterType = static_cast<int>(MissionUtility::ConversionSortType(mission.system_id));
        missions.Add(info->MissionId, info);
    });
}

// All missions that count the defeats of one boss show the best progress among them.
void MissionData::correctRizuzuzBossKillNum()
{
    // Works in two passes, since a later row may hold the higher number. With 10 of 10 and 7 of 50
    // for the same boss, the first pass finds 10, and the second writes 10 to both. Had the best
    // been 60, the rows would show 10 and 50, because each is capped at its own ConditionNum.
    Dictionary<int, int> mostByBoss;
    // Runs the given step on the stationary missions with this boss condition, so both passes pick
    // the same rows.
    auto each = [&](auto use) {
        for (auto& [missionId, info] : StationaryMissionData) {
            MasterMissionDataWrapper mission = CreateMasterDataWrapper(missionId);
            if (mission.MissionCondition == static_cast<int>(eMissionCondition::RIZUZUZ_COMMON_BOSS_KILL_NUM))
                use(*info, mission);
        }
    };
    each([&](UserMissionInfo& info, const MasterMissionDataWrapper& mission) {
        // ConditionValue1 tells the bosses apart; a boss met for the first time starts from 0.
        mostByBoss.Set(mission.ConditionValue1, std::max(mostByBoss.Get(mission.ConditionValue1, 0), info.ClearNum));
    });
    each([&](UserMissionInfo& info, const MasterMissionDataWrapper& mission) {
        info.ClearNum = std::min(mostByBoss[mission.ConditionValue1], mission.ConditionNum);
    });
}

bool MissionData::IsChallengePeriodEnd(const MasterMissionDataWrapper& mission)
{
    // A mission belongs to an event either by its condition or by its system id. For others the
    // result is false, whatever the period is.
    bool isOfEvent = mission.MissionCondition == static_cast<int>(eMissionCondition::RIZUZUZ_ALL_MISSION_CLEAR) ||
                     RizuzuzUtility::IsEventSystemId(static_cast<eSystemId>(mission.SystemId));
    int eventId = TempData::Instance()->RizuzuzTemp.SelectedEventId;
    // Any period but OPEN counts as ended, and it is the period of the event selected at the
    // moment, not of one named by the mission.
    return isOfEvent && RizuzuzUtility::CalcEventPeriod(eventId) != eEventPeriod::OPEN;
}

void MissionData::CheckChallengePeriodEnd()
{
    // Just open missions change. A finished one keeps its status, so its reward can still be
    // received after the period.
    for (Missions* missions : {&DailyMissionData, &StationaryMissionData, &SpecialMissionData, &EmblemMissionData})
        for (auto& [missionId, info] : *missions)
            if (info->MissionStatus == OPEN && IsChallengePeriodEnd(CreateMasterDataWrapper(missionId)))
                info->MissionStatus = static_cast<int>(eMissionStatusType::ChallengePeriodEnd);
}

static constexpr int CLEAR_RANK = static_cast<int>(eMissionCondition::CLEAR_RANK_TOTAL);

// The server sets up the steps of this chain only when it is asked, once their time has come.
void MissionData::checkClearRankNewMission()
{
    // During the start tutorial no date is noted, so GetMissionRequestFlag stays false.
    if (TutorialState::IsStartTutorial())
        return;
    bool isStepDone = false;
    // Walks past the finished steps to the first unfinished one, which alone decides, and relies
    // on the table yielding the steps in the order of the chain.
    for (auto& [missionId, info] : StationaryMissionData) {
        MasterMissionDataWrapper mission = CreateMasterDataWrapper(missionId);
        if (mission.MissionCondition != CLEAR_RANK)
            continue;
        if (info->MissionStatus == DONE || info->MissionStatus == RECEIVED) {
            isStepDone = true;
            continue;
        }
        // The server is asked just when a step before this one is finished and this one is still a
        // local row. If the server already knows it, there is nothing to request.
        if (isStepDone && info->NotExist && !missionRequestDateDic.ContainsKey(CLEAR_RANK))
            missionRequestDateDic.Add(CLEAR_RANK, mission.StartDate);
        // Ends the walk at the first unfinished step, whether or not a date was noted; later steps
        // have to wait for it.
        return;
    }
}

static bool HasTimeCome(const std::string& startDate)
{
    // The start moment itself already counts as come.
    return UserData::Instance()->NowUnixTime() >= TimeUtil::ToUnixTime(startDate);
}

MissionRequestFlag MissionData::GetMissionRequestFlag() const
{
    // TryGet gives null when no step is waiting, and the flag is then false, as it is while the
    // date lies ahead.
    const std::string* startDate = missionRequestDateDic.TryGet(CLEAR_RANK);
    return {startDate && HasTimeCome(*startDate)};
}

void MissionData::ResetMissionRequestFlag()
{
    const std::string* startDate = missionRequestDateDic.TryGet(CLEAR_RANK);
    // A date still ahead is kept, so that the request can be made later; just one that was due is
    // dropped.
    if (startDate && HasTimeCome(*startDate))
        missionRequestDateDic.Remove(CLEAR_RANK);
}

void MissionData::updateNoticeNewClearRankMission(int missionId, int count)
{
    Shared<UserMissionInfo> info = GetUserMissionInfo(missionId);
    // Ignores unknown ids, rows that the server already had, and missions of other conditions.
    if (!info || !info->NotExist || getMissionCondition(missionId) != CLEAR_RANK)
        return;
    // The step now exists on the server: it takes over the reported count, and the noted date
    // goes, so it isn't requested again.
    info->NotExist = false;
    info->ClearNum = count;
    missionRequestDateDic.Remove(CLEAR_RANK);
}
