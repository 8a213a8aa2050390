/*
 * Checks the pack states, the filter of products on sale, and the short form of prices. The times
 * are fixed offsets from a constant NOW, so the results don't hang on the clock. The pack cases
 * run through one table, and each failure prints the name of its case.
 */
#include "outgame/store/SeasonPackState.h"

#include "core/time/TimeUtil.h"
#include "outgame/store/StoreRecords.h"

#include <gtest/gtest.h>

// An hour past a whole number of days since 1970, so NOW itself is no multiple of a day.
static constexpr int64_t DAY = TimeUtil::DAY_SECOND, NOW = 1000 * DAY + 3600;

static PaymentProduct Pack(int64_t begin, int64_t end, int64_t activeEnd = 0)
{
    PaymentProduct pack;
    pack.periodJewelPack = 1;
    pack.seasonStartTime = begin;
    pack.seasonEndTime = end;
    pack.activeSeasonEndTime = activeEnd;
    return pack;
}

TEST(SeasonPacks, CanBeBoughtAgainBeforeTheyEnd)
{
    struct Case {
        const char* what;
        PaymentProduct pack;
        bool isLocked, isReserved;
        int daysLeft;
    };
    // The repurchase limit is 7 days. In "ends soon" 6 days and 3 hours are 6 whole days, which
    // unlocks the pack, yet 7 are told, as daysLeft rounds up. In the last two cases the active
    // pack still runs: the next one begins on its last day, so 9 days are told, or two days after
    // it, so only the 5 of the active one are.
    for (const auto& [what, pack, isLocked, isReserved, daysLeft] : {
             Case{"never bought", Pack(0, 0), false, false, 0},
             Case{"over", Pack(NOW - 9 * DAY, NOW), false, false, 0},
             Case{"runs", Pack(NOW - DAY, NOW + 10 * DAY), true, false, 10},
             Case{"ends soon", Pack(NOW - DAY, NOW + 6 * DAY + 3 * 3600), false, false, 7},
             Case{"begins later", Pack(NOW + DAY, NOW + 3 * DAY), true, true, 0},
             Case{"the next one follows at once", Pack(NOW + 2 * DAY, NOW + 9 * DAY, NOW + 2 * DAY), true, false, 9},
             Case{"the next one follows later", Pack(NOW + 7 * DAY, NOW + 9 * DAY, NOW + 5 * DAY), true, true, 5}}) {
        SeasonPackState state(pack, 7, NOW);
        EXPECT_EQ(isLocked, state.isLocked) << what;
        EXPECT_EQ(isReserved, state.isReserved) << what;
        EXPECT_EQ(daysLeft, state.daysLeft) << what;
    }
    // 10 days to the end less the 7 of repurchase leave 3.
    EXPECT_EQ(NOW + 3 * DAY, SeasonPackState(Pack(NOW - DAY, NOW + 10 * DAY), 7, NOW).lockedUntil);
}

TEST(JewelProducts, AreOnSaleWhileTheyCanBeBought)
{
    // The ids end in a space, so the ones sold can be strung together and compared as one text.
    auto product = [](const char* id, const char* price, const char* end, int limit = 0, int bought = 0) {
        PaymentProduct product;
        product.storeProductId = id;
        product.price = price;
        product.endTime = end;
        product.purchaseLimit = limit;
        product.numberOfProductPurchased = bought;
        return product;
    };
    const char* later = "2099/12/31 23:59:59";
    std::string onSale;
    // Each product but "usual" and "one left" fails one condition: no price, 3 of 3 bought, an end
    // on day 365 when NOW is day 1000, or an end that can't be parsed.
    for (const PaymentProduct& sold : JewelProducts::OnSale(
             {product("usual ", "1", later), product("unknown to the store ", "", later),
              product("sold out ", "1", later, 3, 3), product("one left ", "1", later, 3, 2),
              product("over ", "1", "1971/01/01"), product("broken ", "1", "soon")},
             NOW))
        onSale += sold.storeProductId;
    EXPECT_EQ("usual one left ", onSale);
}

TEST(StorePrices, AreWrittenShort)
{
    for (auto [micros, price] :
         {std::pair(990'000, "0.99"), {1'990'000, "1.99"}, {120'000'000, "120"}, {1'500'000, "1.5"}}) {
        GoogleSkuDetail detail;
        // The price comes from the micros alone, while the text stays "$0.99" in all cases. Only
        // its digits are taken out for the symbol, so the point stays: "$.".
        detail.price_amount_micros = micros;
        detail.price = "$0.99";
        EXPECT_EQ(price, PaymentSkuInfo(detail).price);
        EXPECT_EQ("$.", PaymentSkuInfo(detail).currencySymbol);
    }
}
