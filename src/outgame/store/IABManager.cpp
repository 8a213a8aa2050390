/*
 * Passes the store's messages on to the one listener, and the game's calls on to the plugin.
 * Messages with records are first read from JSON, and text that can't be read is reported as a
 * failure. The functions of Payment use the instance and its plugin untested, so both must be set
 * before the first call.
 */
#include "outgame/store/IABManager.h"

#include "engine/base/Json.h"

static constexpr char UNREADABLE[] = "the store's answer can't be read";

void IABManager::BillingSupported()
{
    if (evCallback)
        evCallback->evInitializeSucceeded();
}

void IABManager::BillingNotSupported(const std::string& error)
{
    if (evCallback)
        evCallback->evInitializeFailed(error);
}

// Of purchases that wait for their end the first one is handed on. The next one follows at the next query.
void IABManager::QueryInventorySucceeded(const std::string& json)
{
    StoreInventory answer;
    // Unreadable text fails the query as a whole: neither the products nor a waiting purchase is
    // handed on.
    if (!FromJson(json, answer))
        return QueryInventoryFailed(UNREADABLE);
    List<PaymentSkuInfo> infos;
    for (const GoogleSkuDetail& sku : answer.skus)
        infos.Add(PaymentSkuInfo(sku));
    if (evCallback)
        evCallback->evGetProductListSucceeded(infos);
    // The products go out first, so the listener has them when the waiting purchase arrives. He is
    // tested again because he may have called finalize while he heard the list.
    if (evCallback && !answer.purchases.IsEmpty())
        evCallback->evPurchaseSucceeded(answer.purchases[0]);
}

void IABManager::QueryInventoryFailed(const std::string& error)
{
    if (evCallback)
        evCallback->evGetProductListFailed(error);
}

void IABManager::PurchaseSucceeded(const std::string& json)
{
    GooglePurchase purchase;
    if (!FromJson(json, purchase))   // if it was paid, the store tells of it again at the next query
        return PurchaseFailed(UNREADABLE);
    if (evCallback)
        evCallback->evPurchaseSucceeded(purchase);
}

void IABManager::PurchaseCancelled()
{
    if (evCallback)
        evCallback->evPurchaseCancelled();
}

void IABManager::PurchaseFailed(const std::string& error)
{
    if (evCallback)
        evCallback->evPurchaseFailed(error);
}

// The record isn't read, and the listener's event carries no product, so he has to remember which
// purchase he had consumed.
void IABManager::ConsumePurchaseSucceeded(const std::string&)
{
    if (evCallback)
        evCallback->evConsumePurchaseSucceeded();
}

void IABManager::ConsumePurchaseFailed(const std::string& error)
{
    if (evCallback)
        evCallback->evConsumePurchaseFailed(error);
}

void Payment::purchaseInit(const std::string& publicKey) { IABManager::Instance()->Plugin()->init(publicKey); }
void Payment::requestProductList(const List<std::string>& productIds)
{
    IABManager::Instance()->Plugin()->queryInventory(productIds);
}
void Payment::purchaseProduct(const std::string& productId)
{
    IABManager::Instance()->Plugin()->purchaseProduct(productId, "");
}
void Payment::consumePurchase(const std::string& productId)
{
    IABManager::Instance()->Plugin()->consumeProduct(productId);
}
