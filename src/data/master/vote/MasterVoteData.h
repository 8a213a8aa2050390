// When players vote for their favourite characters.
#pragma once

#include "data/VoteDefine.h"
#include "data/master/table/MasterTable.h"

namespace Master {

struct VoteData {
    COLUMNS(
        int vote_id = 0;
        std::string vote_start_time, vote_end_time, result_start_time, result_end_time;
        int start_story_id = 0, result_story_id = 0;
    )
    PRIMARY_KEY(vote_id)

    bool IsOpen(int64_t unixTime, VoteDefine::eVotePeriodType period) const;
};

}

class MasterVoteData final : public MasterTable<Master::VoteData> {
public:
    // The first vote that is in this period then.
    Row GetOpenVoteData(int64_t nowUnixTime, VoteDefine::eVotePeriodType periodType);
};
