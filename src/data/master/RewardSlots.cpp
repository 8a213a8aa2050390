/*
 * Joins three lists by position into rewards, so types and numbers must reach as far as ids.
 */
#include "data/master/RewardSlots.h"

List<InventoryInfo> Master::RewardSlots::RewardsOf(const List<int>& types, const List<int>& ids,
                                                   const List<int>& numbers)
{
    List<InventoryInfo> rewards;
    for (int i = 0; i < ids.Count(); i++) {
        // Ids 91002, 0, 94002 give two rewards, in that order.
        if (ids[i] <= 0)
            continue;
        InventoryInfo reward;
        reward.Id = ids[i];
        reward.Type = eInventoryType(types[i]);
        reward.Count = reward.Received = reward.Stock = numbers[i];
        rewards.Add(reward);
    }
    return rewards;
}
