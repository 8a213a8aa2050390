// Memories in the shops: never more than their character can still use, at a price that rises with each purchase.
#pragma once

#include "data/ShopRecords.h"

namespace Master {
struct ShopStaticPriceGroup;
}

namespace ShopUtility {

int CalcBuyMaterialLimit(int materialId);      // how many the character needs for all its stars and its own equipment
void UpdateBuyMaterialLimit(ShopItem& item);   // how often the player may buy it, with what he has bought already
List<Shared<ShopItem>> ShopItemListFilterByMyUnitMaterial(const List<Shared<ShopItem>>& goods);

using PriceSteps = List<Ref<const Master::ShopStaticPriceGroup>>;
PriceSteps GetShopStaticPriceGroups(int groupId);
Ref<const Master::ShopStaticPriceGroup> FindPriceStep(const PriceSteps& steps, int exchangeCount);
int GetMemoryPiecePrice(const PriceSteps& steps, int exchangeCount);   // of the how many-th purchase; 0 where none is

// How many purchases the player can make at once: all at the price of this step. At the last one, he gets no more than
// the next star takes.
struct MemoryLimit {
    int purchases = 0;
    int stars = 0;   // that star; 0: nothing holds him back
};
MemoryLimit CalcMemoryLimit(const ShopItem& item, Ref<const Master::ShopStaticPriceGroup> step);

}
