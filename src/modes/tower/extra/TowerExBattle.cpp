/*
 * Chains the battles of an extra floor. Open builds the opening from the shared TempData and the
 * current party index, and hands GoOn to the screen for the end of the battle. GoOn either moves
 * that shared state on to the next party and calls Open again, or opens the result.
 * PrepareNextParty must therefore run before the next Opening.
 */
#include "modes/tower/extra/TowerExBattle.h"

#include "battle/ReplayTempData.h"
#include "core/SingletonTree.h"
#include "data/UnitRecords.h"
#include "data/UnitUtility.h"
#include "data/ePartyType.h"
#include "modes/battle/PartyOfBattle.h"
#include "modes/battle/ViewBattle.h"
#include "modes/tower/TowerTempData.h"
#include "modes/tower/extra/DialogTowerExResult.h"
#include "modes/tower/extra/TowerExBattleProcessor.h"
#include "player/TempData.h"
#include "ui/screen/LoadingManager.h"

static Shared<TowerTempData> Tower() { return CreateSingletonTree<BattleManager>().Get<TowerTempData>(); }

int TowerExBattle::PartyIn(eBattleCategory category)
{
    if (category == eBattleCategory::TOWER_EX)
        return Tower()->CurrentExPartyIndex;
    // Categories other than the two of the extra floor give 0, the same as the first party.
    bool isReplay = category == eBattleCategory::TOWER_EX_REPLAY;
    return isReplay ? CreateSingletonTree<BattleManager>().Get<ReplayTempData>()->CurrentPartyIndex : 0;
}

bool TowerExBattle::IsAnotherPartyLeft() { return Tower()->CurrentExPartyIndex < TowerDefine::MAX_EX_PARTY_INDEX; }

void TowerExBattle::PrepareNextParty()
{
    auto tower = Tower();
    // The index is raised first, because the log id and the seed below are the new party's.
    // Callers must ask IsAnotherPartyLeft before, or the index runs past the last party.
    int party = ++tower->CurrentExPartyIndex;
    auto temp = TempData::Instance();
    auto stage = MakeShared<BattleStage>(*temp->BattleStageData);   // the battle that is over keeps its own
    // The outer braces make a list with a single wave, the enemies as they are now.
    stage->CurrentContinuousUnit = {UnitUtility::ConvertTowerUnitListToContinuous(tower->ExEnemyUnitList)};
    stage->BattleLogId = tower->BattleLogIdList[party];
    stage->Seed = tower->BattleSeedList[party];
    temp->BattleStageData = stage;
}

BattleOpening TowerExBattle::Opening()
{
    auto temp = TempData::Instance();
    temp->SelectedPartyType = static_cast<int>(ePartyType::TOWER_EX_1) + Tower()->CurrentExPartyIndex;
    return {.stage = temp->BattleStageData,
            .party = PartyOfBattle(),
            .createProcessor = [](BattleManager& battle) -> std::unique_ptr<BaseBattleProcessor> {
                return std::make_unique<TowerExBattleProcessor>(battle);
            }};
}

static void GoOn(BattleManager& battle, eBattleResult result)
{
    bool isWon = result == eBattleResult::WIN;
    // Whatever isn't a win sends in the next party, a run-out time included.
    if (!isWon && TowerExBattle::IsAnotherPartyLeft()) {
        TowerExBattle::PrepareNextParty();
        return TowerExBattle::Open();
    }
    auto tower = Tower();
    Dialogs::OpenTowerExResult(isWon, tower->CurrentExPartyIndex, tower->IsPlayExClearAnim, &battle);
}

void TowerExBattle::Open()
{
    LoadingManager::Instance()->DisableTips();
    ViewBattle::Open(Opening(), &GoOn);
}
