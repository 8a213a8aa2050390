// What missions give. The rewards of one mission share their mission_reward_id.
#pragma once

#include "data/InventoryInfo.h"
#include "data/master/table/MasterTable.h"

namespace Master {

struct MissionRewardData {
    COLUMNS(
        int id = 0, mission_reward_id = 0;
        int reward_type = 0;   // an eInventoryType
        bool reward_idIsNull = false;
        int reward_id = 0, reward_num = 0;
    )
    PRIMARY_KEY(id)

    InventoryInfo inventoryInfo() const;
};

}

// For all tables of such rows.
template <class Record>
List<InventoryInfo> InventoryInfos(MasterRows<Record> rewards)
{
    List<InventoryInfo> infos;
    for (auto reward : rewards)
        infos.Add(reward->inventoryInfo());
    return infos;
}

class MasterMissionRewardData final : public MasterTable<Master::MissionRewardData> {
public:
    RowsWith<int> GetListWithMissionRewardId{this, "mission_reward_id"};

    List<InventoryInfo> GetInventoryInfoIterator(int missionRewardId)
    {
        return InventoryInfos(GetListWithMissionRewardId(missionRewardId));
    }
};
