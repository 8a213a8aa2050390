// What emblem missions give: the emblem, and whatever comes with it.
#pragma once

#include "data/master/mission/MasterMissionRewardData.h"

namespace Master {

struct EmblemMissionRewardData final : MissionRewardData {
    COLUMNS_ON(MissionRewardData,
        int icon_type = 0;   // the resource that shows an emblem; 0 for other rewards
    )
    PRIMARY_KEY(id)
};

}

class MasterEmblemMissionRewardData : public MasterTable<Master::EmblemMissionRewardData> {
public:
    RowsWith<int> GetListWithMissionRewardId{this, "mission_reward_id"};
    RowsWith<int> GetListWithRewardId{this, "reward_id"};

    List<InventoryInfo> GetInventoryInfoIterator(int missionRewardId)
    {
        return InventoryInfos(GetListWithMissionRewardId(missionRewardId));
    }
    int GetIconTypeIdFromRewardId(int rewardId);   // 0 when no mission gives it
};
