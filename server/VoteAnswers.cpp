// The vote for the favourite character.
#include "server/Votes.h"

// Making a Votes already refuses a vote that isn't held and catches up with the other people,
// before either request is answered.
static VoteTopReceiveParam TellVote(Visit& visit, const VoteTopPostParam& request)
{
    return Votes(visit, request.voteId).Tell();
}

static void Vote(Visit& visit, const VoteExecPostParam& request)
{
    Votes(visit, request.voteId).Give(request.unitRarity, request.unitId);
}

void AddVoteAnswers(Api& api)
{
    api.Add("vote/exec", Vote);
    api.Add("vote/top", TellVote);
}
