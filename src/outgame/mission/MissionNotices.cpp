// News of missions that come along with answers, and what the device remembers of them.
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/mission/MasterDailyMissionData.h"
#include "outgame/mission/AchievementImpl.h"
#include "outgame/mission/MissionData.h"
#include "outgame/mission/eMissionCondition.h"
#include "player/SaveDataManager.h"
#include "rules/TutorialState.h"
#include "ui/header/FooterController.h"
#include "ui/screen/ViewManager.h"

// Queues each notice for the window, but only complete ones count as missions to be received. The
// list is taken by value because it is sorted here.
void MissionData::AddMissionNoticeInfo(List<MissionNotice> missionNotice)
{
    if (missionNotice.IsEmpty())
        return;
    // Only the new notices are sorted; those already queued keep their place before them.
    missionNotice.Sort([](const MissionNotice& a, const MissionNotice& b) { return a.MissionId < b.MissionId; });
    MissionNoticeList.AddRange(missionNotice);
    auto achievements = AchievementImpl::Instance();
    bool isAchievementEarned = false;
    for (const MissionNotice& notice : missionNotice) {
        // Stands before the check for completion, so that counts on the way, such as 1 of 3, are
        // passed on as well.
        if (!TutorialState::IsStartTutorial())
            updateNoticeNewClearRankMission(notice.MissionId, notice.Count);
        // With 2 of 3 the mission is only announced; with 3 of 3 the steps below follow.
        if (notice.Count < notice.MaxTimes)
            continue;
        // Without an AchievementImpl this is left out, and the mission still counts.
        if (achievements && achievements->isGivenKeContainsInList(notice.MissionId)) {
            achievements->RegistoryAchivementToSavedata(false, notice.MissionId);
            isAchievementEarned = true;
        }
        updateNoticeDailyChallengeCount(notice.MissionId);
        EnableReceiveMissionCount++;
    }
    // The calls above pass false and a mission's id; this one passes true and no id, once for the
    // whole batch. The flag is only set where achievements exists, so the pointer needs no further
    // check.
    if (isAchievementEarned)
        achievements->RegistoryAchivementToSavedata(true, 0);
    // Comes after the loop, so that the icons show the new counts. Footer and screens may not
    // exist, in which case the notices just stay queued.
    if (auto footer = FooterController::Instance())
        footer->UpdateFooterNoticeIconAll();
    if (auto views = ViewManager::Instance())
        views->OpenMissionNoticeWindow(true);
}

// Removes one queued notice for each given one, the first with the same mission and count. A
// notice of the same mission with another count stays. If two equal ones are queued, it takes two
// equal ones in the argument to remove both.
void MissionData::ForceRemoveMissionNoticeInfo(const List<MissionNotice>& notices)
{
    for (const MissionNotice& notice : notices)
        for (int i = 0; i < MissionNoticeList.Count(); i++) {
            const MissionNotice& queued = MissionNoticeList[i];
            if (queued.MissionId == notice.MissionId && queued.Count == notice.Count) {
                MissionNoticeList.RemoveAt(i);
                // Leaves the loop at once, since queued refers to an entry that has just been
                // removed.
                break;
            }
        }
}

// The text depends on the mission's condition alone: tower and vote missions say that their period
// is closed, a login mission names its time. Others get the text for NONE, and so does a login
// mission missing from the daily table.
std::string MissionData::GetMissionNoticeText(int missionId) const
{
    switch (static_cast<eMissionCondition>(getMissionCondition(missionId))) {
    case eMissionCondition::TOWER_DAILY_CHALLENGE:
    case eMissionCondition::TOWER_CLEAR_FLOOR:
    case eMissionCondition::TOWER_CLEAR_EX:
    case eMissionCondition::CHARACTER_VOTE:
        return ConstText::Name(eTextId::MISSION_CLOSE_PERIOD);
    case eMissionCondition::LOGIN_TIME:
        if (auto mission = MasterDataManager::Instance()->masterDailyMissionData->Get(missionId)) {
            // Reads the digits as hours, minutes and seconds: 183000 / 10000 is 18, and 183000 /
            // 100 % 100 is 30. The seconds are dropped.
            int time = mission->condition_value_1;   // 123000 is half past twelve
            return ConstText::Format(eTextId::MISSION_LOGIN_NOTICE_TEXT, time / 10000, time / 100 % 100);
        }
        return ConstText::Name(eTextId::NONE);
    default:
        return ConstText::Name(eTextId::NONE);
    }
}

// Goes through the mission tables and asks the save data about each id, so saved ids that the
// tables don't name are not loaded. Each list is cleared first, and ids added but not yet saved
// are lost.
void MissionData::LoadMissionSaveData()
{
    auto save = SaveDataManager::Instance();
    auto load = [&](List<int>& seen, eMissionType type, auto isSeen) {
        seen.Clear();
        EachMaster(type, [&](const Master::MissionData& mission) {
            if (isSeen(mission.MissionId()))
                seen.Add(mission.MissionId());
        });
    };
    load(DailyMissionIdList, eMissionType::Daily, [&](int id) { return save->HasDailyMissionData(id); });
    load(StationaryMissionIdList, eMissionType::Always, [&](int id) { return save->HasNormalMissionData(id); });
    load(SpecialMissionIdList, eMissionType::Special, [&](int id) { return save->HasSpecialMissionData(id); });
    load(EmblemMissionIdList, eMissionType::Emblem, [&](int id) { return save->HasEmblemMissionData(id); });
}

// Only adds marks: an id that has left its list stays marked on the device. Save() comes once,
// after all four lists.
void MissionData::SaveMissionSaveData()
{
    auto save = SaveDataManager::Instance();
    for (int id : DailyMissionIdList)
        save->SetDailyMissionData(id, 1);
    for (int id : StationaryMissionIdList)
        save->SetNormalMissionData(id, 1);
    for (int id : SpecialMissionIdList)
        save->SetSpecialMissionData(id, 1);
    for (int id : EmblemMissionIdList)
        save->SetEmblemMissionData(id, 1);
    save->Save();
}

// Removes the marks of daily missions only. DailyMissionIdList keeps its ids, so a
// SaveMissionSaveData after this would mark them again.
void MissionData::DeleteDaylyMissionIdListSaveData()
{
    auto save = SaveDataManager::Instance();
    EachMaster(eMissionType::Daily, [&](const Master::MissionData& mission) {
        if (save->HasDailyMissionData(mission.MissionId()))
            save->DeleteDailyMissionData(mission.MissionId());
    });
}

// New is what the tables name and DailyMissionIdList doesn't, so the list has to be loaded before.
// Without daily missions the answer is false.
bool MissionData::HasNewDailyMission() const
{
    bool hasNew = false;
    EachMaster(eMissionType::Daily, [&](const Master::MissionData& mission) {
        // Once a new mission is found, the result stays true and the list isn't searched any
        // further.
        hasNew = hasNew || !DailyMissionIdList.Contains(mission.MissionId());
    });
    return hasNew;
}
