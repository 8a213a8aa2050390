/*
 * Keeps the player's money and items in step with what the server tells and what he gains.
 * updateUserInventory sets an absolute stock and addUserInventory changes it by an amount under a
 * limit; both send jewels and gold on to the currency methods and other stocks to the inventory.
 * Each change of money ends in the updateCurrency that takes an id, which applies the limit and
 * tells the listeners. It reads InitSettingParameter->Limit, so that must be loaded first.
 */
#include "data/InventoryInfo.h"
#include "data/eCurrencyId.h"
#include "data/eItemType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/MasterItemData.h"
#include "player/InitSettingParameter.h"
#include "player/PlayerEvents.h"
#include "player/UserData.h"
#include "player/UserDefine.h"

#include <algorithm>
#include <limits>

using PlayerEvents::eChange;
using UserDefine::eLimitType;

int UserData::FreeJewel() const { return userJewel->FreeJewel; }
int UserData::PaidJewel() const { return userJewel->Jewel; }
int UserData::FreeGold() const { return userGold->GoldIdFree; }
int UserData::PaidGold() const { return userGold->GoldIdPay; }

// Where a stock is kept, and how much of it there may be; without a place for what isn't money.
struct Purse {
    // Points into the player's own UserJewel or UserGold, so a Purse is for use on the spot and
    // not for keeping.
    int* stock = nullptr;
    eLimitType limit{};
    eChange change{};
};

static Purse PurseOf(eCurrencyId id, UserJewel& jewel, UserGold& gold)
{
    switch (id) {
    case eCurrencyId::PaidJewel:
        return {&jewel.Jewel, eLimitType::JEWEL, eChange::JEWEL};
    case eCurrencyId::FreeJewel:
        return {&jewel.FreeJewel, eLimitType::FREE_JEWEL, eChange::JEWEL};
    // Paid and free gold have the same limit, but each stock is measured against it alone, not
    // their sum.
    case eCurrencyId::GoldIdPay:
        return {&gold.GoldIdPay, eLimitType::GOLD, eChange::CURRENCY};
    case eCurrencyId::GoldIdFree:
        return {&gold.GoldIdFree, eLimitType::GOLD, eChange::CURRENCY};
    default:
        return {};
    }
}

// What the server tells is stored as it is, even above the limit; an amount that would lead above it is dropped.
void UserData::updateCurrency(eCurrencyId id, int stock, int addCount)
{
    Purse purse = PurseOf(id, *userJewel, *userGold);
    if (!purse.stock)
        return;
    // Summed in 64 bits because two ints may overflow, and never below 0.
    int64_t sum = std::max<int64_t>(int64_t(stock) + addCount, 0);
    // With a limit of 150, 100 + 60 goes back to 100 and isn't cut to 150. A told stock has an
    // addCount of 0, so nothing is taken off and 200 stays 200.
    if (sum > GetLimitValue(purse.limit, 0))
        sum -= addCount;
    *purse.stock = static_cast<int>(sum);
    // Sent even when the addition was dropped and the stock is the same as before.
    PlayerEvents::OnChange(purse.change);
}

void UserData::addCurrency(eCurrencyId id, int count)
{
    if (int* stock = PurseOf(id, *userJewel, *userGold).stock)
        updateCurrency(id, *stock, count);
}

void UserData::UpdatePaidJewel(int number) { updateCurrency(eCurrencyId::PaidJewel, number, 0); }
void UserData::UpdateFreeJewel(int number) { updateCurrency(eCurrencyId::FreeJewel, number, 0); }
void UserData::UpdatePaidGold(int number) { updateCurrency(eCurrencyId::GoldIdPay, number, 0); }
void UserData::UpdateFreeGold(int number) { updateCurrency(eCurrencyId::GoldIdFree, number, 0); }

void UserData::UpdateUserJewel(const Shared<UserJewel>& jewel)
{
    if (!jewel)
        return;
    // Both fields are taken over; unlike gold, jewels have no value for "not told", and a negative
    // one ends as 0.
    UpdatePaidJewel(jewel->Jewel);
    UpdateFreeJewel(jewel->FreeJewel);
}

void UserData::updateCurrency(const Shared<UserGold>& gold)
{
    if (!gold)
        return;
    // Below 0 means not told, and that kind keeps its stock. 0 is a real amount and is stored.
    if (gold->GoldIdFree >= 0)
        UpdateFreeGold(gold->GoldIdFree);
    if (gold->GoldIdPay >= 0)
        UpdatePaidGold(gold->GoldIdPay);
}

