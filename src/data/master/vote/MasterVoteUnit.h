// For whom one can vote.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

// The rarity is outside the key, so a unit stands in a vote once, with one rarity.
struct VoteUnit {
    COLUMNS(
        int vote_id = 0, unit_id = 0, unit_rarity = 0;
    )
    PRIMARY_KEY(vote_id, unit_id)
};

}

class MasterVoteUnit final : public MasterTable<Master::VoteUnit> {};
