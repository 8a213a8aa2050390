/*
 * Answers questions about missions mostly from the master tables and fixed code ranges, and hands
 * incoming notices to the right set of missions. The functions keep no state of their own; the
 * lookups read MasterDataManager at the time of the call. Several build on one another or on the
 * same fallback idea: a usual table is tried before the event's, and the percent display follows
 * from the special purpose. Results for unknown input are plain values such as 0, NONE,
 * INVALID_VALUE or an empty list, which callers have to expect.
 */
#include "outgame/mission/MissionUtility.h"

#include "data/RizuzuzDefine.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/emblem/MasterRizuzuzEmblemMission.h"
#include "data/master/emblem/MasterRizuzuzEmblemMissionReward.h"
#include "data/master/mission/MasterDailyMissionData.h"
#include "data/master/mission/MasterStationaryMissionData.h"
#include "data/master/rizuzuz/MasterRizuzuzDailyMissionData.h"
#include "data/master/rizuzuz/MasterRizuzuzSpecialMissionData.h"
#include "data/master/rizuzuz/MasterRizuzuzStationaryMissionData.h"
#include "data/master/room/MasterRoomItemDetail.h"
#include "outgame/emblem/SortDefine.h"
#include "outgame/mission/MissionData.h"
#include "player/UserData.h"

#include <limits>

void MissionUtility::AddMissionNoticeInfo(const List<MissionNotice>& missionNoticeList)
{
    auto master = MasterDataManager::Instance();
    List<MissionNotice> usual, ofEvents;
    // The group is found by looking for the id in the master tables, the usual ones first. A
    // notice whose id is in none of them is dropped.
    for (const MissionNotice& notice : missionNoticeList) {
        int id = notice.MissionId;
        if (master->masterDailyMissionData->HasKey(id) || master->masterStationaryMissionData->HasKey(id) ||
            master->masterEmblemMissionData->HasKey(id))
            usual.Add(notice);
        else if (master->masterRizuzuzDailyMissionData->HasKey(id) ||
                 master->masterRizuzuzStationaryMissionData->HasKey(id) ||
                 master->masterRizuzuzSpecialMissionData->HasKey(id) || master->masterRizuzuzEmblemMission->HasKey(id))
            ofEvents.Add(notice);
    }
    auto user = UserData::Instance();
    // Both sets are called even when their list is empty.
    user->UsualMissionData->AddMissionNoticeInfo(usual);
    user->RizuzuzMissionData->AddMissionNoticeInfo(ofEvents);
}

int MissionUtility::SearchEmblemIdFromRewardId(int rewardId)
{
    auto master = MasterDataManager::Instance();
    auto rewards = master->masterEmblemMissionRewardData->GetListWithMissionRewardId(rewardId);
    // The event's table is asked just when the usual one has no row for this id, so rows of the
    // two are never mixed.
    if (rewards.IsEmpty())
        rewards = master->masterRizuzuzEmblemMissionReward->GetListWithMissionRewardId(rewardId);
    // The first emblem wins; further emblems under the same reward id are not reported.
    for (auto reward : rewards)
        if (reward->reward_type == static_cast<int>(eInventoryType::Emblem))
            return reward->reward_id;
    return 0;
}

// An item may name the mission in two places. What the second one says of the levels includes the first.
List<MissionRoomLevelUpInfo> MissionUtility::ListUpMissionRoomLevelUpInfo(int missionId)
{
    constexpr int MISSION_TRIGGER = 201;
    auto table = MasterDataManager::Instance()->masterRoomItemDetail;
    List<MissionRoomLevelUpInfo> result;
    // Declared outside the loop on purpose: the second lookup widens the range found by the first.
    // The start values give way to the first level read.
    int lowest = std::numeric_limits<int>::max(), highest = 0;
    for (auto levels : {table->GetListWithLvupTriggerTypeAndLvupTriggerId(MISSION_TRIGGER, missionId),
                        table->GetListWithLvupTriggerType2AndLvupTriggerId2(MISSION_TRIGGER, missionId)}) {
        for (auto level : levels) {
            lowest = std::min<int>(lowest, level->level);
            highest = std::max<int>(highest, level->level);
        }
        // Adds one entry per lookup that found rows, so the list has two at most. Rows at levels 2
        // and 3 in the first give 2 to 4; a row at level 5 in the second then gives 2 to 6. The
        // item id is taken from the first row, so the rows of one lookup are expected to belong to
        // one item.
        if (!levels.IsEmpty())
            result.Add({levels[0]->roomItemId, lowest, highest + 1});
    }
    return result;
}

SortDefine::eSortFilterType MissionUtility::ConversionSortType(int systemId)
{
    using enum SortDefine::eSortFilterType;
    // Both ends are inclusive, and a single id is written as a range of one.
    struct Range {
        int first, last;
        SortDefine::eSortFilterType type;
    };
    constexpr Range TYPES[] = {
        {0, 0, PLAYER_INFO},     {101, 103, MAIN_QUEST}, {104, 104, DUNGEON},   {107, 107, CLAN_BATTLE},
        {108, 108, TOWER},       {401, 402, ARENA},      {501, 508, CHARACTER}, {601, 603, ROOM},
        {701, 701, CLAN_BATTLE}, {801, 801, STORY},      {6003, 6003, EVENT},
    };
    // 502 lies within 501 to 508 and gives CHARACTER; 105 lies in a gap and falls through to NONE.
    for (const Range& range : TYPES)
        if (systemId >= range.first && systemId <= range.last)
            return range.type;
    return NONE;
}

eRizuzuzSpecialPurpose MissionUtility::GetRizuzuzSpecialPurpose(int missionCondition)
{
    switch (missionCondition) {
    case 9013:
        return eRizuzuzSpecialPurpose::DEFEAT;
    case 9001:
        return eRizuzuzSpecialPurpose::DEFEAT_OTHERS;
    case 9014:
        return eRizuzuzSpecialPurpose::GET_POINT;
    default:
        return eRizuzuzSpecialPurpose::INVALID_VALUE;
    }
}

bool MissionUtility::IsPercentProgress(const MasterMissionDataWrapper& missionData)
{
    // Both tests are needed: the same condition under another system id is shown as a count, not
    // as a percentage.
    return missionData.SystemId == static_cast<int>(eSystemId::RIZUZUZ_SPECIAL_BOSS) &&
           GetRizuzuzSpecialPurpose(missionData.MissionCondition) == eRizuzuzSpecialPurpose::DEFEAT;
}
