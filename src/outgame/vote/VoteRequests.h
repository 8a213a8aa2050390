// Asks how a vote stands, and gives a vote.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/VoteRecords.h"

struct VoteTopPostParam {
    void Fields(FieldList& list);

    int voteId;
};
struct VoteTopReceiveParam : BaseReceiveParam {
    static constexpr bool TAKES_WHAT_FITS = true;   // one damaged group doesn't cost the others
    void Fields(FieldList& list);
    void Apply();

    Shared<::VotedUnit> VotedUnit;
    Shared<VoteRanking> Ranking;   // once the results are out
};

struct VoteExecPostParam {
    void Fields(FieldList& list);

    int voteId;
    int unitRarity;   // the group, from 1 to 3
    int unitId;
};
struct VoteExecReceiveParam : BaseReceiveParam {};
