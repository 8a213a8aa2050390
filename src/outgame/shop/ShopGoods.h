// What the player has of a shop's goods, and how much of them he can have.
#pragma once

#include "data/ShopRecords.h"
#include "engine/base/Dictionary.h"

enum class eCurrencyId : int;

namespace ShopUtility {

std::string CoinSprite(eCurrencyId currency);   // of the atlas "common"
bool IsJewel(eCurrencyId currency);
int64_t HoldingOf(eCurrencyId currency);   // jewels of all kinds count together
std::string NameOf(eCurrencyId currency);  // and have one name
int GetItemPossessionNum(eInventoryType type, int id);
int GetMaxShopItemPossessionNum(eInventoryType type, int id);   // 0 for what no shop sells

int CalcSameItemNum(int itemId, const List<Shared<ShopItem>>& goods);
int CalcSumItemPrice(const List<Shared<ShopItem>>& goods);
Dictionary<int, int> SearchOwnItemNum(const List<Shared<ShopItem>>& goods);       // by their ids
List<ShopItemShort> GroupTogetherSameItem(const List<Shared<ShopItem>>& goods);   // one entry for each id

}
