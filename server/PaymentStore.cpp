/*
 * Sells products for play money and remembers each sale in a database of its own. Answer takes a
 * device's request as JSON, and the private methods behind it list, sell or consume. The game's
 * server comes in by FindPaid instead, to learn whether a receipt is real before it gives jewels.
 * A purchase goes from held to consumed, and its row stays in the books.
 */
#include "server/PaymentStore.h"

#include "core/util/Cryptographer.h"
#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "outgame/store/PlayMoneyStore.h"
#include "server/PaymentProducts.h"

static constexpr char CURRENCY[] = "¤";
static const char* const STORE_TABLES = R"(
    CREATE TABLE IF NOT EXISTS purchase (order_id TEXT PRIMARY KEY, customer TEXT, product TEXT, receipt TEXT,
                                         signature TEXT, is_consumed INTEGER DEFAULT 0);)";

PaymentStore::PaymentStore(const std::string& file)
{
    // With WAL, synchronous=FULL brings each change to the disk before it counts as done, so a
    // sale that was answered outlasts a power cut.
    if (!books.OpenWritable(file) || !books.Exec("PRAGMA journal_mode=WAL; PRAGMA synchronous=FULL;") ||
        !books.Exec(STORE_TABLES))
        throw DatabaseError("can't use the store's books in '" + file + "': " + books.LastError());
}

std::string PaymentStore::Answer(const std::string& what, const std::string& request, int64_t time)
{
    // Held for the whole request, so no other thread can buy between the look at what is held and
    // the new row in Sell. The methods called below don't lock, and one thread can't lock a
    // std::mutex twice, so they mustn't call FindPaid.
    std::lock_guard guard(lock);
    StoreRequest asked;
    if (!FromJson(request, asked) || asked.customer.empty())
        throw std::invalid_argument("the store doesn't understand what it is asked");
    if (what == "inventory")
        return ToJson(TellInventory(asked.customer, asked.productIds));
    if (asked.productIds.Count() == 1 && what == "buy")
        return ToJson(Sell(asked.customer, asked.productIds[0], time));
    if (asked.productIds.Count() == 1 && what == "consume")
        return ToJson(Consume(asked.customer, asked.productIds[0]));
    throw std::invalid_argument("the store can't " + what);
}

// Products that aren't in the table are left out without an error. A price of 12000 makes
// 12,000,000,000 micros, more than 32 bits hold, hence the int64_t.
StoreInventory PaymentStore::TellInventory(const std::string& customer, const List<std::string>& products)
{
    constexpr int64_t MICROS = 1'000'000;
    StoreInventory answer{.purchases = HeldFor(customer), .skus = {}};
    for (const std::string& id : products)
        if (const PaymentOffer* offer = PaymentOffer::Find(id))
            answer.skus.Add({.productId = id,
                             .type = "inapp",
                             .price = std::to_string(offer->price) + CURRENCY,
                             .price_currency_code = CURRENCY,
                             .title = offer->name,
                             .price_amount_micros = offer->price * MICROS,
                             .description = offer->text,
                             .itemType = "inapp"});
    return answer;
}

List<GooglePurchase> PaymentStore::HeldFor(const std::string& customer)
{
    PreparedQuery query = books.PreparedQuery(
        "SELECT receipt, signature FROM purchase WHERE customer = ? AND NOT is_consumed ORDER BY rowid");
    query.BindText(1, customer);
    List<GooglePurchase> held;
    while (query.Step()) {
        GooglePurchase purchase;
        FromJson(query.GetText(0), purchase);
        // The receipt was written before these two fields were set, so they are filled in from the
        // row. The text must stay as it is, letter by letter, because FindPaid compares it whole.
        purchase.originalJson = query.GetText(0);
        purchase.signature = query.GetText(1);
        held.Add(purchase);
    }
    return held;
}

// Play money is always there, so whoever buys has paid.
GooglePurchase PaymentStore::Sell(const std::string& customer, const std::string& product, int64_t time)
{
    if (!PaymentOffer::Find(product))
        throw std::invalid_argument("the store doesn't sell " + product);
    // A held product must be consumed before it is sold again.
    for (const GooglePurchase& held : HeldFor(customer))
        if (held.productId == product)
            throw std::invalid_argument(product + " is already held");
    GooglePurchase purchase;
    purchase.packageName = "starloom";
    purchase.orderId = Cryptographer::generateGuid();
    purchase.productId = product;
    purchase.type = "inapp";
    purchase.purchaseTime = time;
    purchase.purchaseState = GooglePurchase::GooglePurchaseState::Purchased;
    purchase.purchaseToken = Cryptographer::generateGuid();
    purchase.originalJson = ToJson(purchase);
    purchase.signature = Cryptographer::generateGuid();   // a word that only these books know beside the receipt
    PreparedQuery added = books.PreparedQuery(
        "INSERT INTO purchase (order_id, customer, product, receipt, signature) VALUES (?, ?, ?, ?, ?)");
    int column = 0;
    // Parameters of a SQLite statement count from 1, and the values follow the order of the
    // columns above.
    for (const std::string& value : {purchase.orderId, customer, product, purchase.originalJson, purchase.signature})
        added.BindText(++column, value);
    added.Step();
    return purchase;
}

GooglePurchase PaymentStore::Consume(const std::string& customer, const std::string& product)
{
    for (const GooglePurchase& held : HeldFor(customer))
        if (held.productId == product) {
            // Marked, not deleted: FindPaid doesn't look at is_consumed, so a receipt can still be
            // handed in again when its first answer got lost.
            PreparedQuery changed = books.PreparedQuery("UPDATE purchase SET is_consumed = 1 WHERE order_id = ?");
            changed.BindText(1, held.orderId);
            changed.Step();
            return held;
        }
    throw std::invalid_argument(product + " isn't held");
}

std::optional<PaymentStore::Order> PaymentStore::FindPaid(const std::string& receipt, const std::string& signature)
{
    std::lock_guard guard(lock);
    PreparedQuery query =
        books.PreparedQuery("SELECT order_id, customer, product FROM purchase WHERE receipt = ? AND signature = ?");
    query.BindText(1, receipt);
    query.BindText(2, signature);
    if (!query.Step())
        return {};
    return Order{query.GetText(0), query.GetText(1), query.GetText(2)};
}
