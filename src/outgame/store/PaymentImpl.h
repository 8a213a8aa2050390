// Buys jewels for money, in the store of the device. One purchase after the other:
//
//     InitializePayment    our server's products, then what the store asks for them
//     StartPurchase        our server agrees -> the player pays in the store -> our server gives jewels for the receipt ->
//                          the store may forget the purchase
//
// What breaks off after the player has paid isn't lost: the store tells of it at the next InitializePayment, and it is
// brought to its end then.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Dictionary.h"
#include "outgame/store/IABManager.h"
#include "outgame/store/PaymentRequests.h"

// What the game shows while the store is busy. One that doesn't answer is given up.
class PaymentProcessDependOnGameImpl final {
public:
    void StartLoading(Action<> timeoutCallback = nullptr);
    void StopLoading();

private:
    Routine WatchForTimeout(Action<> timeoutCallback);

    Routine watching;
};

class PaymentImpl final : public Component, public IPaymentCallback {
public:
    static void AddLaunchSettings();

    using SuccessCallback = Action<std::string, int, int>;   // the product's name, its jewels, and all he has now

    // One of the last three is called. The first one is for a purchase that was left unfinished.
    struct GameCallbacks {
        SuccessCallback PurchaseSuccessCallback;
        Action<> ProductListSucceededCallback;
        Action<> ProductListFailedCallback;
        Action<> TimeoutCallback;
    };
    void InitializePayment(GameCallbacks callbacks);
    void FinalizePayment();

    void StartPurchase(const std::string& storeProductId, SuccessCallback purchaseSuccessCallback,
                       Action<std::string> purchaseFailedCallback, Action<> purchaseCancelCallback);

    Dictionary<std::string, PaymentProduct> Products;   // by their ids in the store, in the server's order
    std::string ProductCurrencyCode;

    // For the answer that brings the jewels
    void TryToShowBuyResultPopUp(int amount, int total);
    void TryToShowBuyResultPopUpSecond(int total);   // it had brought them before

    void evInitializeSucceeded() override;
    void evInitializeFailed(const std::string& error) override;
    void evGetProductListSucceeded(const List<PaymentSkuInfo>& infos) override;
    void evGetProductListFailed(const std::string& error) override;
    void evPurchaseSucceeded(const GooglePurchase& purchase) override;
    void evPurchaseFailed(const std::string& error) override;
    void evPurchaseCancelled() override;
    void evConsumePurchaseSucceeded() override;
    void evConsumePurchaseFailed(const std::string& error) override;

private:
    void Start() override;
    void OnDestroy() override { FinalizePayment(); }

    void Send(Shared<NetworkTask> task, Action<> onSuccess, Action<> onFailure = nullptr,
              Action<int> onResultCodeError = nullptr);
    void SendLog(const std::string& key, const std::string& message, Action<> next = nullptr);
    void OnItemList();
    void OnProductListFailed();
    void startSPPurchase(bool isFromAlert);
    void OpenPurchaseAlert();
    void PayInStore();
    void Consume();
    void TellFailed();
    PaymentSkuInfo SkuOf(const std::string& productId) const;   // without an id when the store doesn't sell it
    std::string NameOf(const std::string& productId) const;

    PaymentProcessDependOnGameImpl paymentProcessDependOnGame;
    GameCallbacks gameCallbacks;
    Action<std::string> purchaseFailedCallback;
    Action<> purchaseCancelCallback;
    List<PaymentSkuInfo> skuInfos;
    std::string selectedStoreProductId;
    GooglePurchase lastSucceededPurchase;   // until the store has forgotten it; then it has no order id
    bool isAlertAgree = false;
    bool receivePaymentFail = false;
    bool showBuyResultPopUpSecond = true;   // the player may not have seen yet what a purchase has brought
};
