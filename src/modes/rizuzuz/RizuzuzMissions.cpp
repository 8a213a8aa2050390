/*
 * Works out how far the chosen event's missions have come and plays the login bonus when the event
 * is entered. Progress and bonus are read from the answer kept in TopReceiveParam, while the
 * emblem and unit checks search master tables. ExecLoginBonus shows the rewards and then hands
 * over to TellMissions, which brings back the notices that the answer's Apply held back. It reads
 * TopReceiveParam without asking for null, so an answer must have been kept before.
 */
#include "modes/rizuzuz/RizuzuzMissions.h"

#include "core/time/TimeUtil.h"
#include "data/master/MasterDataManager.h"
#include "data/master/emblem/MasterRizuzuzEmblemMission.h"
#include "data/master/rizuzuz/MasterRizuzuzStationaryMissionData.h"
#include "data/master/rizuzuz/MasterRizuzuzUnlockUnitCondition.h"
#include "modes/rizuzuz/RizuzuzRequests.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "outgame/event/EventDialogs.h"
#include "outgame/mission/MissionData.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "ui/screen/ViewManager.h"

// The highest ClearNum among missions with the same system_id counts, even if it belongs to
// another of them. With a condition_num of 10 and counts of 4 and 7 the result is 3; with a count
// of 12 it is -2. An unknown mission, or no answer yet, gives 0, just like a mission exactly
// fulfilled.
int RizuzuzUtility::CalcRizuzuzMissionProgress(int missionId)
{
    MasterRizuzuzStationaryMissionData& table = *MasterDataManager::Instance()->masterRizuzuzStationaryMissionData;
    auto target = table.Get(missionId);
    Shared<RizuzuzTopReceiveParam> top = SelectedEvent().TopReceiveParam;
    if (!target || !top)
        return 0;
    int best = 0;   // missions of one system count the same
    for (const Shared<UserMissionInfo>& info : top->Missions)
        if (auto mission = table.Get(info->MissionId); mission && mission->system_id == target->system_id)
            best = std::max(best, info->ClearNum);
    return target->condition_num - best;
}

bool RizuzuzUtility::IsExistRizuzuzEmblemMission(int eventId)
{
    for (auto mission : MasterDataManager::Instance()->masterRizuzuzEmblemMission->dictionary())
        if (mission->event_id == eventId &&
            TimeUtil::IsWithinTheTimeLimit(UserData::Instance()->NowUnixTime(), mission->start_time, mission->end_time))
            return true;
    return false;
}

Ref<const Master::RizuzuzUnlockUnitCondition> RizuzuzUtility::GetEventUnlockUnitConditionData(int eventId, int unitId)
{
    for (auto condition : MasterDataManager::Instance()->masterRizuzuzUnlockUnitCondition->dictionary())
        if (condition->unit_id == unitId && condition->event_id == eventId)
            return condition;
    return nullptr;
}

static void TellMissions(Action<> onEnd)
{
    RizuzuzTopReceiveParam& top = *RizuzuzUtility::SelectedEvent().TopReceiveParam;
    // The notification is taken out of the kept answer, so a second call adds no notice again.
    if (top.Notification)
        UserData::Instance()->RizuzuzMissionData->ForceAddMissionNoticeInfo(
            std::exchange(top.Notification, nullptr)->Mission);
    ViewManager::Instance()->OpenMissionNoticeWindow();
    onEnd();
}

void RizuzuzUtility::ExecLoginBonus(Action<> onEnd)
{
    Shared<RizuzuzLoginBonusData> bonus = SelectedEvent().TopReceiveParam->LoginBonus;
    // Emptying the kept rewards makes the bonus appear once: the next call finds none and goes
    // straight to the missions.
    List<InventoryInfo> rewards = bonus ? std::exchange(bonus->Rewards, {}) : List<InventoryInfo>();
    if (rewards.IsEmpty() || bonus->TodaysCount <= 0)
        return TellMissions(std::move(onEnd));
    Dialogs::OpenEventLoginBonusReward(bonus->TodaysCount, rewards,
                                       Bind(ViewManager::Instance(), [onEnd] { TellMissions(onEnd); }));
}
