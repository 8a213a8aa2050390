/*
 * Works out which enhancing items cover a number of points. The player's own items are tried
 * first; if they fall short and buying is allowed, offers of the normal shop are added to them and
 * the same calculation runs again over both.
 */
#include "outgame/shop/EnchantMaterials.h"

#include "data/eItemType.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/MasterItemData.h"
#include "player/UserData.h"

using Items = List<UserItemParameter>;

static int PointsOf(int itemId)
{
    auto item = MasterDataManager::Instance()->masterItemData->Get(itemId);
    return item ? item->Value : 0;
}

// How many of the last item it takes on top of all before it
static int CountOfLast(const Items& items, int last, int requirePt)
{
    // Taking no more than what is left keeps the rest from going below zero, and 64 bits keep a
    // large stack from overflowing.
    for (int i = 0; i < last; i++)
        requirePt -= std::min<int64_t>(requirePt, int64_t(PointsOf(items[i].ItemId)) * items[i].ItemCount);
    int points = PointsOf(items[last].ItemId);
    // Rounds up: 30 points with items of 50 take 1. Items worth nothing give 0, which also avoids
    // dividing by zero.
    return points > 0 ? std::min(items[last].ItemCount, (requirePt + points - 1) / points) : 0;
}

// The first ones are used first.
static std::optional<Items> calcUseItemList(const Items& items, int requirePt)
{
    // Goes backwards, so a later item covers just what those before it can't. For 60 points with
    // three of 10 and two of 50: the 50s must cover 30, so one is used; 10 points remain, so one
    // of the 10s.
    Items used;
    for (int i = items.Count() - 1; i >= 0 && requirePt > 0; i--)
        if (int count = CountOfLast(items, i, requirePt); count > 0) {
            used.Add({items[i].ItemId, count});
            requirePt -= PointsOf(items[i].ItemId) * count;
        }
    return requirePt <= 0 ? std::optional(used) : std::nullopt;
}

// The cheapest ones, enough for all the points
static List<Shared<ShopItem>> ChooseInShop(int requirePt)
{
    List<Shared<ShopItem>> offered, chosen;
    if (auto shop = UserData::Instance()->findShopInfo(eSystemId::NORMAL_SHOP))
        for (const Shared<ShopItem>& item : shop->ItemList) {
            auto row = MasterDataManager::Instance()->masterItemData->Get(item->ItemId);
            // Offers without a price are left out here because the sort below reads it.
            if (row && row->Type == static_cast<int>(eItemType::Enhancement) && !item->IsSold() && item->Price)
                offered.Add(item);
        }
    offered.Sort([](const Shared<ShopItem>& a, const Shared<ShopItem>& b) {
        return std::pair(a->Price->CurrencyNum, a->SlotId) < std::pair(b->Price->CurrencyNum, b->SlotId);
    });
    for (const Shared<ShopItem>& item : offered) {
        if (requirePt <= 0)
            break;
        chosen.Add(item);
        requirePt -= PointsOf(item->ItemId) * item->Num;
    }
    return chosen;
}

static void AddTo(Items& items, const ShopItem& bought)
{
    // Adds to an entry with the same id, so each stack is counted whole; a new id goes to the end
    // and is used last.
    for (UserItemParameter& item : items)
        if (item.ItemId == bought.ItemId) {
            item.ItemCount += bought.Num;
            return;
        }
    items.Add({bought.ItemId, bought.Num});
}

std::optional<ShopUtility::EnchantMaterials> ShopUtility::GetEquipEnchantMaterial(int requirePt, bool isBuy)
{
    Items items = UserData::Instance()->ListUpStrengthenItems(false);
    if (auto used = calcUseItemList(items, requirePt))
        return EnchantMaterials{*used, {}};
    if (!isBuy)
        return std::nullopt;
    List<Shared<ShopItem>> bought = ChooseInShop(requirePt);
    for (const Shared<ShopItem>& item : bought)
        AddTo(items, *item);
    auto used = calcUseItemList(items, requirePt);
    return used ? std::optional(EnchantMaterials{*used, bought}) : std::nullopt;
}
