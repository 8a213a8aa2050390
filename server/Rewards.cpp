#include "server/Rewards.h"

#include "data/CurrencyRecords.h"
#include "data/InventoryInfo.h"
#include "data/UserRecords.h"

static constexpr int MAX_STOCK = 9999, MAX_MONEY = 999999999, FIRST_MATERIAL = 30000, LAST_MATERIAL = 39999;

namespace {

struct Possessions {
    void Fields(FieldList& list);

    ::UserInfo userInfo;
    UserJewel userJewel;
    UserGold userGold;
    List<InventoryInfo> itemList, materialList, userEquip;
};

}

FIELDS(Possessions, userInfo, userJewel, userGold, itemList, materialList, userEquip)

static bool AddMoney(int& purse, int count)
{
    if (count > MAX_MONEY - purse)
        return false;
    purse += count;
    return true;
}

static bool IsMaterial(const InventoryInfo& good) { return good.Id >= FIRST_MATERIAL && good.Id <= LAST_MATERIAL; }

static bool AddStock(List<InventoryInfo>& stocks, const InventoryInfo& reward)
{
    for (InventoryInfo& stock : stocks)
        if (stock.Id == reward.Id) {
            if (reward.Count > MAX_STOCK - stock.Stock)
                return false;
            stock.Stock += reward.Count;
            return true;
        }
    stocks.Add({.Id = reward.Id, .Type = reward.Type, .Stock = reward.Count});
    return reward.Count <= MAX_STOCK;
}

static bool Add(Possessions& owned, const InventoryInfo& reward)
{
    switch (reward.Type) {
    case eInventoryType::Jewel:
        return AddMoney(owned.userJewel.FreeJewel, reward.Count);
    case eInventoryType::Gold:
        return AddMoney(owned.userGold.GoldIdFree, reward.Count);
    case eInventoryType::Stamina:
        return AddMoney(owned.userInfo.UserStamina, reward.Count);
    case eInventoryType::Item:
        return AddStock(IsMaterial(reward) ? owned.materialList : owned.itemList, reward);
    case eInventoryType::Equip:
        return AddStock(owned.userEquip, reward);
    default:
        throw std::invalid_argument("nobody can be given a reward of type " +
                                    std::to_string(static_cast<int>(reward.Type)) + " yet");
    }
}

bool Rewards::Give(Player& player, const List<InventoryInfo>& rewards)
{
    auto owned = player.Read<Possessions>();
    bool isAllTaken = true;
    for (const InventoryInfo& reward : rewards)
        isAllTaken &= Add(owned, reward);
    player.Write(owned);
    return isAllTaken;
}

bool Rewards::Take(Player& player, const InventoryInfo& item)
{
    auto owned = player.Read<Possessions>();
    for (InventoryInfo& stock : IsMaterial(item) ? owned.materialList : owned.itemList)
        if (stock.Id == item.Id && stock.Stock >= item.Count) {
            stock.Stock -= item.Count;
            player.Write(owned);
            return true;
        }
    return false;
}

int Rewards::StockOf(const Player& player, const InventoryInfo& good)
{
    auto owned = player.Read<Possessions>();
    switch (good.Type) {
    case eInventoryType::Jewel:
        return owned.userJewel.FreeJewel;
    case eInventoryType::Gold:
        return owned.userGold.GoldIdFree;
    case eInventoryType::Item:
    case eInventoryType::Equip:
        for (const InventoryInfo& stock : good.Type == eInventoryType::Equip ? owned.userEquip
                                          : IsMaterial(good)                 ? owned.materialList
                                                                             : owned.itemList)
            if (stock.Id == good.Id)
                return stock.Stock;
        return 0;
    default:
        return -1;
    }
}
