/*
 * Makes a reward entry from an inventory record, first sorting it into a kind that then decides
 * where the unit and its rarity come from. The finished list can be put in the order of the
 * screens.
 */
#include "data/GachaResult.h"

#include "data/UnitData.h"
#include "data/eCurrencyId.h"

static GachaRewardInfo::GachaRewardType TypeOfReward(const InventoryInfo& info)
{
    using enum GachaRewardInfo::GachaRewardType;
    // The id means a currency only in the Item case below; elsewhere this value isn't used.
    eCurrencyId coin{info.Id};
    switch (info.Type) {
    case eInventoryType::Unit:
        return NEW_UNIT;
    case eInventoryType::Item:
        // Exchange data counts only with this item, and is tested before the range of coins.
        if (coin == eCurrencyId::MemoryPieceCoin)
            return info.ExchangeData ? EXCHANGE : ITEM;
        return coin >= eCurrencyId::DungeonCoin && coin <= eCurrencyId::CounterStopCoin ? CURRENCY : ITEM;
    case eInventoryType::Equip:
    case eInventoryType::Design:
    case eInventoryType::Piece:
        return EQUIPMENT;
    case eInventoryType::Jewel:
    case eInventoryType::Gold:
        return CURRENCY;
    default:
        return ITEM;
    }
}

GachaRewardInfo::GachaRewardInfo(const InventoryInfo& info)
    : RewardId(info.Id), RewardType(info.Type), RewardCount(info.Count), RewardReceived(info.Received),
      Stock(info.Stock), UnitData(info.UnitData), ExchangeData(info.ExchangeData), Type(TypeOfReward(info)),
      UnitId(info.Id)
{
    // IsExchange implies that ExchangeData is there. RewardId remains the item's id, while UnitId
    // becomes that of the drawn unit.
    if (IsExchange()) {
        UnitId = ExchangeData->UnitId;
        Rarity = ExchangeData->Rarity;
    } else if (UnitData)
        Rarity = UnitData->UnitRarity;
}

void GachaResult::SortGachaResultList()
{
    // New and exchanged units alone keep the order of the draw, as does an empty list.
    bool isOnlyUnits = true;
    for (const GachaRewardInfo& reward : GachaResultList)
        isOnlyUnits &= reward.IsNew() || reward.IsExchange();
    if (isOnlyUnits)
        return;

    // The screens have a place for these kinds, and for no others.
    using enum eInventoryType;
    List<GachaRewardInfo> sorted;
    // One pass for each type keeps the order within it. Exchanged units are of type Item here, so
    // they come last.
    for (eInventoryType type : {Unit, Gold, Equip, Item})
        for (const GachaRewardInfo& reward : GachaResultList)
            if (reward.RewardType == type)
                sorted.Add(reward);
    GachaResultList = sorted;
}
