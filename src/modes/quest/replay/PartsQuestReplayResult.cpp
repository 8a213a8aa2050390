/*
 * Gives the three buttons of the result their actions. The category of the battle decides once, in
 * Initialize, whether the first two lead to the quest's dialogs or to the tower's, so it must be
 * set before.
 */
#include "modes/quest/replay/PartsQuestReplayResult.h"

#include "data/BattleStage.h"
#include "modes/battle/BattleReport.h"
#include "modes/battle/ReportDialogs.h"
#include "modes/quest/replay/QuestReplay.h"
#include "modes/tower/replay/TowerReplay.h"
#include "outgame/clan/eClanChatBattleType.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(PartsQuestReplayResult, partyDetailButton, reportButton, nextButton)

static void OpenReport() { Dialogs::OpenDamageRanking(eClanChatBattleType::NONE, eBattleCategory::QUEST_REPLAY, false); }

void PartsQuestReplayResult::Initialize()
{
    // Every category other than QUEST_REPLAY is treated as the tower.
    bool isQuest = TempData::Instance()->BattleStageData->CurrentBattleCategory == eBattleCategory::QUEST_REPLAY;
    partyDetailButton->onClick = {isQuest ? &QuestReplay::OpenPartyDetail : &TowerReplay::OpenPartyDetail};
    reportButton->onClick = {isQuest ? &OpenReport : &TowerReplay::OpenDamageReport};
    nextButton->onClick = {[] {
        // When a new day has begun, the dialog about it is opened instead, and LeaveBattle isn't
        // called here.
        if (UserData::Instance()->TimeData.IsNextDayCheck(true))
            return ViewManager::Instance()->ShowDialogDateChanged();
        BattleReport::LeaveBattle();
    }};
}
