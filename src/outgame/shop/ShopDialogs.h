// What the shops ask and tell around a purchase.
#pragma once

#include "data/ShopRecords.h"
#include "engine/base/Callback.h"
#include "engine/base/Dictionary.h"

enum class eCurrencyId : int;
struct InventoryInfo;

namespace Dialogs {

void OpenItemDetail(const ShopItem& item);
void OpenShopShortage(eCurrencyId currencyId, int quantity, Action<> callback);   // called once he has bought some

void OpenShopClanJoinConfirm();   // where its coins are won

// One good. The question stays open until the answer has come.
struct ShopPurchase {
    std::string itemName;
    int64_t beforeItemNum, afterItemNum;
    eCurrencyId currencyId;
    int64_t beforeCurrencyNum, afterCurrencyNum;
};
void OpenShopConfirm(const ShopItem& item, Action<> onClickButtonOK);
void OpenShopBuyComplete(const ShopPurchase& purchase, Action<> callbackOkButton = nullptr);

// Several at once
struct ShopBulkPurchase {
    int sumPrice;
    eCurrencyId currencyId;
    List<ShopItemShort> items;
    Dictionary<int, int> ownItemNumBeforeBuy;   // by their ids
};
void OpenShopScrollConfirm(const ShopBulkPurchase& purchase, Action<> onClickButtonOK);
void OpenShopBuyScrollComplete(const ShopBulkPurchase& purchase);

// What he has sold, and the gold that he had before and has now
void OpenShopSellResult(const List<InventoryInfo>& sold, Action<> callback);

// Other goods for a price. He may buy what is missing for that first.
void OpenShopReset(const ShopInfo& shop, Action<> callbackOK, Action<> callbackChargeCurrency);
void OpenShopResetItemConfirm(const ShopInfo& shop, Action<> callback);   // some goods stay

// Memories: sends the purchase itself. `onExec` gets what is to be told afterwards, such as a higher price.
void OpenShopMemoryPieceConfirm(const Shared<ShopItem>& item, Action<Action<>> onExec, Action<> onRefused = nullptr);

// The trader who comes for a while
void OpenShopArrival(Action<> callbackClose);
void OpenLimitedShopNowClose(int64_t closeTime, Action<> okCallback);
void OpenLimitedShopClosed();

}
