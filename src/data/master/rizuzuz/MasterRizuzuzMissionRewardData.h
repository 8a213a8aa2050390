// What the missions of story events give.
#pragma once

#include "data/master/mission/MasterMissionRewardData.h"

// Shares its row type with the other missions' rewards; one mission_reward_id can have several
// rows, which InventoryInfos turns into items together.
class MasterRizuzuzMissionRewardData final : public MasterTable<Master::MissionRewardData> {
public:
    RowsWith<int> GetListWithMissionRewardId{this, "mission_reward_id"};

    List<InventoryInfo> GetInventoryInfoIterator(int missionRewardId)
    {
        return InventoryInfos(GetListWithMissionRewardId(missionRewardId));
    }
};
