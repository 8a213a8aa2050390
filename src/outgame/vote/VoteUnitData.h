// One for whom players can vote, or have voted, as the vote's screens list them.
#pragma once

#include "engine/base/Fields.h"

namespace VoteDefine {

// How one stands while votes are given: PRE_VOTE got the player's vote, OTHER_PRE_VOTE lost it to another one of the
// group.
NAMED_ENUM(eVoteStatus, NONE, NO_VOTE, PRE_VOTE, OTHER_PRE_VOTE = 4, END_VOTE)

}

struct VoteUnitData {
    int UnitId = 0;
    int Rarity = 0;   // with which it begins: its group
    std::string CharaName;
    int MaxRarity = 0;
    VoteDefine::eVoteStatus Status = VoteDefine::eVoteStatus::NONE;
    int Rank = 0;    // 0: there is no result yet
    int Ratio = 0;   // of the votes, in thousandths
};
