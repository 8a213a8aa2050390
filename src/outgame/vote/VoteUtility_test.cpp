/*
 * Checks GetVotePeriod at the seconds where one period gives way to the next, using a master row
 * for vote 7.
 */
#include "outgame/vote/VoteUtility.h"

#include "core/time/DateTime.h"
#include "data/master/TestMaster.h"
#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

TEST(VoteUtility, AVoteIsHeldThenCountedThenShown)
{
    TestWorld world;
    TestMaster(R"(
        vote_data
        vote_id | vote_start_time     | vote_end_time       | result_start_time   | result_end_time     | ...
        7       | 2018/04/01 13:00:00 | 2018/04/08 12:59:59 | 2018/04/10 13:00:00 | 2018/04/17 12:59:59
    )");
    auto period = [](const char* time) { return VoteUtility::GetVotePeriod(7, DateTime::Parse(time).unixTime); };
    using enum VoteDefine::eVotePeriodType;
    EXPECT_EQ(CLOSE, period("2018/04/01 12:59:59"));
    EXPECT_EQ(VOTE, period("2018/04/01 13:00:00"));
    // The end time still belongs to its period; one second later the counting begins.
    EXPECT_EQ(VOTE, period("2018/04/08 12:59:59"));
    EXPECT_EQ(AGGREGATE, period("2018/04/08 13:00:00"));
    EXPECT_EQ(RESULT, period("2018/04/10 13:00:00"));
    EXPECT_EQ(CLOSE, period("2018/04/17 13:00:00"));
    // Vote 8 has no row, so it is closed even on a day when vote 7 takes votes.
    EXPECT_EQ(CLOSE, VoteUtility::GetVotePeriod(8, DateTime::Parse("2018/04/02").unixTime));
}
