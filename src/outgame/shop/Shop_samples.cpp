/*
 * Builds made-up goods and shops and hands them to the shop's dialogs as samples. Good makes the
 * plain item, InStock and Memory add the fields their dialogs need, and Leftovers and Several
 * gather items into a whole shop or purchase. Where a dialog takes callbacks, the samples pass
 * nullptr.
 */
#include "data/InventoryInfo.h"
#include "data/eCurrencyId.h"
#include "outgame/shop/ShopDialogs.h"
#include "ui/dialog/DialogSamples.h"

static ShopItem Good(eInventoryType type, int id, int count, eCurrencyId currency, int price)
{
    ShopItem item;
    item.Type = type;
    item.SlotId = item.ItemId = id;
    item.Num = count;
    item.Price = MakeShared<Price>(Price{static_cast<int>(currency), price});
    return item;
}
// Functions rather than values: each use gets a fresh item with its own Price, and nothing is
// built before a sample asks for it.
static const auto CAKE = [] { return Good(eInventoryType::Item, 20003, 5, eCurrencyId::GoldIdAll, 12500); };
static const auto BLADE = [] { return Good(eInventoryType::Equip, 100021, 1, eCurrencyId::GoldIdAll, 8000); };

static ShopItem InStock()
{
    ShopItem item = Good(eInventoryType::Item, 22003, 5, eCurrencyId::CounterStopCoin, 40);
    item.StockCount = 3;
    item.PurchaseCount = 1;
    // A Unix time far ahead, so that the renewal still lies in the future when the sample is
    // shown.
    item.RenewalTime = 2000000000;
    return item;
}

static ShopInfo Leftovers(int cost, eCurrencyId currency = eCurrencyId::CounterStopCoin)
{
    ShopInfo shop;
    shop.ResetCost = cost;
    shop.ResetCostId = static_cast<int>(currency);
    // One good with a stock and seven blades, eight in all.
    shop.ItemList = {MakeShared<ShopItem>(InStock())};
    for (int i = 0; i < 7; i++)
        shop.ItemList.Add(MakeShared<ShopItem>(BLADE()));
    return shop;
}

static Dialogs::ShopBulkPurchase Several()
{
    // 20500 is 12500 + 8000, the prices of the two goods. It's written out by hand, so it has to
    // follow when either price changes.
    return {20500, eCurrencyId::GoldIdAll, {ShopItemShort(CAKE()), ShopItemShort(BLADE())}, {{20003, 4}, {100021, 1}}};
}

static Shared<ShopItem> Memory()
{
    ShopItem item = Good(eInventoryType::Item, 31001, 1, eCurrencyId::MemoryPieceCoin, 2);
    item.ExchangeCount = 25;
    item.AvailableNum = 60;
    item.PriceGroup = 1;
    return MakeShared<ShopItem>(item);
}

SAMPLE_DIALOG(OpenItemDetail(CAKE()));
SAMPLE_DIALOG(OpenItemDetail(BLADE()));
SAMPLE_DIALOG(OpenShopShortage(eCurrencyId::ArenaCoin, 300, nullptr));
SAMPLE_DIALOG(OpenShopShortage(eCurrencyId::MemoryPieceCoin, 20, nullptr));
SAMPLE_DIALOG(OpenShopConfirm(CAKE(), nullptr));
SAMPLE_DIALOG(OpenShopConfirm(BLADE(), nullptr));
SAMPLE_DIALOG(OpenShopConfirm(InStock(), nullptr));
// The numbers fit a purchase of CAKE: 4 and 5 more make 9, and 85000 - 12500 = 72500.
SAMPLE_DIALOG(OpenShopBuyComplete({"Forty-Layer Cake", 4, 9, eCurrencyId::GoldIdAll, 85000, 72500}));
SAMPLE_DIALOG(OpenShopSellResult({{.Id = 20003, .Type = eInventoryType::Item, .Count = 3}}, nullptr));
SAMPLE_DIALOG(OpenShopSellResult({{.Id = 20003, .Type = eInventoryType::Item, .Count = 3},
                                  {.Id = 100021, .Type = eInventoryType::Equip, .Count = 1}},
                                 nullptr));
SAMPLE_DIALOG(OpenShopScrollConfirm(Several(), nullptr));
SAMPLE_DIALOG(OpenShopBuyScrollComplete(Several()));
SAMPLE_DIALOG(OpenShopReset(Leftovers(20, eCurrencyId::AllJewel), nullptr, nullptr));
// This and the next differ in nothing but the cost, a two-digit and a four-digit one.
SAMPLE_DIALOG(OpenShopResetItemConfirm(Leftovers(10), nullptr));
SAMPLE_DIALOG(OpenShopResetItemConfirm(Leftovers(9999), nullptr));
SAMPLE_DIALOG(OpenShopMemoryPieceConfirm(Memory(), nullptr));
SAMPLE_DIALOG(OpenLimitedShopNowClose(2000000000, nullptr));
SAMPLE_DIALOG(OpenLimitedShopClosed());
