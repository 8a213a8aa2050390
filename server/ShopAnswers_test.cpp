/*
 * Plays a customer through the game's own client code against a local server, and checks both what
 * the client shows and what the server has kept. Exec sends the request added before it and gives
 * the text of a refusal, or an empty text when all went well. Each test starts with the shops
 * already fetched, because goods and slots are read from the client's data. Within a test the
 * order counts: later steps reckon with the money, goods and times left by earlier ones.
 */
#include "data/ShopRecords.h"
#include "data/eSystemId.h"
#include "outgame/shop/ShopRequests.h"
#include "outgame/shop/ShopUtility.h"
#include "server/TestQuests.h"

// A part of what the server keeps of a player. Written with server.Write, it gives him a stock
// that he hasn't earned.
struct Bag {
    void Fields(FieldList& list);
    List<InventoryInfo> materialList;
};
FIELDS(Bag, materialList)

struct Customers : QuestsOfServer {
    Customers() { Look(); }

    void Look()
    {
        ApiManager::Instance()->AddShopItemListPostParam({});
        EXPECT_EQ("", Exec());
    }
    // Reads what the client was last told, without asking the server. After a change on the server
    // alone, Look has to come first.
    static List<Shared<ShopItem>> Goods(eSystemId shop) { return user()->findShopInfo(shop)->ItemList; }
    static List<int> Slots(eSystemId shop)
    {
        List<int> slots;
        for (const Shared<ShopItem>& item : Goods(shop))
            slots.Add(item->SlotId);
        return slots;
    }
    // The last argument is the money that the client believes it has. A wrong amount is refused,
    // so each call has to reckon with what was spent before.
    std::string Buy(eSystemId shop, const List<int>& slots, int64_t held)
    {
        ApiManager::Instance()->AddShopBuyMultiplePostParam(
            {.systemId = static_cast<int>(shop), .slotIds = slots, .currentCurrencyNum = static_cast<int>(held)});
        return Exec();
    }
};

TEST_F(Customers, PayForWhatIsStillThere)
{
    using enum eSystemId;
    // This list shares the items, which keeps first and second alive when Load and Look replace
    // the client's data below.
    List<Shared<ShopItem>> goods = Goods(NORMAL_SHOP);
    const ShopItem &first = *goods[0], &second = *goods[1];
    int64_t gold = user()->TotalGold();
    int held = user()->SearchPossession(first.Type, first.ItemId);
    std::string before = Possessions();

    // Each of these has one thing wrong. In the second and third the first slot alone would be
    // fine, so they also show that a purchase is made as a whole or not at all.
    EXPECT_THAT(Buy(NORMAL_SHOP, {}, gold), HasSubstr("nothing"));
    EXPECT_THAT(Buy(NORMAL_SHOP, {first.SlotId, first.SlotId}, gold), HasSubstr("sold already"));
    EXPECT_THAT(Buy(NORMAL_SHOP, {first.SlotId, 99999}, gold), HasSubstr("other goods"));
    EXPECT_THAT(Buy(NORMAL_SHOP, {first.SlotId}, gold - 1), HasSubstr("has changed"));
    EXPECT_THAT(Buy(LIMITED_SHOP, {first.SlotId}, gold), HasSubstr("closed"));
    // Fetches the player anew, so the comparison is with what the server holds and not with what
    // the client remembers.
    Load();
    EXPECT_EQ(before, Possessions());

    int64_t left = gold - first.Price->CurrencyNum - second.Price->CurrencyNum;
    EXPECT_EQ("", Buy(NORMAL_SHOP, {first.SlotId, second.SlotId}, gold));
    EXPECT_EQ(left, user()->TotalGold());
    // Holds as long as the second article isn't the same item as the first.
    EXPECT_EQ(held + first.Num, user()->SearchPossession(first.Type, first.ItemId));
    EXPECT_THAT(Buy(NORMAL_SHOP, {first.SlotId}, left), HasSubstr("sold already"));

    // He finds it like that again.
    Load();
    Look();
    EXPECT_EQ(left, user()->TotalGold());
    // The goods keep their order, so 0 is one that he bought and 2 is one that he left.
    EXPECT_TRUE(Goods(NORMAL_SHOP)[0]->IsSold());
    EXPECT_FALSE(Goods(NORMAL_SHOP)[2]->IsSold());
}

