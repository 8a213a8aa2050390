/*
 * Checks the gold for time and loans, and the counting of overlapping spans, with small numbers.
 */
#include "rules/SupportGold.h"

#include "data/ClanRecords.h"

#include <gtest/gtest.h>

TEST(SupportGold, GrowsByTheHourAndByTheLoan)
{
    ClanSetting setting;
    setting.GoldUnitPeriod = 3600;
    setting.GoldBase = 100;
    setting.GoldRatePower = 0.5f;
    setting.GoldPerDispatchCount = 2;
    // Two hours at 5100 each, and 10000 * 2 for each of three loans.
    EXPECT_EQ(10200 + 60000, SupportGold::Earned(10000, 3, 7200, setting));
    EXPECT_EQ(2, SupportGold::Earned(10000, 0, 1, setting)) << "5100 / 3600, rounded up";
    setting.GoldUnitPeriod = 0;
    EXPECT_EQ(20000, SupportGold::Earned(10000, 1, 7200, setting));
}

TEST(SupportGold, CountsOnlyTheTimeInWhichThereAreBattles)
{
    struct Case {
        int64_t start, now, seconds;
    };
    // From 120 the first spans give 60 + 20, the one inside them nothing, and the last 50.
    for (auto [start, now, seconds] : {Case{0, 50, 0}, Case{0, 130, 30}, Case{120, 500, 80 + 50}, Case{150, 160, 10},
                                       Case{310, 330, 20}, Case{400, 500, 0}})
        EXPECT_EQ(seconds, SupportGold::SecondsWithin({{300, 350}, {100, 180}, {150, 200}, {160, 170}}, start, now))
            << start << " to " << now;
}
