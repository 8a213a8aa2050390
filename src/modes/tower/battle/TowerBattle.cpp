#include "modes/tower/battle/TowerBattle.h"

#include "data/ePartyType.h"
#include "modes/battle/PartyOfBattle.h"
#include "modes/battle/ViewBattle.h"
#include "modes/quest/QuestResult.h"
#include "modes/tower/battle/TowerBattleProcessor.h"
#include "player/TempData.h"
#include "ui/screen/LoadingManager.h"

static std::unique_ptr<BaseBattleProcessor> CreateProcessor(BattleManager& battle)
{
    if (battle.Stage->CurrentBattleCategory == eBattleCategory::TOWER_REHEARSAL)
        return std::make_unique<TowerRehearsalBattleProcessor>(battle);
    return std::make_unique<TowerBattleProcessor>(battle);
}

void TowerBattle::Open()
{
    auto temp = TempData::Instance();
    temp->SelectedPartyType = static_cast<int>(ePartyType::TOWER);
    LoadingManager::Instance()->DisableTips();
    ViewBattle::Open({.stage = temp->BattleStageData, .party = PartyOfBattle(), .createProcessor = CreateProcessor},
                     ShowQuestResult);
}
