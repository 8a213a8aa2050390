#include "data/eBattleCategory.h"
#include "modes/quest/DialogQuestDetail.h"
#include "modes/quest/PartsDialogSkipTicketResult.h"
#include "modes/quest/result/DialogQuestFailed.h"
#include "modes/quest/result/QuestRetry.h"
#include "modes/rizuzuz/PartsDialogSpecialBattleTicketInfo.h"
#include "ui/dialog/DialogSamples.h"

SAMPLE_DIALOG(DialogManager::Instance()->OpenBigCommon(
    eDialogId::SKIP_TICKET_RESULT, MakeShared<ParamDialogSkipTicketResult>(11001001, SkipResult({}), 1)));
SAMPLE_DIALOG(OpenQuestDetail({11001001, 11001002}, 11001002, nullptr, nullptr));
SAMPLE_DIALOG(OpenQuestFailed(eBattleCategory::QUEST, 100101, [] { return 2; }));
SAMPLE_DIALOG(OpenTrainingQuestRetryConfirm(nullptr, 1, 1));
SAMPLE_DIALOG(OpenSpecialBattleTicketInfo());
