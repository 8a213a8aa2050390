/*
 * Tells which period a vote is in at a given time and finds the first vote that is in a wanted
 * one. The counting period has no columns of its own and is derived from the end of voting and the
 * start of the results.
 */
#include "data/master/vote/MasterVoteData.h"

#include "core/time/TimeUtil.h"

using VoteDefine::eVotePeriodType;

static int64_t WholeMinute(int64_t seconds) { return seconds - seconds % 60; }

bool Master::VoteData::IsOpen(int64_t unixTime, eVotePeriodType period) const
{
    int64_t voteEnd = TimeUtil::ToUnixTime(vote_end_time), resultStart = TimeUtil::ToUnixTime(result_start_time);
    switch (period) {
    case eVotePeriodType::VOTE:
        return TimeUtil::IsWithinTheTimeLimit(unixTime, vote_start_time, vote_end_time);
    case eVotePeriodType::AGGREGATE:
        // Voting that ends at 23:59:59 makes counting start at 00:00:00. Results from 12:00:00
        // give 11:59:59, cut to 11:59:00, so counting ends up to a minute before them.
        return TimeUtil::IsWithinTheTimeLimit(unixTime, WholeMinute(voteEnd + 1), WholeMinute(resultStart - 1));
    case eVotePeriodType::RESULT:
        return TimeUtil::IsWithinTheTimeLimit(unixTime, result_start_time, result_end_time);
    default:
        // Spans everything from the first vote to the last result, including moments between the
        // periods.
        return TimeUtil::IsWithinTheTimeLimit(unixTime, vote_start_time, result_end_time);
    }
}

MasterVoteData::Row MasterVoteData::GetOpenVoteData(int64_t nowUnixTime, eVotePeriodType periodType)
{
    for (auto vote : dictionary())
        if (vote->IsOpen(nowUnixTime, periodType))
            return vote;
    return nullptr;
}
