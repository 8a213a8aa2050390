/*
 * Holds the one table of what is sold for play money. The store looks up prices and texts in it by
 * store id, and the game's server looks up jewels, limits and kinds by the same id, so a row
 * changed here changes both sides.
 */
#include "server/PaymentProducts.h"

#include "outgame/store/eSeasonPackId.h"

static constexpr int FREE_JEWELS = 91002;

std::span<const PaymentOffer> PaymentOffer::All()
{
    // Season packs take their ids from eSeasonPackId, as the server uses the id to find a pack's
    // times. The name MONTHLY_TRAINING leaves MONTHLY free to mean the Kind in the table.
    constexpr int DAILY_JEWELS = static_cast<int>(eSeasonPackId::DAILY_JEWEL_PACK),
                  WEEKLY = static_cast<int>(eSeasonPackId::TRAINING_PACK_WEEKLY),
                  MONTHLY_TRAINING = static_cast<int>(eSeasonPackId::TRAINING_PACK_MONTHLY),
                  BLESSING = static_cast<int>(eSeasonPackId::GLOBAL_PACK_GODDESS_BLESSING);
    using enum eInventoryType;
    // Static, so the span and the pointers that Find returns stay good as long as the program
    // runs. Fields left out at the end of a row take their defaults: "jewels_60" has no limit, is
    // of kind JEWELS and gives nothing each day.
    static const PaymentOffer OFFERS[] = {
        // clang-format off
        // id              store id          name                     text                           price  jewels icon limit
        {101,              "welcome_bundle", "Welcome Bundle",        "500 jewels, once",            120,   500,   7, 1},
        {102,              "monthly_bundle", "Monthly Bundle",        "1,000 jewels",                600,   1000,  8, 2, MONTHLY},
        {DAILY_JEWELS,     "jewel_pack",     "Jewel Pack",            "300 now, 50 more each day",   980,   300,   9, 0, SEASON, {.Id = FREE_JEWELS, .Type = Jewel, .Count = 50}},
        {BLESSING,         "loom_blessing",  "Blessing of the Loom",  "200 now, 10 tickets a day",   600,   200,  10, 0, SEASON, {.Id = 23001, .Type = Item, .Count = 10}},
        {WEEKLY,           "training_week",  "Weekly Training Pack",  "50 now, 3 more tries a day",  240,   50,   11, 0, SEASON},
        {MONTHLY_TRAINING, "training_month", "Monthly Training Pack", "200 now, 3 more tries a day", 860,   200,  11, 0, SEASON},
        {1,                "jewels_60",      "60 Jewels",             "",                            120,   60,    1},
        {2,                "jewels_320",     "320 Jewels",            "",                            600,   320,   2},
        {3,                "jewels_680",     "680 Jewels",            "",                            1200,  680,   3},
        {4,                "jewels_1800",    "1,800 Jewels",          "",                            3000,  1800,  4},
        {5,                "jewels_3900",    "3,900 Jewels",          "",                            6000,  3900,  5},
        {6,                "jewels_8400",    "8,400 Jewels",          "",                            12000, 8400,  6},
        // clang-format on
    };
    return OFFERS;
}

const PaymentOffer* PaymentOffer::Find(const std::string& storeId)
{
    for (const PaymentOffer& offer : All())
        if (storeId == offer.storeId)
            return &offer;
    return nullptr;
}

// The ids are tested rather than the kind, since jewel_pack and loom_blessing are of kind SEASON
// too.
bool PaymentOffer::IsTrainingPack(int id)
{
    return id == static_cast<int>(eSeasonPackId::TRAINING_PACK_WEEKLY) ||
           id == static_cast<int>(eSeasonPackId::TRAINING_PACK_MONTHLY);
}