TEST_F(Customers, FindOtherGoodsAfterSomeHours)
{
    using enum eSystemId;
    List<int> before = Slots(NORMAL_SHOP);
    Look();
    EXPECT_EQ(before, Slots(NORMAL_SHOP));
    int times = 0;
    auto goOn = Bind(ApiManager::Instance(), [&times] { times++; });
    // False means that nothing is due, and goOn has been called at once. When the goods are too
    // old it returns true, and goOn is called only later, once the new ones are there.
    EXPECT_FALSE(ShopUtility::CheckUpdateNormalShop(goOn, nullptr));
    EXPECT_EQ(1, times);

    int64_t renewal = user()->findShopInfo(NORMAL_SHOP)->NextRenewalTime;
    // Only the server's clock moves at first. The client still shows the old goods then, and
    // buying one of them must be refused rather than give him something else.
    server.Obey("time " + DateTime(renewal + 1).ToString("yyyy/MM/dd HH:mm:ss"));
    EXPECT_THAT(Buy(NORMAL_SHOP, {before[0]}, user()->TotalGold()), HasSubstr("other goods"));
    user()->TimeData.Set(renewal + 1);
    EXPECT_TRUE(ShopUtility::CheckUpdateNormalShop(goOn, nullptr));
    // The new goods are asked for over several frames, so the second call can't be expected right
    // away.
    EXPECT_TRUE(game.FramesUntil([&] { return times == 2; }));
    for (int slot : Slots(NORMAL_SHOP))
        EXPECT_FALSE(before.Contains(slot));
}

TEST_F(Customers, GetMemoriesOfTheirCharactersAtARisingPrice)
{
    using enum eSystemId;
    // COINS is what the player owns at the start; the sums below are taken from it.
    constexpr int JOSS = 31002, STRANGER = 31003, COINS = 150;
    auto buy = [&](int slot, int number, int price, int held) {
        ApiManager::Instance()->AddShopBuyPostParam({.systemId = static_cast<int>(MEMORY_PIECE_SHOP),
                                                     .slotId = slot,
                                                     .currentCurrencyNum = held,
                                                     .number = number,
                                                     .totalPrice = price});
        return Exec();
    };
    EXPECT_THAT(buy(STRANGER, 1, 1, COINS), HasSubstr("other goods"));
    // Twenty pieces at 1 and one at 2 make 22, so 21 is too little.
    EXPECT_THAT(buy(JOSS, 21, 21, COINS), HasSubstr("price has changed"));   // twenty have the first one
    // Nothing for nothing is refused as well, though the sum would be right.
    EXPECT_THAT(buy(JOSS, 0, 0, COINS), HasSubstr("price has changed"));
    EXPECT_THAT(buy(JOSS, 3, 2, COINS), HasSubstr("price has changed"));
    EXPECT_THAT(buy(JOSS, 3, 3, COINS + 1), HasSubstr("has changed"));
    int held = user()->SearchPossession(eInventoryType::Item, JOSS);
    EXPECT_EQ("", buy(JOSS, 20, 20, COINS));
    // The price goes by all that he has bought so far, not by the single purchase: after twenty,
    // the next piece costs 2. Together that makes 22 coins for 21 pieces.
    EXPECT_THAT(buy(JOSS, 1, 1, COINS - 20), HasSubstr("price has changed"));
    EXPECT_EQ("", buy(JOSS, 1, 2, COINS - 20));
    EXPECT_EQ(held + 21, user()->SearchPossession(eInventoryType::Item, JOSS));
    EXPECT_EQ(COINS - 22, user()->MemoryPieceCoin());
    Look();
    EXPECT_EQ(21, user()->findShopItem(MEMORY_PIECE_SHOP, JOSS)->ExchangeCount);

    // All his stars together take 400.
    server.Write(user()->UserInfo->ViewerId, Bag{{{.Id = JOSS, .Type = eInventoryType::Item, .Stock = 399}}});
    // From 399 this piece makes 400, and the next one is refused although he could pay for it.
    // Both still cost 2, because the price follows the pieces bought and not the stock. He holds
    // 128 coins before this and 126 after it.
    EXPECT_EQ("", buy(JOSS, 1, 2, COINS - 22));
    EXPECT_THAT(buy(JOSS, 1, 2, COINS - 24), HasSubstr("no use"));
}

