/*
 * Looks up emblem missions, the ordinary ones before those of events, and the icon types of their
 * rewards.
 */
#include "data/master/emblem/MasterEmblemMissionData.h"

#include "data/master/MasterDataManager.h"
#include "data/master/emblem/MasterEmblemMissionRewardData.h"
#include "data/master/emblem/MasterRizuzuzEmblemMission.h"

MasterEmblemMissionData::Row MasterEmblemMissionData::GetFromAllKind(int missionId)
{
    if (auto mission = Get(missionId))
        return mission;
    // The event row derives from EmblemMissionData, so it passes as a Row, and its virtual
    // EventId() still answers.
    return MasterDataManager::Instance()->masterRizuzuzEmblemMission->Get(missionId);
}

int MasterEmblemMissionRewardData::GetIconTypeIdFromRewardId(int rewardId)
{
    auto rewards = GetListWithRewardId(rewardId);
    return rewards.IsEmpty() ? 0 : rewards[0]->icon_type;
}
