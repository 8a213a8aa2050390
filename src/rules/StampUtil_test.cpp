/*
 * Checks the choice and the order of stamps against a small table at a fixed time.
 */
#include "rules/StampUtil.h"

#include "core/save/TestSave.h"
#include "data/master/TestMaster.h"
#include "rules/TestPlayer.h"

#include <gtest/gtest.h>

struct Stamps : testing::Test, TestSave {};

TEST_F(Stamps, AreThoseOfNowInTheirOrder)
{
    // At 12:00:00 stamp 2 has just begun and stamp 3 is just ending, and both count. Stamp 4
    // begins a second later and is left out. An empty date sets no limit.
    TestMaster(R"(
        stamp
        stamp_id | disp_order | start_date          | end_date            | ...
        1        | 3          |                     |
        2        | 1          | 2018/04/02 12:00:00 |
        3        | 2          |                     | 2018/04/02 12:00:00
        4        | 4          | 2018/04/02 12:00:01 |
    )");
    TestPlayer player(1, 0);
    player.user->TimeData.Set(TimeUtil::ToUnixTime("2018/04/02 12:00:00"));
    EXPECT_EQ((List<int>{2, 3, 1}), StampUtil::GetStampIds());
}
