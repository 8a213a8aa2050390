#include "server/Rewards.h"

#include "data/InventoryInfo.h"
#include "data/player/CurrencyRecords.h"
#include "data/player/UserRecords.h"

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

bool Rewards::Give(Player& player, const InventoryInfo& reward)
{
    auto owned = player.Read<Possessions>();
    bool isTaken = true;
    switch (reward.Type) {
    case eInventoryType::Jewel:
        isTaken = AddMoney(owned.userJewel.FreeJewel, reward.Count);
        break;
    case eInventoryType::Gold:
        isTaken = AddMoney(owned.userGold.GoldIdFree, reward.Count);
        break;
    case eInventoryType::Stamina:
        isTaken = AddMoney(owned.userInfo.UserStamina, reward.Count);
        break;
    case eInventoryType::Item: {
        bool isMaterial = reward.Id >= FIRST_MATERIAL && reward.Id <= LAST_MATERIAL;
        isTaken = AddStock(isMaterial ? owned.materialList : owned.itemList, reward);
        break;
    }
    case eInventoryType::Equip:
        isTaken = AddStock(owned.userEquip, reward);
        break;
    default:
        throw std::invalid_argument("nobody can be given a reward of type " +
                                    std::to_string(static_cast<int>(reward.Type)) + " yet");
    }
    if (isTaken)
        player.Write(owned);
    return isTaken;
}
