// Some amount of one good: a reward, a material, or what the player holds of it.
#pragma once

#include "data/eInventoryType.h"

struct UnitData;

// What a unit is exchanged for that the player has already.
struct DuplicateUnitInfo {
    void Fields(FieldList& list);

    int UnitId = 0;
    int Rarity = 0;
    int Count = 0;
};

struct InventoryInfo {
    void Fields(FieldList& list);

    int Id = 0;
    eInventoryType Type = eInventoryType::INVALID_VALUE;
    int Count = -1, Received = -1, Stock = -1;   // -1 where it isn't told
    Shared<::UnitData> UnitData = {};            // of a good that is a unit
    Shared<DuplicateUnitInfo> ExchangeData = {};
};

List<InventoryInfo> OrganizeRewardList(const List<InventoryInfo>& rewards);   // one entry for each id

// What was given for one reason, such as a first clear
struct ClearRewardInfo {
    void Fields(FieldList& list);

    int Type = 0;
    List<InventoryInfo> RewardInfo;
};
