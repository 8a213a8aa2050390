/*
 * Works out what the player holds and may hold of a shop's goods, and sums up lists of goods for a
 * purchase. Holdings and limits are asked of UserData and UserUtil at each call, and nothing is
 * kept here in between. The list functions tell goods apart by ItemId alone, not by type.
 */
#include "outgame/shop/ShopGoods.h"

#include "data/eCurrencyId.h"
#include "player/UserData.h"
#include "player/UserDefine.h"
#include "player/UserUtil.h"
#include "ui/util/RewardIcons.h"
#include "ui/util/RewardUtility.h"

std::string ShopUtility::CoinSprite(eCurrencyId currency)
{
    return ResourceDefine::Name(ResourceDefine::CommonAtlasByCurrencyId(static_cast<int>(currency)));
}

// This is a range check, so a currency counts as a jewel if its value lies from AllJewel to
// FreeJewel, both included.
bool ShopUtility::IsJewel(eCurrencyId currency)
{
    return currency >= eCurrencyId::AllJewel && currency <= eCurrencyId::FreeJewel;
}

int64_t ShopUtility::HoldingOf(eCurrencyId currency)
{
    return UserUtil::Num(IsJewel(currency) ? eCurrencyId::AllJewel : currency);
}

std::string ShopUtility::NameOf(eCurrencyId currency)
{
    return RewardUtility::GetCurrencyName(IsJewel(currency) ? eCurrencyId::AllJewel : currency);
}

int ShopUtility::GetItemPossessionNum(eInventoryType type, int id)
{
    auto user = UserData::Instance();
    return type == eInventoryType::Gold ? static_cast<int>(user->TotalGold()) : user->SearchPossession(type, id);
}

int ShopUtility::GetMaxShopItemPossessionNum(eInventoryType type, int id)
{
    using enum UserDefine::eLimitType;
    auto user = UserData::Instance();
    switch (type) {
    case eInventoryType::Item:
        return user->GetLimitValue(ITEM, id);
    case eInventoryType::Equip:
        // Equipment has one limit for all its ids, so the id isn't passed on.
        return user->GetLimitValue(EQUIPMENT, 0);
    case eInventoryType::Gold:
        return user->GetLimitValue(GOLD, 0);
    default:
        return 0;
    }
}

int ShopUtility::CalcSameItemNum(int itemId, const List<Shared<ShopItem>>& goods)
{
    int count = 0;
    for (const Shared<ShopItem>& item : goods)
        count += item->ItemId == itemId ? item->Num : 0;
    return count;
}

int ShopUtility::CalcSumItemPrice(const List<Shared<ShopItem>>& goods)
{
    // Amounts are added whatever their currency, so the sum means something just for goods of one
    // currency.
    int sum = 0;
    for (const Shared<ShopItem>& item : goods)
        sum += item->Price->CurrencyNum;
    return sum;
}

Dictionary<int, int> ShopUtility::SearchOwnItemNum(const List<Shared<ShopItem>>& goods)
{
    Dictionary<int, int> counts;
    for (const Shared<ShopItem>& item : goods)
        if (!counts.ContainsKey(item->ItemId))
            counts.Add(item->ItemId, GetItemPossessionNum(item->Type, item->ItemId));
    return counts;
}

List<ShopItemShort> ShopUtility::GroupTogetherSameItem(const List<Shared<ShopItem>>& goods)
{
    List<ShopItemShort> groups;
    for (const Shared<ShopItem>& item : goods) {
        // Searched anew for each good, since Add below may move the entries. Goods with the ids 7,
        // 9, 7 give two entries, 7 and 9, and the Num of the third good goes to the first entry.
        ShopItemShort* group = nullptr;
        for (ShopItemShort& other : groups)
            if (other.ItemId == item->ItemId)
                group = &other;
        if (group)
            group->AddNum(item->Num);
        else
            groups.Add(ShopItemShort(*item));
    }
    return groups;
}
