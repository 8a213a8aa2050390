#include "modes/quest/QuestResult.h"

#include "battle/BattleManager.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "modes/quest/result/DialogQuestResultWin.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ViewManager.h"

static void LeaveForMap()
{
    LoadingManager::Instance()->DisableTips();
    ViewManager::Instance()->ChangeViewReturnId(eViewId::QUEST_MAP);
}

void ShowQuestResult(BattleManager& battle, eBattleResult result)
{
    auto dialogs = DialogManager::Instance();
    if (result == eBattleResult::WIN) {
        auto& dialog = dynamic_cast<DialogQuestResultWin&>(*dialogs->Open(eDialogId::QUEST_RESULT_WIN));
        dialog.Initialize(battle);
        return dialog.Show();
    }
    dialogs->OpenSubmit(ConstText::Name(eTextId::QUEST_RESULT_LOST),
                        ConstText::Name(result == eBattleResult::TIME_OVER ? eTextId::QUEST_RESULT_TIME_OVER
                                                                           : eTextId::QUEST_RESULT_FALLEN),
                        {.onClose = &LeaveForMap});
}
