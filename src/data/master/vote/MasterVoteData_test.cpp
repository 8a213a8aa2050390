/*
 * Follows one vote through its life and asks at each moment which periods are open. The moments
 * sit on or near the borders, where a second decides the answer.
 */
#include "data/master/vote/MasterVoteData.h"

#include "core/time/TimeUtil.h"
#include "data/master/TestMaster.h"
#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

using VoteDefine::eVotePeriodType;

TEST(VoteData, IsOpenForVotesThenCountedThenShown)
{
    TestWorld world;
    auto master = TestMaster(R"(
        vote_data
        vote_id | vote_start_time     | vote_end_time       | result_start_time   | result_end_time     | ...
        1       | 2020/01/01 00:00:00 | 2020/01/10 23:59:59 | 2020/01/12 12:00:00 | 2020/01/20 23:59:59
    )");
    // The four numbers are the expected vote id for each period, with 0 for no open vote.
    struct Case {
        const char* time;
        int all, vote, aggregate, result;
    };
    // The last second of voting still counts as voting, and the next one opens the counting. At
    // 11:59:30 neither counting nor results are open, because counting ends on the whole minute,
    // yet ALL still finds the vote.
    for (const Case& at : {Case{"2020/01/10 23:59:59", 1, 1, 0, 0},
                           {"2020/01/11 00:00:00", 1, 0, 1, 0},
                           {"2020/01/12 11:59:30", 1, 0, 0, 0},
                           {"2020/01/12 12:00:00", 1, 0, 0, 1},
                           {"2020/01/21 00:00:00", 0, 0, 0, 0}}) {
        auto openVote = [&](eVotePeriodType period) {
            auto vote = master->masterVoteData->GetOpenVoteData(TimeUtil::ToUnixTime(at.time), period);
            // 0 can stand for null because the vote in the table has id 1.
            return vote ? vote->vote_id : 0;
        };
        EXPECT_EQ(at.all, openVote(eVotePeriodType::ALL)) << at.time;
        EXPECT_EQ(at.vote, openVote(eVotePeriodType::VOTE)) << at.time;
        EXPECT_EQ(at.aggregate, openVote(eVotePeriodType::AGGREGATE)) << at.time;
        EXPECT_EQ(at.result, openVote(eVotePeriodType::RESULT)) << at.time;
    }
}
