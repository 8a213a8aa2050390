#include "modes/quest/replay/PartsQuestReplayResult.h"

#include "data/eBattleCategory.h"
#include "modes/battle/BattleReport.h"
#include "modes/battle/ReportDialogs.h"
#include "modes/quest/replay/QuestReplay.h"
#include "outgame/clan/eClanChatBattleType.h"
#include "player/UserData.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(PartsQuestReplayResult, partyDetailButton, reportButton, nextButton)

void PartsQuestReplayResult::Initialize()
{
    partyDetailButton->onClick = {&QuestReplay::OpenPartyDetail};
    reportButton->onClick = {
        [] { Dialogs::OpenDamageRanking(eClanChatBattleType::NONE, eBattleCategory::QUEST_REPLAY, false); }};
    nextButton->onClick = {[] {
        if (UserData::Instance()->TimeData.IsNextDayCheck(true))
            return ViewManager::Instance()->ShowDialogDateChanged();
        BattleReport::LeaveBattle();
    }};
}
