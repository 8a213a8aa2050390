/*
 * Reckons what a player owns, what he can still carry, and what he gains or pays. Give reads his
 * possessions once, changes them in memory and writes them back once, so each reward is measured
 * against what the earlier ones of the same call have added. StocksOf decides which list a good
 * lies in, and adding, counting and taking all go through it. PayJewels works on a purse that its
 * caller holds, and saving that is left to the caller.
 */
#include "server/Rewards.h"

#include "data/CurrencyRecords.h"
#include "data/InventoryInfo.h"
#include "data/UserRecords.h"
#include "server/Api.h"

// The range of materials includes both ends. MAX_STAMINA also bounds whatever has no limit of its
// own in RoomIn.
static constexpr int MAX_STOCK = 9999, MAX_STAMINA = 999999999, FIRST_MATERIAL = 30000, LAST_MATERIAL = 39999;

namespace {

struct Possessions {
    void Fields(FieldList& list);

    ::UserInfo userInfo;
    UserJewel userJewel;
    UserGold userGold;
    // In these lists the amount is in Stock. In a reward or a price it is in Count.
    List<InventoryInfo> itemList, materialList, userEquip;
    List<UserEmblem> userEmblemList;
};

struct Rules {
    struct Settings {
        void Fields(FieldList& list);
        LimitSetting limit;
    };
    void Fields(FieldList& list);
    Settings iniSetting;
};

}

FIELDS(Possessions, userInfo, userJewel, userGold, itemList, materialList, userEquip, userEmblemList)
FIELDS(Rules::Settings, limit)
FIELDS(Rules, iniSetting)

static bool IsMaterial(const InventoryInfo& good) { return good.Id >= FIRST_MATERIAL && good.Id <= LAST_MATERIAL; }

// Materials come with the type Item, so their numbers tell them apart: an Item 30000 lies in
// materialList, 29999 and 40000 in itemList. Equipment goes by its type, whatever its number.
static const List<InventoryInfo>& StocksOf(const Possessions& owned, const InventoryInfo& good)
{
    return good.Type == eInventoryType::Equip ? owned.userEquip : IsMaterial(good) ? owned.materialList : owned.itemList;
}
static List<InventoryInfo>& StocksOf(Possessions& owned, const InventoryInfo& good)
{
    // The cast just takes back the const that as_const added, since owned came in without it. So
    // the choice of the list is written in one place.
    return const_cast<List<InventoryInfo>&>(StocksOf(std::as_const(owned), good));
}

static void AddStock(List<InventoryInfo>& stocks, const InventoryInfo& reward)
{
    for (InventoryInfo& stock : stocks)
        if (stock.Id == reward.Id) {
            stock.Stock += reward.Count;
            return;
        }
    // The reward's Count becomes the Stock here, because Stock is what StockIn and Take look at.
    stocks.Add({.Id = reward.Id, .Type = reward.Type, .Stock = reward.Count});
}

static int EmblemsIn(const Possessions& owned, int emblemId)
{
    int found = 0;
    for (const UserEmblem& emblem : owned.userEmblemList)
        found += emblem.EmblemId == emblemId;
    return found;
}

// Checks no limit; the caller has to ask RoomIn first.
static void Add(Possessions& owned, const InventoryInfo& reward)
{
    switch (reward.Type) {
    case eInventoryType::Jewel:
        owned.userJewel.FreeJewel += reward.Count;
        break;
    case eInventoryType::Gold:
        owned.userGold.GoldIdFree += reward.Count;
        break;
    case eInventoryType::Stamina:
        owned.userInfo.UserStamina += reward.Count;
        break;
    case eInventoryType::Item:
    case eInventoryType::Equip:
        AddStock(StocksOf(owned, reward), reward);
        break;
    case eInventoryType::Emblem:   // one of a kind; who has it keeps it
        if (!EmblemsIn(owned, reward.Id))
            owned.userEmblemList.Add({.EmblemId = reward.Id});
        break;
    default:
        // Thrown before Give writes anything, so the rewards that came earlier in the same call
        // aren't saved either.
        throw std::invalid_argument("nobody can be given a reward of type " +
                                    std::to_string(static_cast<int>(reward.Type)) + " yet");
    }
}

