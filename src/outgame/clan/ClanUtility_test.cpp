/*
 * Checks two time-bound rules of ClanUtility on a player built in memory: asking for equipment and
 * entering a clan after leaving one. Each test changes one condition after another and asks again,
 * so the order of the checks and the exact second of each limit are pinned down.
 */
#include "outgame/clan/ClanUtility.h"

#include "core/save/TestSave.h"
#include "data/ClanRecords.h"
#include "data/master/TestMaster.h"
#include "rules/TestPlayer.h"

#include <gtest/gtest.h>

TEST(ClanUtility, SaysWhoMayAskHisClanForEquipment)
{
    using enum ClanUtility::eEquipRequestState;
    constexpr int DONATED = 101, OTHER = 102;
    TestSave saved;
    TestMaster(R"(
        equipment_data
        equipment_id | enable_donation | ...
        101          | 1
        102          | 0
    )");
    TestPlayer player(1, 0);
    UserData& user = *player.user;
    EXPECT_EQ(NOT_JOIN, ClanUtility::GetRequestState(OTHER));
    user.UserClan = MakeShared<UserClan>();
    // A UserClan with ClanId 0 counts as no clan, just like a missing one.
    EXPECT_EQ(NOT_JOIN, ClanUtility::GetRequestState(OTHER));
    user.UserClan->ClanId = 1;
    EXPECT_EQ(CAN_NOT_REQUEST, ClanUtility::GetRequestState(OTHER));
    EXPECT_EQ(NEVER_HAD, ClanUtility::GetRequestState(DONATED));
    player.HoldEquipment(DONATED, 0);
    user.InitSettingParameter->ClanSetting = MakeShared<ClanSetting>();
    user.InitSettingParameter->ClanSetting->EquipmentRequestInterval = 60;
    user.UserClan->LatestRequestTime = user.NowUnixTime();
    EXPECT_EQ(LIMIT_REQUEST, ClanUtility::GetRequestState(DONATED));
    // After 60 seconds the request would still be refused, as now - 60 + 60 is not below now. With
    // 61 the sum is now - 1, which is.
    user.UserClan->LatestRequestTime -= 61;
    EXPECT_EQ(OK, ClanUtility::GetRequestState(DONATED));
}

TEST(ClanUtility, BarsWhoHasLeftFromClansForSomeTime)
{
    TestSave saved;
    TestPlayer player(1, 0);
    UserData& user = *player.user;
    user.UserClan = MakeShared<UserClan>();
    user.InitSettingParameter->ClanSetting = MakeShared<ClanSetting>();
    user.InitSettingParameter->ClanSetting->RejoinRestrictionTime = 3600;
    // Large enough that LeaveTime stays above 0 below; 0 would mean that he never left.
    user.TimeData.Set(1'000'000);
    EXPECT_TRUE(ClanUtility::CheckClanLeaveTime()) << "he has never been in one";
    // LeaveTime plus 3600 is exactly now, which is not yet past the limit. One second less tips
    // it.
    user.UserClan->LeaveTime = user.NowUnixTime() - 3600;
    EXPECT_FALSE(ClanUtility::CheckClanLeaveTime()) << "to the last second";
    user.UserClan->LeaveTime--;
    EXPECT_TRUE(ClanUtility::CheckClanLeaveTime());
}