int UserData::GetLimitValue(eLimitType limitType, int itemId) const
{
    const LimitSetting& limit = *InitSettingParameter->Limit;
    switch (limitType) {
    case eLimitType::ITEM: {
        auto item = MasterDataManager::Instance()->masterItemData->Get(itemId);
        return item ? item->LimitNum : std::numeric_limits<int>::max();
    }
    case eLimitType::EQUIPMENT:
        return limit.LimitEquipmentNum;
    case eLimitType::GOLD:
        return limit.LimitGold;
    case eLimitType::JEWEL:
        return limit.LimitJewel;
    case eLimitType::FREE_JEWEL:
        return limit.LimitFreeJewel;
    default:
        // 0 leaves no room for additions, so a kind without a case here needs one before it is
        // used as a limit.
        return 0;
    }
}

// Coins are items, too, and the header shows some of them.
static void NotifyItem(int itemId)
{
    auto master = MasterDataManager::Instance();
    // Until the master data are set up, the item's type can't be looked up, so no event is sent.
    if (!master || !master->IsSetupFinished())
        return;
    auto item = master->masterItemData->Get(itemId);
    if (item && eItemType(item->Type) == eItemType::Currency)
        PlayerEvents::OnChange(eChange::CURRENCY);
}

void UserData::updateUserInventory(eInventoryType type, int id, int setNumber, int64_t createTime)
{
    IsUpdateUserInventory = true;
    // For money the id is an eCurrencyId. createTime isn't used, as money has no entry that could
    // keep it.
    if (type == eInventoryType::Jewel || type == eInventoryType::Gold) {
        updateCurrency(eCurrencyId(id), setNumber, 0);
        return;
    }
    InventoryController::UpdateUserInventory(type, id, setNumber, createTime);
    if (type == eInventoryType::Item)
        NotifyItem(id);
}

// Returns the amount asked for with money and 0 for everything else, so 0 doesn't mean that
// nothing was added. Types without a case are ignored.
int UserData::addUserInventory(eInventoryType type, int id, int count)
{
    switch (type) {
    case eInventoryType::Jewel:
    case eInventoryType::Gold:
        addCurrency(eCurrencyId(id), count);
        return count;
    case eInventoryType::Item:
        AddUserInventory(type, id, count, GetLimitValue(eLimitType::ITEM, id));
        break;
    case eInventoryType::Equip:
    case eInventoryType::Design:
    case eInventoryType::Piece:
        AddUserInventory(type, id, count, GetLimitValue(eLimitType::EQUIPMENT, 0));
        break;
    default:
        break;
    }
    return 0;
}

void UserData::UpdateUserInventory(eInventoryType type, const InventoryInfo& info)
{
    if (info.Stock != -1)   // -1: not told, so it stays as it is
        updateUserInventory(type, info.Id, info.Stock);
}

void UserData::UpdateUserInventoryByList(eInventoryType type, const List<InventoryInfoShort>& list)
{
    // Short records have no "not told" check: their stock is stored as it is, along with the time
    // of creation.
    for (const InventoryInfoShort& info : list)
        updateUserInventory(type, info.Id, info.Stock, info.CreateTime);
}

void UserData::UpdateUserInventoryByList(eInventoryType type, const List<InventoryInfo>& list)
{
    for (const InventoryInfo& info : list)
        UpdateUserInventory(type, info);
}

void UserData::UpdateUserInventoryByList(const List<InventoryInfo>& list)
{
    for (const InventoryInfo& info : list)
        UpdateUserInventory(info.Type, info);
}

void UserData::UpdateCurrencyAndInventory(const Shared<UserGold>& gold, const List<InventoryInfo>& items)
{
    // Stores each entry as an Item, whatever its own Type says.
    UpdateUserInventoryByList(eInventoryType::Item, items);
    updateCurrency(gold);
    // Needed for an empty list, where no call of updateUserInventory has set it.
    IsUpdateUserInventory = true;
}

void UserData::UpdateCurrencyAndAddInventory(const Shared<UserGold>& gold, const List<List<InventoryInfo>>& lists)
{
    // The gains go in first and the told gold last, so its totals overwrite gold that came in the
    // lists; the other way round it would count twice. Where no total is told, the added amount
    // stands.
    for (const List<InventoryInfo>& list : lists)
        for (const InventoryInfo& info : list)
            addUserInventory(info.Type, info.Id, info.Count);
    updateCurrency(gold);
    // Gains of money go through addCurrency, which doesn't set this flag.
    IsUpdateUserInventory = true;
}
