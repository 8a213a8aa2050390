// What the device's store tells of its products, and of what was paid there.
#pragma once

#include "engine/base/Fields.h"

struct GooglePurchase {
    enum class GooglePurchaseState : int { Purchased, Canceled, Refunded };
    void Fields(FieldList& list);

    std::string packageName, orderId, productId, developerPayload, type;
    int64_t purchaseTime = 0;
    GooglePurchaseState purchaseState = GooglePurchaseState::Canceled;
    std::string purchaseToken;
    std::string signature, originalJson;   // the receipt as the store has signed it
};

struct GoogleSkuDetail {
    void Fields(FieldList& list);

    std::string productId, type;
    std::string price;                 // as the store writes it: "$0.99"
    std::string price_currency_code;
    std::string title;
    int64_t price_amount_micros = 0;   // millionths of the currency
    std::string description, itemType;
};

struct StoreInventory {
    void Fields(FieldList& list);

    List<GooglePurchase> purchases;   // paid, and not yet consumed
    List<GoogleSkuDetail> skus;
};

// A product, whatever the store
struct PaymentSkuInfo {
    PaymentSkuInfo() = default;
    explicit PaymentSkuInfo(const GoogleSkuDetail& detail);

    std::string title, price, description, productId, currencyCode, currencySymbol, formattedPrice, type;
};
