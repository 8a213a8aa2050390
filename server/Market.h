// The shops as one player finds them: what they offer him, until when, and what he has bought there. What is bought is
// looked up here, with its price; the game only names the places in the shop.
//
//     Market market(visit);
//     market.Buy(eSystemId::NORMAL_SHOP, {31, 34}, goldThatHeWasShown, answer);
//     market.Save();
#pragma once

#include "data/ShopRecords.h"
#include "server/Api.h"
#include "server/MasterBook.h"

enum class eCurrencyId : int;
enum class eSystemId : int;
struct ShopBuyReceiveParam;
struct ShopResetReceiveParam;

class Market {
public:
    explicit Market(Visit& visit);   // whose time has come has new goods
    void Save() { visit.player.Write(books); }

    const List<Shared<ShopInfo>>& Shops() const { return books.market.shops; }   // that are open to him
    Shared<ShopInfo> Find(eSystemId shop) const;                                 // refused while it is closed

    // One of each; all or nothing
    void Buy(eSystemId shop, const List<int>& slots, int shownCurrency, ShopBuyReceiveParam& answer);
    void BuyMemories(int slot, int purchases, int shownPrice, int shownCurrency, ShopBuyReceiveParam& answer);
    void Reset(eSystemId shop, int shownCurrency, ShopResetReceiveParam& answer);   // other goods at once

    // The trader passes by after some won quests, has a rest of an hour, and comes three times a day at most.
    static List<Shared<LimitedShop>> MeetTrader(Visit& visit, int wins);
    void GreetTrader();
    void SendTraderAway(int64_t closeTime);   // as the game knows it

private:
    // The first time the trader waits until the player comes.
    enum { UNKNOWN, WAITING, KNOWN };
    struct Stalls {
        void Fields(FieldList& list);

        List<Shared<ShopInfo>> shops;
        int lastSlot = 0;   // no place has the number of an earlier one, so nobody gets what he didn't see
        int wins = 0;       // since the trader was there last
        int traderKnown = UNKNOWN;
    };
    struct Books {
        void Fields(FieldList& list);

        Stalls market;
        List<Shared<LimitedShop>> limitedShop;   // home tells of it, too
    };
    struct Counter;
    static const Counter COUNTERS[], TRADER;

    bool IsOpen(eSystemId shop);
    void UnpackTrader(ShopInfo& trader);
    Shared<ShopInfo> Known(const List<Shared<ShopInfo>>& shops, const Counter& counter) const;
    void Fill(ShopInfo& shop, const Counter& counter);
    void FillWithStock(ShopInfo& shop, const Counter& counter);
    void FillWithMemories(ShopInfo& shop);
    ShopItem& Offer(ShopInfo& shop, eCurrencyId currency, const Query& good, int column);
    int MemoriesNeeded(int materialId);
    int64_t Holding(eCurrencyId currency) const;
    void Pay(eCurrencyId currency, int64_t price, int shown);
    void HandOver(eCurrencyId currency, const List<InventoryInfo>& goods, ShopBuyReceiveParam& answer);
    template <class Answer>
    void TellPurse(eCurrencyId currency, Answer& answer) const;   // what is left in it

    Visit& visit;
    MasterBook book;
    int level;   // the player's
    Books books;
};
