/*
 * Lists the fields of the server's equipment settings and finds the price for a rank by a linear
 * search; a rank without a price throws rather than count as free.
 */
#include "rules/EquipSettings.h"

#include <algorithm>
#include <stdexcept>

FIELDS(RankCost, Idx, Cost)
FIELDS(EquipStrSetting, LowerRank, CoinCost, JewelCost)
FIELDS(UniqueEquipLimitSetting, Optional(EquipSlot), Optional(Promotion), Optional(Rarity))
FIELDS(UniqueEquipSetting, Optional(LimitList))

static int CostOfRank(const List<RankCost>& costs, int rank)
{
    for (const RankCost& cost : costs)
        if (cost.Idx == rank)
            return cost.Cost;
    throw std::runtime_error("the server set no price for enhancing equipment of rank " + std::to_string(rank));
}

int EquipStrSetting::GoldPerPoint(int rank) const { return CostOfRank(CoinCost, std::max(rank, LowerRank)); }
// The rank isn't raised to LowerRank here, so JewelCost needs an entry for the very rank asked
// for.
int EquipStrSetting::JewelCostOf(int rank) const { return CostOfRank(JewelCost, rank); }
