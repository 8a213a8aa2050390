// What the server sets for the enhancement of equipment, and from when on units can have their own.
#pragma once

#include "engine/base/Fields.h"

// A price that depends on the equipment's rank
struct RankCost {
    void Fields(FieldList& list);

    int Idx = 0;   // the rank
    int Cost = 0;
};

struct EquipStrSetting {
    void Fields(FieldList& list);

    int GoldPerPoint(int rank) const;   // ranks below LowerRank cost as much as that
    int JewelCostOf(int rank) const;

    int LowerRank = 0;
    List<RankCost> CoinCost;
    List<RankCost> JewelCost;
};

struct UniqueEquipLimitSetting {
    void Fields(FieldList& list);

    int EquipSlot = 0;
    int Promotion = 0;   // the lowest rank of a unit
    int Rarity = 0;
};

struct UniqueEquipSetting {
    void Fields(FieldList& list);

    List<UniqueEquipLimitSetting> LimitList;   // only the first one counts
};
