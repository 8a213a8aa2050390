/*
 * Lists the fields of the store's records for serialization and turns a store's product details
 * into the neutral PaymentSkuInfo. The plain price is computed from the millionths, while the
 * currency symbol is cut out of the store's own text.
 */
#include "outgame/store/StoreRecords.h"

FIELDS(GooglePurchase, packageName, orderId, productId, developerPayload, type, purchaseTime, purchaseState,
       purchaseToken, signature, originalJson)
FIELDS(GoogleSkuDetail, productId, type, price, price_currency_code, title, price_amount_micros, description, itemType)
FIELDS(StoreInventory, purchases, skus)

// 990,000 millionths are "0.99", 120,000,000 are "120".
static std::string PriceOf(int64_t micros)
{
    constexpr int64_t MICROS = 1'000'000;
    std::string price = std::to_string(micros / MICROS);
    if (int64_t rest = micros % MICROS) {
        // Adding a million keeps the leading zeros: a rest of 50,000 becomes "1050000", is trimmed
        // to "105", and without its first digit gives "05".
        std::string digits = std::to_string(MICROS + rest);
        digits.resize(digits.find_last_not_of('0') + 1);
        price += "." + digits.substr(1);
    }
    return price;
}

// Separators stay: "$0.99" becomes "$.".
static std::string WithoutDigits(std::string text)
{
    std::erase_if(text, [](char letter) { return letter >= '0' && letter <= '9'; });
    return text;
}

PaymentSkuInfo::PaymentSkuInfo(const GoogleSkuDetail& detail)
    : title(detail.title), price(PriceOf(detail.price_amount_micros)), description(detail.description),
      productId(detail.productId), currencyCode(detail.price_currency_code),
      currencySymbol(WithoutDigits(detail.price)), formattedPrice(detail.price), type(detail.type)
{
}
