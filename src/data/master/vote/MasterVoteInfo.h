// The pages that explain a vote.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

// The key holds the page index as well, since a vote can have several pages.
struct VoteInfo {
    COLUMNS(
        int vote_id = 0, vote_help_index = 0;
        std::string vote_title, vote_help;
    )
    PRIMARY_KEY(vote_id, vote_help_index)
};

}

class MasterVoteInfo final : public MasterTable<Master::VoteInfo> {
public:
    // Gives all pages of a vote; no column to sort by is named.
    RowsWith<int> GetVoteInfo{this, "vote_id"};
};
