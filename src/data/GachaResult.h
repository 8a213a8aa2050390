// What the last draw brought, as its screens present it.
#pragma once

#include "data/InventoryInfo.h"

struct GachaRewardInfo {
    // A unit that the player had already comes as something in exchange.
    enum class GachaRewardType { NEW_UNIT, EXCHANGE, EQUIPMENT, ITEM, MATERIAL, CURRENCY };

    explicit GachaRewardInfo(const InventoryInfo& info);

    bool IsNew() const { return Type == GachaRewardType::NEW_UNIT; }
    bool IsExchange() const { return Type == GachaRewardType::EXCHANGE; }

    int RewardId;
    eInventoryType RewardType;
    int RewardCount, RewardReceived;
    int Stock;                                // what there is of it now
    Shared<::UnitData> UnitData;              // of a new unit
    Shared<DuplicateUnitInfo> ExchangeData;   // of one that was exchanged
    GachaRewardType Type;
    int UnitId;       // that was drawn, also if it was exchanged
    int Rarity = 0;   // its stars

    // From the box of an event
    bool IsRareReward = false;
    int SortOrder = 0;   // higher ones come first
};

struct GachaResult {
    void Reset() { GachaResultList.Clear(); }
    void SortGachaResultList();   // units first, unless there is nothing else

    List<GachaRewardInfo> GachaResultList;
};
