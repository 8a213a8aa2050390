// What is sold for money. The store takes the price, and the game's server gives what was bought.
#pragma once

#include "data/InventoryInfo.h"

#include <span>

struct PaymentOffer {
    enum Kind { JEWELS, MONTHLY, SEASON };   // MONTHLY: purchases are counted anew each month

    int id;   // a season pack's is its row in `season_pack`
    const char* storeId;
    const char* name;
    const char* text;
    int price;    // in play money
    int jewels;   // at once
    int icon;
    int limit = 0;   // of purchases; 0: none
    Kind kind = JEWELS;
    InventoryInfo daily = {};   // what a season pack gives each day

    static bool IsTrainingPack(int id);   // more training quests each day

    // What is taken out can't be given any more either to whoever has paid for it and still waits.
    static std::span<const PaymentOffer> All();
    static const PaymentOffer* Find(const std::string& storeId);
};
