// A store that takes play money, where the device has none of its own. It knows its customers by a secret of their
// devices, and keeps its books apart from the game's: what was ordered and paid, and which purchases the game has taken
// note of.
//
// A device asks it by POST store/inventory, store/buy and store/consume, with the records of
// outgame/store/PlayMoneyStore.h.
#pragma once

#include "engine/database/DBProxy.h"
#include "outgame/store/StoreRecords.h"

#include <mutex>
#include <optional>

class PaymentStore {
public:
    explicit PaymentStore(const std::string& file);

    // "buy" and the like. What can't be done is a std::invalid_argument, in words for a log.
    std::string Answer(const std::string& what, const std::string& request, int64_t time);

    struct Order {
        std::string id, customer, product;
    };
    // Whose receipt this is. Nothing for one that never came from here.
    std::optional<Order> FindPaid(const std::string& receipt, const std::string& signature);

private:
    StoreInventory TellInventory(const std::string& customer, const List<std::string>& products);
    GooglePurchase Sell(const std::string& customer, const std::string& product, int64_t time);
    GooglePurchase Consume(const std::string& customer, const std::string& product);
    List<GooglePurchase> HeldFor(const std::string& customer);

    std::mutex lock;   // devices and the game's server ask from threads of their own
    DBProxy books;
};
