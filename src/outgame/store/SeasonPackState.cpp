/*
 * Works out from start and end times, in seconds, how a season pack stands and which products can
 * be sold. The caller passes in the current time, so the same input gives the same result. The
 * constructor of SeasonPackState settles the lock first, then whether the pack is reserved, and
 * the days left last, as they depend on it.
 */
#include "outgame/store/SeasonPackState.h"

#include "core/time/TimeUtil.h"
#include "engine/base/Log.h"
#include "outgame/store/eSeasonPackId.h"

static constexpr int64_t DAY = TimeUtil::DAY_SECOND;

// Rounds up: 6 days and 3 hours give 7, an end right now or in the past gives 0.
static int DaysUntil(int64_t end, int64_t now)   // one that has begun counts
{
    return static_cast<int>(std::max<int64_t>(0, end - now + DAY - 1) / DAY);
}

SeasonPackState::SeasonPackState(const PaymentProduct& product, int repurchaseDay, int64_t now)
{
    int64_t begin = product.seasonStartTime, end = product.seasonEndTime, activeEnd = product.activeSeasonEndTime;
    // A pack that is over, or was never bought and has end 0, keeps the defaults: open, not
    // reserved, no days.
    if (end <= now)
        return;
    // Whole days count here. With repurchaseDay 7, ten days left are locked, and 6 days and 3
    // hours give 6 and are open.
    isLocked = now < begin || (end - now) / DAY >= repurchaseDay;
    lockedUntil = end - repurchaseDay * DAY;
    isReserved = activeEnd > 0 ? activeEnd < now : now < begin;
    if (isReserved)
        return;
    // A next pack that begins on the date the active one ends counts as one run with it, so the
    // days go to the end of the next: active end and begin in 2 days, end in 9, gives 9. With a
    // gap they go to the active end only.
    bool isNextOnSameDay = activeEnd > 0 && DateTime(begin).Date() == DateTime(activeEnd).Date();
    isReserved = now < begin && !isNextOnSameDay;
    daysLeft = DaysUntil(isReserved ? activeEnd : end, now);
}

bool JewelProducts::IsTrainingPack(const PaymentProduct& product)
{
    auto id = eSeasonPackId(product.id);
    return product.IsSeasonPack() &&
           (id == eSeasonPackId::TRAINING_PACK_WEEKLY || id == eSeasonPackId::TRAINING_PACK_MONTHLY);
}

static int64_t EndOf(const PaymentProduct& product)
{
    try {
        return product.endTime.empty() ? 0 : DateTime::Parse(product.endTime).unixTime;
    } catch (const std::exception& error) {
        Log::Warning("the sale of " + product.storeProductId + " has no end: " + error.what());
        // A missing or unreadable end becomes 0, which OnSale takes for long over.
        return 0;
    }
}

// What the store has no price for can't be bought.
JewelProducts::List JewelProducts::OnSale(const List& products, int64_t now)
{
    List onSale;
    for (const PaymentProduct& product : products) {
        // A limit below 1 means no limit.
        bool isLeft = product.purchaseLimit < 1 || product.numberOfProductPurchased < product.purchaseLimit;
        if (isLeft && !product.price.empty() && EndOf(product) >= now)
            onSale.Add(product);
    }
    return onSale;
}

int JewelProducts::DaysOfTraining(const List& products, int64_t now)
{
    int64_t end = 0;
    for (const PaymentProduct& product : products)
        if (IsTrainingPack(product))
            end = std::max(end, product.seasonEndTime);
    return DaysUntil(end, now);
}