TEST_F(Customers, GetOtherGoodsForAPrice)
{
    using enum eSystemId;
    auto reset = [&](eSystemId shop, int64_t held) {
        ApiManager::Instance()->AddShopResetPostParam(
            {.systemId = static_cast<int>(shop), .currentCurrencyNum = static_cast<int>(held)});
        return Exec();
    };
    int64_t jewels = user()->TotalJewelNum();
    List<int> before = Slots(NORMAL_SHOP);
    // The amount has to be exact; claiming one jewel too many is refused although he has enough
    // for the price of 20.
    EXPECT_THAT(reset(NORMAL_SHOP, jewels + 1), HasSubstr("has changed"));
    EXPECT_THAT(reset(MEMORY_PIECE_SHOP, 150), HasSubstr("no other goods"));
    EXPECT_EQ("", reset(NORMAL_SHOP, jewels));
    EXPECT_EQ(jewels - 20, user()->TotalJewelNum());
    EXPECT_FALSE(before.Contains(Slots(NORMAL_SHOP)[0]));

    // What comes back by itself stays, with what he has bought of it.
    int first = Slots(COUNTER_STOP_SHOP)[0];
    EXPECT_EQ("", Buy(COUNTER_STOP_SHOP, {first}, user()->CounterStopCoin()));
    EXPECT_EQ("", reset(COUNTER_STOP_SHOP, user()->CounterStopCoin()));
    EXPECT_EQ(first, Slots(COUNTER_STOP_SHOP)[0]);
    EXPECT_EQ(1, Goods(COUNTER_STOP_SHOP)[0]->PurchaseCount);
    // Bought once and still on sale, so this article can be bought more than once.
    EXPECT_FALSE(Goods(COUNTER_STOP_SHOP)[0]->IsSold());
}

TEST_F(Customers, MeetATraderOnTheRoad)
{
    using enum eSystemId;
    constexpr int QUEST = 11001001;
    auto win = [&] {
        EXPECT_EQ("", Start(QUEST));
        EXPECT_EQ("", Finish(QUEST));
    };
    auto trader = [] { return user()->findShopInfo(LIMITED_SHOP); };
    win();
    EXPECT_TRUE(user()->LimitedShopList.IsEmpty());   // his level is too low

    Profile profile{*user()->UserInfo};
    // Written to the server only. The next win is reckoned with level 18 there, whatever the
    // client still believes.
    profile.userInfo.TeamLevel = 18;
    server.Write(user()->UserInfo->ViewerId, profile);
    win();
    EXPECT_EQ(0, user()->LimitedShopList[0]->CloseTime);   // the first time she waits for him
    Look();
    int64_t closeTime = trader()->CloseTime;
    // Her hour begins with the first look at the shop and not with the win that brought her, so he
    // doesn't lose time before he knows of her.
    EXPECT_EQ(user()->NowUnixTime() + 3600, closeTime);
    EXPECT_EQ(2, trader()->RemainingAppearCount);
    // Kept from this visit, to try it after she has gone.
    int slot = Slots(LIMITED_SHOP)[0];

    // The close time is the one that the server gave for this visit.
    ApiManager::Instance()->AddShopCloseLimitedShopPostParam(
        {.systemId = static_cast<int>(LIMITED_SHOP), .appearCount = 1, .closeTime = closeTime});
    EXPECT_EQ("", Exec());
    EXPECT_THAT(Buy(LIMITED_SHOP, {slot}, user()->TotalGold()), HasSubstr("moved on"));
    // Emptied by hand, so that an entry found later can only come from a new win.
    user()->LimitedShopList.Clear();
    // Two wins bring nobody and the third brings her back.
    win();
    win();
    EXPECT_TRUE(user()->LimitedShopList.IsEmpty());
    win();
    ASSERT_EQ(1, user()->LimitedShopList.Count());
    // She has come anew, so her slots are fetched before one is bought.
    Look();
    EXPECT_EQ("", Buy(LIMITED_SHOP, {Slots(LIMITED_SHOP)[0]}, user()->TotalGold()));
}
