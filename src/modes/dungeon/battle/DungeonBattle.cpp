#include "modes/dungeon/battle/DungeonBattle.h"

#include "battle/BattleManager.h"
#include "data/ePartyType.h"
#include "modes/battle/PartyOfBattle.h"
#include "modes/battle/ViewBattle.h"
#include "modes/battle/voices/BattleVoiceUtility.h"
#include "modes/dungeon/battle/DungeonBattleProcessor.h"
#include "modes/quest/QuestResult.h"
#include "modes/quest/result/DialogQuestResultWin.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ViewManager.h"

static void EndBattle(BattleManager& battle, eBattleResult result)
{
    if (result != eBattleResult::WIN)
        return ShowQuestResult(battle, result);
    auto& dialog = dynamic_cast<DialogQuestResultWin&>(*DialogManager::Instance()->Open(eDialogId::QUEST_RESULT_WIN));
    dialog.InitializeDungeon();
    dialog.Show();
    ViewManager::Instance()->OpenMissionNoticeWindow();
}

void DungeonBattle::Open()
{
    auto temp = TempData::Instance();
    temp->SelectedPartyType = static_cast<int>(ePartyType::DUNGEON);
    SaveDataManager::Instance()->SetTutorialDungeonFirstArrow(false);
    LoadingManager::Instance()->DisableTips();
    ViewBattle::Open({.stage = temp->BattleStageData,
                      .party = PartyOfBattle(),
                      .createProcessor = [](BattleManager& battle) -> std::unique_ptr<BaseBattleProcessor> {
                          return std::make_unique<DungeonBattleProcessor>(battle);
                      }},
                     &EndBattle);
}
