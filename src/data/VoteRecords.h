// The vote for the favourite character: one in each of three groups, by the stars with which characters begin.
#pragma once

#include "engine/base/Fields.h"

// Whom the player has chosen; 0: nobody yet
struct VotedUnit {
    void Fields(FieldList& list);

    int Rarity1 = 0, Rarity2 = 0, Rarity3 = 0;
};

struct VoteRank {
    void Fields(FieldList& list);

    int Rank = 0;   // from 1
    int UnitId = 0;
    int Ratio = 0;   // of the votes, in thousandths
};

// The results, once they are out
struct VoteRanking {
    void Fields(FieldList& list);

    List<VoteRank> Rarity1, Rarity2, Rarity3;
};
