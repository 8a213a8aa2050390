#include "data/eBattleCategory.h"
#include "modes/quest/DialogQuestDetail.h"
#include "modes/quest/PartsDialogSkipTicketResult.h"
#include "modes/quest/replay/PartsDialogQuestCaptureReplay.h"
#include "modes/quest/result/DialogQuestFailed.h"
#include "modes/quest/result/QuestRetry.h"
#include "modes/rizuzuz/PartsDialogSpecialBattleTicketInfo.h"
#include "ui/dialog/DialogSamples.h"

SAMPLE_DIALOG(DialogManager::Instance()->OpenBigCommon(
    eDialogId::SKIP_TICKET_RESULT, MakeShared<ParamDialogSkipTicketResult>(11001001, SkipResult({}), 1)));
// The newer games of other players know more units.
static List<QuestReplayData> SampleReplays()
{
    constexpr int UNKNOWN_UNIT = 999901;
    QuestReplayData replay;
    for (int unitId : {100201, UNKNOWN_UNIT, 100101}) {
        replay.UnitInfo.Add(MakeShared<UnitDataForView>());
        replay.UnitInfo.Last()->Id = unitId;
    }
    return {replay};
}
SAMPLE_DIALOG(DialogManager::Instance()->OpenFullSizeCommon(
    eDialogId::QUEST_CAPTURE_REPLAY, MakeShared<ParamDialogQuestCaptureReplay>(SampleReplays(), 11001005)));
SAMPLE_DIALOG(OpenQuestDetail({11001001, 11001002}, 11001002, nullptr, nullptr));
SAMPLE_DIALOG(OpenQuestFailed(eBattleCategory::QUEST, 100101, [] { return 2; }));
SAMPLE_DIALOG(OpenTrainingQuestRetryConfirm(nullptr, 1, 1));
SAMPLE_DIALOG(OpenSpecialBattleTicketInfo());
