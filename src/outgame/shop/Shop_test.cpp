/*
 * Checks two rules of the shop: which state ShopList gives a good, judged by money, bag and the
 * ticked basket, and how a reset divides the goods and lays them out in rows. The first needs a
 * running game with a player's gold and inventory. The second passes its goods and the time in
 * directly.
 */
#include "TestPlayingGame.h"
#include "data/UnitParameter.h"
#include "data/eCurrencyId.h"
#include "data/eSystemId.h"
#include "data/master/shop/MasterShopStaticPriceGroup.h"
#include "outgame/shop/EquipmentWearers.h"
#include "outgame/shop/MemoryPieces.h"
#include "outgame/shop/PartsDialogShopReset.h"
#include "outgame/shop/ShopList.h"

#include <gtest/gtest.h>

// Ids below 100000 become items, the others equipment. The slot equals the id, which lets the
// renewal test name its goods by slot.
static Shared<ShopItem> Good(int id, int price, int num = 1, eCurrencyId currency = eCurrencyId::GoldIdAll)
{
    auto item = MakeShared<ShopItem>();
    item->Type = id < 100000 ? eInventoryType::Item : eInventoryType::Equip;
    item->SlotId = item->ItemId = id;
    item->Num = num;
    item->Price = MakeShared<Price>(Price{static_cast<int>(currency), price});
    return item;
}

struct Goods : testing::Test, PlayingGame {
    static constexpr int BISCUIT = 20001, MEMORY = 31001;
    Goods() { UserData::Instance()->UpdateFreeGold(1000); }
};

TEST_F(Goods, CanBeHadAsFarAsMoneyAndBagAllow)
{
    using enum ShopList::State;
    UserData::Instance()->updateUserInventory(eInventoryType::Item, BISCUIT, 9990);
    Shared<ShopItem> one = Good(20002, 400), other = Good(20003, 400), sold = Good(20002, 1);
    sold->Sold = 1;
    ShopBasket nothing, one_ticked{{one}, 400}, two_ticked{{one, other}, 800};
    struct Case {
        Shared<ShopItem> item;
        ShopBasket basket;
        ShopList::State expected;
    };
    // With 1000 gold, a basket of 400 leaves room for 300, while 800 + 300 is too much and locks
    // the good. One that is ticked itself stays available. The arena good costs 0, so it's the
    // other currency that locks it. 9990 biscuits and 9 more make 9999, which still fits; 10 more
    // don't, nor do 9 with 5 in the basket.
    for (const auto& [item, basket, expected] :
         {Case{Good(20002, 1000), nothing, AVAILABLE}, Case{Good(20002, 1001), nothing, TOO_DEAR},
          Case{Good(20002, 300), one_ticked, AVAILABLE}, Case{Good(20002, 300), two_ticked, LOCKED},
          Case{one, two_ticked, AVAILABLE}, Case{Good(20002, 0, 1, eCurrencyId::ArenaCoin), one_ticked, LOCKED},
          Case{sold, nothing, SOLD}, Case{Good(BISCUIT, 1, 9), nothing, AVAILABLE},
          Case{Good(BISCUIT, 1, 10), nothing, ENOUGH}, Case{Good(BISCUIT, 1, 9), {{Good(BISCUIT, 1, 5)}, 1}, ENOUGH}})
        EXPECT_EQ(expected, ShopList::StateOf(*item, eSystemId::NORMAL_SHOP, basket))
            << item->Num << " of " << item->ItemId << " for " << item->Price->CurrencyNum;
}

TEST(ShopRenewal, LeavesWhatWaitsForItsTime)
{
    List<Shared<ShopItem>> goods;
    auto add = [&](int slot, int renewal, int seq, bool isSold) {
        goods.Add(Good(slot, 1));
        goods.Last()->RenewalTime = renewal;
        goods.Last()->SeqId = seq;
        goods.Last()->Sold = isSold;
    };
    add(1, -1, -1, true);   // gone for good
    add(2, -1, -1, false);
    add(3, 5000, 2, true);   // back later
    add(4, 5000, 1, false);
    add(5, 0, -1, false);
    add(6, 900, 7, true);   // its time has come
    auto slots = [](const List<Shared<ShopItem>>& items) {
        std::string text;
        for (const Shared<ShopItem>& item : items)
            text += std::to_string(item->SlotId) + " ";
        return text;
    };
    // At time 1000 the two goods due at 5000 stay. Slot 1, sold and with no renewal time, is in
    // neither group.
    ShopUtility::ResetGoods groups = ShopUtility::CreateResetItemData(goods, 1000);
    EXPECT_EQ("4 3 ", slots(groups.staying));
    EXPECT_EQ("6 2 5 ", slots(groups.replaced));

    // Twelve pointers to one item are enough, since only the row sizes are compared.
    groups.replaced = List<Shared<ShopItem>>(12, Good(7, 1));
    std::string rows;
    for (const ShopDefine::ResetItemData& row : ShopUtility::RowsOf(groups))
        rows += std::to_string(row.ShopItemList.Count()) + " ";
    // Each group opens with a row without goods. Then the 2 staying ones share a row, and the 12
    // replaced ones split into 5, 5 and 2.
    EXPECT_EQ("0 2 0 5 5 2 ", rows);
}
