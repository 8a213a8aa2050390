// The votes for the players' favourite characters: which one is held, and whether its opening is due.
#pragma once

#include "data/VoteDefine.h"

namespace VoteUtility {

using VoteDefine::eVotePeriodType;

int GetInSessionVoteId(int64_t nowUnixTime, eVotePeriodType periodType);   // 0: none; ALL: in any of its periods
eVotePeriodType GetVotePeriod(int voteId, int64_t nowUnixTime);

// Its opening comes between the title and home, once for the vote and once for the result.
bool IsVoteLoginNeedViewing();
void ChangeViewVoteLogin();
void CheckAndOpenningViewing();   // the player has arrived behind it: it doesn't come again
void SaveVoteLoginViewing(int voteId, eVotePeriodType periodType);

void OpenVotePeriodEndInfoDialog(eVotePeriodType periodType);   // leads to the title

}
