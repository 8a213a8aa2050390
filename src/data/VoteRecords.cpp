/*
 * Lists the members that the records of the vote hand over, every one Optional.
 */
#include "data/VoteRecords.h"

FIELDS(VotedUnit, Optional(Rarity1), Optional(Rarity2), Optional(Rarity3))
FIELDS(VoteRank, Optional(Rank), Optional(UnitId), Optional(Ratio))
FIELDS(VoteRanking, Optional(Rarity1), Optional(Rarity2), Optional(Rarity3))
