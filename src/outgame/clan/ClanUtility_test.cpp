#include "outgame/clan/ClanUtility.h"

#include "data/ClanRecords.h"

#include <gtest/gtest.h>

TEST(ClanUtility, LentUnitsEarnByTheHourAndByTheLoan)
{
    ClanSetting setting;
    setting.GoldUnitPeriod = 3600;
    setting.GoldBase = 100;
    setting.GoldRatePower = 0.5f;
    setting.GoldPerDispatchCount = 2;
    EXPECT_EQ(10200 + 60000, ClanUtility::CalcSupportGetGold(10000, 3, 7200, setting));
    EXPECT_EQ(2, ClanUtility::CalcSupportGetGold(10000, 0, 1, setting)) << "5100 / 3600, rounded up";
    setting.GoldUnitPeriod = 0;
    EXPECT_EQ(20000, ClanUtility::CalcSupportGetGold(10000, 1, 7200, setting));
}