// -1 for what the game reckons by itself
static int StockIn(const Possessions& owned, const InventoryInfo& good)
{
    switch (good.Type) {
    case eInventoryType::Jewel:
        return owned.userJewel.FreeJewel;
    case eInventoryType::Gold:
        return owned.userGold.GoldIdFree;
    case eInventoryType::Item:
    case eInventoryType::Equip:
        for (const InventoryInfo& stock : StocksOf(owned, good))
            if (stock.Id == good.Id)
                return stock.Stock;
        // A good without an entry is one he has none of, which differs from the -1 of a type that
        // isn't counted here.
        return 0;
    case eInventoryType::Emblem:
        return EmblemsIn(owned, good.Id);
    default:
        return -1;
    }
}

static int RoomIn(const Possessions& owned, const LimitSetting& limit, const InventoryInfo& good)
{
    int most = good.Type == eInventoryType::Jewel   ? limit.LimitFreeJewel
               : good.Type == eInventoryType::Gold  ? limit.LimitGold
               : good.Type == eInventoryType::Equip ? limit.LimitEquipmentNum
               : good.Type == eInventoryType::Item  ? MAX_STOCK
                                                    : MAX_STAMINA;
    // Bought gold takes up room under the same limit as free gold: with a limit of 1000, 300
    // bought and 500 free, there is room for 200. Bought jewels aren't counted against theirs.
    int bought = good.Type == eInventoryType::Gold ? owned.userGold.GoldIdPay : 0;
    // The -1 of an uncounted type is raised to 0, or it would add one to the room. The result is
    // below zero when he already holds more than the limit.
    return most - bought - std::max(0, StockIn(owned, good));
}

bool Rewards::Give(Player& player, const List<InventoryInfo>& rewards)
{
    auto owned = player.Read<Possessions>();
    LimitSetting limit = player.Read<Rules>().iniSetting.limit;
    bool isAllTaken = true;
    // A reward is taken whole or not at all. With 9995 of an item there is room for 4, so 10 more
    // are refused and the answer is false, but the rewards after it are still tried.
    for (const InventoryInfo& reward : rewards)
        if (reward.Count <= RoomIn(owned, limit, reward))
            Add(owned, reward);
        else
            isAllTaken = false;
    player.Write(owned);
    return isAllTaken;
}

List<InventoryInfo> Rewards::ForSurplus(int teamExp)
{
    constexpr int EXP_OF_A_COIN = 2;
    if (teamExp <= 0)
        return {};
    // Rounded up, so that a single point still brings a coin: 1 and 2 give 1, 3 gives 2. Nothing
    // is handed out here; the caller has to pass the list on to Give.
    InventoryInfo coins = Coins(eCurrencyId::CounterStopCoin, (teamExp + EXP_OF_A_COIN - 1) / EXP_OF_A_COIN);
    coins.Received = coins.Count;
    return {coins};
}

void Rewards::PayJewels(UserJewel& purse, int price, bool isPaidOnly)
{
    // With 30 free and 100 paid jewels, a price of 50 takes all 30 free ones and 20 paid ones.
    // Where only paid ones count, it takes 50 of those. The check comes before both subtractions,
    // so a refusal leaves the purse as it was.
    int free = isPaidOnly ? 0 : std::min(purse.FreeJewel, price);
    if (purse.Jewel < price - free)
        throw Refusal("You haven't got enough jewels for this.");
    purse.FreeJewel -= free;
    purse.Jewel -= price - free;
}

bool Rewards::Take(Player& player, const InventoryInfo& item)
{
    auto owned = player.Read<Possessions>();
    // An item without an entry and one with too small a stock both end in false, and the
    // possessions are written only after a payment.
    for (InventoryInfo& stock : StocksOf(owned, item))
        if (stock.Id == item.Id && stock.Stock >= item.Count) {
            stock.Stock -= item.Count;
            player.Write(owned);
            return true;
        }
    return false;
}

int Rewards::StockOf(const Player& player, const InventoryInfo& good)
{
    return StockIn(player.Read<Possessions>(), good);
}

Shared<UserStaminaInfo> Rewards::StaminaOf(const UserInfo& user)
{
    return MakeShared<UserStaminaInfo>(UserStaminaInfo{user.UserStamina, user.StaminaFullRecoveryTime});
}

int Rewards::RoomFor(const Player& player, const InventoryInfo& good)
{
    // Give needs the room below zero to turn rewards away, but a caller who asks how much fits
    // gets 0.
    return std::max(0, RoomIn(player.Read<Possessions>(), player.Read<Rules>().iniSetting.limit, good));
}
