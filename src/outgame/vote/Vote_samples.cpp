/*
 * Hands the vote dialogs with made-up arguments to SAMPLE_DIALOG. The detail dialog appears with
 * both values of its flag, and the confirmation with each of its two callback types.
 */
#include "data/UnitData.h"
#include "data/UnitStatus.h"
#include "outgame/vote/PartsDialogHowToVoteDetail.h"
#include "outgame/vote/VoteDialogs.h"
#include "outgame/vote/VoteUnitData.h"
#include "ui/dialog/DialogSamples.h"

static constexpr int JOSS = 100201;

static List<VoteUnitData> SampleVotes()
{
    using VoteDefine::eVoteStatus;
    return {{JOSS, 1, "Joss", 5, eVoteStatus::END_VOTE, 1, 431}, {100301, 1, "Pico", 5, eVoteStatus::END_VOTE, 4, 5}};
}

SAMPLE_DIALOG(OpenDialogCharacterVoteDetail(UnitUtility::GetUnitMaxParam(JOSS), false, nullptr, nullptr));
SAMPLE_DIALOG(OpenDialogCharacterVoteDetail(UnitUtility::GetUnitMaxParam(JOSS), true, nullptr, nullptr));
// The type of the empty callback is the only difference from the next sample.
SAMPLE_DIALOG(OpenCharacterVoteConfirmDialog(JOSS, Action<bool>()));
SAMPLE_DIALOG(OpenCharacterVoteConfirmDialog(JOSS, Action<>()));
SAMPLE_DIALOG(OpenHowToVoteDialog(HowToVoteTexts(1)));
SAMPLE_DIALOG(OpenDialogCharacterVoteRanking(SampleVotes(), 1));
