/*
 * Finds missions in the master tables and keeps the player's states of them. The table depends on
 * the kind of mission and on the group of the object, and UseMaster makes that choice for the
 * lookups here. A lookup by id alone tries the kinds one after the other. The states lie in a
 * dictionary for each kind, those of season packs in one by mission and purchase. They are shared
 * objects, so a state set here shows wherever else the same object is held.
 */
#include "outgame/mission/MissionData.h"

#include "data/master/MasterDataManager.h"
#include "data/master/emblem/MasterRizuzuzEmblemMission.h"
#include "data/master/mission/MasterSeasonPack.h"
#include "data/master/rizuzuz/MasterRizuzuzDailyMissionData.h"
#include "data/master/rizuzuz/MasterRizuzuzSpecialMissionData.h"
#include "data/master/rizuzuz/MasterRizuzuzStationaryMissionData.h"

// The order decides which kind wins if an id stands in several tables: Daily first, Emblem last.
// ClearMissionData uses the dictionary of each entry unchecked, so a kind without one in
// GetMissionInfo can't be added.
static constexpr eMissionType MISSION_TYPES[] = {eMissionType::Daily, eMissionType::Always, eMissionType::Special,
                                                 eMissionType::Emblem};

// Calls use with the one table that fits. Only RIZUZUZ reads the event's tables; USUAL and EMBLEM
// share the others. Where there is no table, as for Special outside an event, the result is an
// empty Result: a null Ref in FindMaster, nothing at all in EachMaster.
template <class Use>
auto MissionData::UseMaster(eMissionType type, Use use) const
{
    auto master = MasterDataManager::Instance();
    bool isOfEvent = missionGroup == eMissionGroup::RIZUZUZ;
    using Result = decltype(use(*master->masterDailyMissionData));
    switch (type) {
    case eMissionType::Daily:
        return isOfEvent ? use(*master->masterRizuzuzDailyMissionData) : use(*master->masterDailyMissionData);
    case eMissionType::Always:
        return isOfEvent ? use(*master->masterRizuzuzStationaryMissionData) : use(*master->masterStationaryMissionData);
    case eMissionType::Special:
        return isOfEvent ? use(*master->masterRizuzuzSpecialMissionData) : Result();
    case eMissionType::Emblem:
        return isOfEvent ? use(*master->masterRizuzuzEmblemMission) : use(*master->masterEmblemMissionData);
    default:
        return Result();
    }
}

Ref<const Master::MissionData> MissionData::FindMaster(eMissionType type, int missionId) const
{
    // The tables hold rows of different types. Naming the common base here gives all branches of
    // UseMaster the same return type, which auto demands.
    return UseMaster(type, [&](auto& table) { return Ref<const Master::MissionData>(table.Get(missionId)); });
}

void MissionData::EachMaster(eMissionType type, const std::function<void(const Master::MissionData&)>& visit) const
{
    UseMaster(type, [&](auto& table) {
        for (auto mission : table.dictionary())
            visit(*mission);
    });
}

Ref<const Master::MissionData> MissionData::FindMaster(int missionId) const
{
    for (eMissionType type : MISSION_TYPES)
        if (auto mission = FindMaster(type, missionId))
            return mission;
    return nullptr;
}

eMissionType MissionData::GetMissionType(int missionId) const
{
    for (eMissionType type : MISSION_TYPES)
        if (FindMaster(type, missionId))
            return type;
    return eMissionType::Always;
}

int MissionData::getMissionCondition(int missionId) const
{
    auto mission = FindMaster(missionId);
    return mission ? mission->mission_condition : 0;
}

MasterMissionDataWrapper MissionData::CreateMasterDataWrapper(int missionId) const
{
    // Filled by position, so the order has to follow the fields of MasterMissionDataWrapper. The
    // empty text is DescriptionAfter, which is set for season packs.
    if (auto mission = FindMaster(missionId))
        return {mission->MissionId(),
                mission->disp_group,
                mission->category_icon,
                mission->description,
                "",
                mission->mission_condition,
                mission->condition_value_1,
                mission->condition_value_2,
                mission->condition_value_3,
                mission->condition_num,
                mission->mission_reward_id,
                mission->system_id,
                mission->start_time,
                mission->end_time,
                mission->EventId()};
    // Reached only if no mission table has the id. A season pack fills four fields and leaves the
    // rest at their defaults, such as 0 for MissionRewardId. Id 0 isn't looked up.
    if (auto pack = missionId ? MasterDataManager::Instance()->masterSeasonPack->GetWithMissionId(missionId) : nullptr)
        return {.MissionId = missionId,
                .CategoryIcon = pack->category_icon,
                .Description = pack->receive_text,
                .DescriptionAfter = pack->after_text};
    return {};
}

MissionData::Missions* MissionData::GetMissionInfo(eMissionType type)
{
    switch (type) {
    case eMissionType::Daily:
        return &DailyMissionData;
    case eMissionType::Always:
        return &StationaryMissionData;
    case eMissionType::Special:
        return &SpecialMissionData;
    case eMissionType::Emblem:
        return &EmblemMissionData;
    default:
        return nullptr;
    }
}

// Goes by the player's states alone and doesn't ask the master data. The result is the stored
// object itself, which is how SetUserMissionState can change it in place.
Shared<UserMissionInfo> MissionData::GetUserMissionInfo(int missionId) const
{
    for (const Missions* missions :
         {&DailyMissionData, &StationaryMissionData, &SpecialMissionData, &EmblemMissionData})
        if (auto mission = missions->TryGet(missionId))
            return *mission;
    return nullptr;
}

void MissionData::SetUserMissionState(int missionId, eMissionStatusType status)
{
    if (auto mission = GetUserMissionInfo(missionId))
        mission->MissionStatus = static_cast<int>(status);
}

// Both ids are needed, since one mission can have several purchases. If either is unknown the
// result is null, and SetUserSeasonPackReceived then does nothing.
Shared<UserSeasonPackInfo> MissionData::GetUserSeasonPackInfo(int missionId, int buyId) const
{
    auto packs = SeasonPackData.TryGet(missionId);
    return packs ? packs->Get(buyId, nullptr) : nullptr;
}

void MissionData::SetUserSeasonPackReceived(int missionId, int buyId, int isReceived)
{
    if (auto pack = GetUserSeasonPackInfo(missionId, buyId))
        pack->Received = isReceived;
}

void MissionData::SetUserSeasonPackReceivedAll(int isReceived)
{
    for (auto& [missionId, packs] : SeasonPackData)
        for (auto& [buyId, pack] : packs)
            pack->Received = isReceived;
}

// Forgets the missions, the packs, the news and the lists of seen missions. The counts for tabs
// and badges keep their values until they are worked out again.
void MissionData::ClearMissionData()
{
    for (eMissionType type : MISSION_TYPES)
        GetMissionInfo(type)->Clear();
    for (List<int>* seen : {&DailyMissionIdList, &StationaryMissionIdList, &SpecialMissionIdList, &EmblemMissionIdList})
        seen->Clear();
    SeasonPackData.Clear();
    MissionNoticeList.Clear();
    missionRequestDateDic.Clear();
    DailyResetTime = 0;
}
