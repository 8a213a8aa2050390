/*
 * Defines both vote requests; VoteTop's answer replaces the two records in UserData, with null for
 * what it lacks.
 */
#include "outgame/vote/VoteRequests.h"

#include "network/Api.h"
#include "player/UserData.h"

FIELDS(VoteTopPostParam, voteId)
OPTIONAL_FIELDS(VoteTopReceiveParam, VotedUnit, Ranking)
FIELDS(VoteExecPostParam, voteId, unitRarity, unitId)

DEFINE_API(VoteTop)
DEFINE_API(VoteExec)

void VoteTopReceiveParam::Apply()
{
    auto user = UserData::Instance();
    user->VotedUnit = VotedUnit;
    user->VoteRanking = Ranking;
}
