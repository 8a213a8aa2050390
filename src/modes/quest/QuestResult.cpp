#include "modes/quest/QuestResult.h"

#include "battle/BattleManager.h"
#include "modes/battle/BattleSounds.h"
#include "modes/quest/result/DialogQuestFailed.h"
#include "modes/quest/result/DialogQuestResultWin.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewBase.h"
#include "ui/screen/ViewManager.h"

void ShowQuestResult(BattleManager& battle, eBattleResult result)
{
    if (result == eBattleResult::WIN) {
        auto& dialog = dynamic_cast<DialogQuestResultWin&>(*DialogManager::Instance()->Open(eDialogId::QUEST_RESULT_WIN));
        dialog.Initialize(battle);
        return dialog.Show();
    }
    auto sounds = ViewManager::Instance()->CurrentView()->sceneObject->GetComponentInChildren<BattleSounds>();
    Dialogs::OpenQuestFailed(battle.BattleCategory, sounds->LoserUnitId(), Bind(sounds, &BattleSounds::PlayLoseVoice));
}
