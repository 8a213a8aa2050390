/*
 * Names the fields of goods and rewards, and merges rewards that share an id.
 */
#include "data/InventoryInfo.h"

#include "data/UnitData.h"

FIELDS(DuplicateUnitInfo, UnitId, Rarity, Count)
FIELDS(InventoryInfo, Id, Optional(Type), Optional(Count), Optional(Received), Optional(Stock), Optional(UnitData),
       Optional(ExchangeData))
FIELDS(ClearRewardInfo, Type, RewardInfo)

List<InventoryInfo> OrganizeRewardList(const List<InventoryInfo>& rewards)
{
    Dictionary<int, InventoryInfo> merged;
    for (const InventoryInfo& reward : rewards)
        if (InventoryInfo* known = merged.TryGet(reward.Id)) {
            // Two entries of 3 and 2 become one of 5. Stock and the other members stay as the
            // first entry told them, since Stock is a holding, not a gain.
            known->Count += reward.Count;
            known->Received += reward.Received;
        } else {
            merged.Add(reward.Id, reward);
        }
    List<InventoryInfo> organized;
    for (const auto& [id, reward] : merged)
        organized.Add(reward);
    return organized;
}
