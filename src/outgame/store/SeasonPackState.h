// How a pack stands that lasts for some days: how long it still runs, and whether the player can have the next one.
#pragma once

#include "outgame/store/PaymentRequests.h"

struct SeasonPackState {
    // The next one is sold from so many days before the end on.
    SeasonPackState(const PaymentProduct& product, int repurchaseDay, int64_t now);

    bool isLocked = false;
    int64_t lockedUntil = 0;
    bool isReserved = false;   // bought in advance
    int daysLeft = 0;          // 0: isn't told
};

namespace JewelProducts {

using List = ::List<PaymentProduct>;

bool IsTrainingPack(const PaymentProduct& product);
List OnSale(const List& products, int64_t now);          // to this player
int DaysOfTraining(const List& products, int64_t now);   // that are left of all training packs

}
