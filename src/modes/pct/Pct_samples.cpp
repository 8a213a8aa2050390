/*
 * Offers the dialogs of the game of timing with made-up values, so that they can be looked at
 * without playing a round.
 */
#include "modes/pct/PctDialogs.h"
#include "modes/pct/PctRequests.h"
#include "player/TempData.h"
#include "ui/dialog/DialogSamples.h"

SAMPLE_DIALOG(OpenMinigamePctItemSelect());
SAMPLE_DIALOG(OpenMinigamePctPause(12345, 0, nullptr, nullptr));
SAMPLE_DIALOG(OpenMinigamePctPause(12345, 26002, nullptr, nullptr));
SAMPLE_DIALOG(OpenMinigamePctRewardList());

static void OpenResult(int unitId, int points, int missed, int cakeLevel, const List<PctBonusInfo>& bonuses)
{
    PctFinishReceiveParam answer;
    answer.BonusList = bonuses;
    answer.FinalPctPoint = points + 1000;
    // The unit reaches the dialog through TempData, not as an argument, so it is set before the
    // dialog opens.
    TempData::Instance()->MinigamePctTemp.UnitId = unitId;
    Dialogs::OpenMinigamePctResult(points, answer, 64, {{4, 48}, {3, 9}, {2, 3}, {1, missed}}, cakeLevel);
}
SAMPLE_DIALOG(OpenResult(100401, 13200, 0, 10, {{1, 2, 600}, {2, 1, 300}, {3, 3, 100}}));
SAMPLE_DIALOG(OpenResult(100901, 900, 7, 2, {{1, 0, 0}, {2, 0, 0}, {3, 0, 0}, {4, 3, 9}}));
// The bare case: no unit, no bonuses, and final points of -1000 + 1000 = 0.
SAMPLE_DIALOG(OpenResult(0, -1000, 7, 1, {}));
