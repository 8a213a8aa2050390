// Between the game and the store of the device. The game calls the store by the functions of `Payment`; what the store
// has to say comes back as messages to IABManager, which tells the purchase controller.
//
//     store call             is answered, later, by one of
//     init                   BillingSupported, BillingNotSupported
//     queryInventory         QueryInventorySucceeded, QueryInventoryFailed
//     purchaseProduct        PurchaseSucceeded, PurchaseCancelled, PurchaseFailed
//     consumeProduct         ConsumePurchaseSucceeded, ConsumePurchaseFailed
#pragma once

#include "engine/scene/Component.h"
#include "outgame/store/StoreRecords.h"

// A store. It never answers within the call.
class BillingPlugin : public Component {
public:
    virtual void init(const std::string& publicKey) = 0;
    virtual void queryInventory(const List<std::string>& productIds) = 0;
    virtual void purchaseProduct(const std::string& productId, const std::string& developerPayload) = 0;
    virtual void consumeProduct(const std::string& productId) = 0;

    virtual bool IsAsking() const { return false; }   // the player, whether he wants to pay. The game waits meanwhile
};

// Who hears of the store
class IPaymentCallback {
public:
    virtual ~IPaymentCallback() = default;

    virtual void evInitializeSucceeded() = 0;
    virtual void evInitializeFailed(const std::string& error) = 0;
    virtual void evGetProductListSucceeded(const List<PaymentSkuInfo>& infos) = 0;
    virtual void evGetProductListFailed(const std::string& error) = 0;
    virtual void evPurchaseSucceeded(const GooglePurchase& purchase) = 0;
    virtual void evPurchaseFailed(const std::string& error) = 0;
    virtual void evPurchaseCancelled() = 0;
    virtual void evConsumePurchaseSucceeded() = 0;
    virtual void evConsumePurchaseFailed(const std::string& error) = 0;
};

class IABManager final : public Component {
public:
    static Ref<IABManager> Instance() { return instance; }

    void SetPlugin(Ref<BillingPlugin> store) { plugin = store; }
    Ref<BillingPlugin> Plugin() const { return plugin; }   // none: nothing can be bought on this device

    // One listener at a time. Nobody hears what comes while there is none.
    void initialize(IPaymentCallback* callback) { evCallback = callback; }
    void finalize() { evCallback = nullptr; }

    // The store's messages, with records as JSON text
    void BillingSupported();
    void BillingNotSupported(const std::string& error);
    void QueryInventorySucceeded(const std::string& json);
    void QueryInventoryFailed(const std::string& error);
    void PurchaseSucceeded(const std::string& json);
    void PurchaseCancelled();
    void PurchaseFailed(const std::string& error);
    void ConsumePurchaseSucceeded(const std::string& json);
    void ConsumePurchaseFailed(const std::string& error);

private:
    void Wake() override { instance = this; }

    static inline Ref<IABManager> instance;
    Ref<BillingPlugin> plugin;
    IPaymentCallback* evCallback = nullptr;
};

namespace Payment {

void purchaseInit(const std::string& publicKey);
void requestProductList(const List<std::string>& productIds);
void purchaseProduct(const std::string& productId);
void consumePurchase(const std::string& productId);

}
