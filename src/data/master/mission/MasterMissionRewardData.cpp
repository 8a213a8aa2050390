/*
 * Turns a reward row into an inventory entry whose Count and Received both hold the row's amount.
 */
#include "data/master/mission/MasterMissionRewardData.h"

InventoryInfo Master::MissionRewardData::inventoryInfo() const
{
    InventoryInfo info;
    info.Id = reward_id;
    info.Type = eInventoryType(reward_type);
    info.Count = info.Received = reward_num;
    info.Stock = 0;
    return info;
}
