// From the server's answer to the battle's screen.
#include "battle/unit/CreateUnitParameter.h"
#include "core/text/ConstText.h"
#include "data/BattleStage.h"
#include "data/UnitParameter.h"
#include "data/ePartyType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/sekai/MasterSekaiBossMode.h"
#include "data/master/sekai/MasterSekaiEnemyParameter.h"
#include "data/master/sekai/MasterSekaiTopData.h"
#include "modes/battle/PartyOfBattle.h"
#include "modes/battle/ViewBattle.h"
#include "modes/sekai/SekaiRequests.h"
#include "modes/sekai/SekaiUtility.h"
#include "modes/sekai/battle/DialogSekaiResult.h"
#include "modes/sekai/battle/SekaiBattleProcessor.h"
#include "player/TempData.h"
#include "ui/screen/LoadingManager.h"

// Passed to ViewBattle as a function, since the processor needs a BattleManager. Its constructor
// reads the boss's life from SekaiTempData, which therefore has to be up to date by then.
static std::unique_ptr<BaseBattleProcessor> CreateProcessor(BattleManager& battle)
{
    return std::make_unique<SekaiBattleProcessor>(battle);
}

// Writes the raid's master data and the server's answer into the stage that TempData holds, then
// opens the battle with it. The boss's remaining life isn't part of the stage; the processor
// fetches that itself.
void SekaiUtility::StartSekaiBattle(const Master::SekaiTopData& top, const SekaiStartReceiveParam& answer)
{
    auto mode = MasterDataManager::Instance()->masterSekaiBossMode->Get(top.sekai_boss_mode_id);
    auto enemy = MasterDataManager::Instance()->masterSekaiEnemyParameter->Get(mode->sekai_enemy_id);
    auto temp = TempData::Instance();
    temp->SelectedPartyType = static_cast<int>(ePartyType::SEKAI);
    temp->EnemyUserName = enemy->name;
    BattleStage& stage = *temp->BattleStageData;
    // QueueFinish sends this id back with the result.
    stage.BattleLogId = answer.BattleLogId;
    stage.Seed = answer.Seed;
    stage.CurrentBattleCategory = eBattleCategory::GLOBAL_RAID;
    // The stage object outlives a battle, so what an earlier one left in these lists has to go.
    stage.CurrentBattleReward.Clear();
    stage.CurrentContinuousUnit.Clear();
    stage.BattleName = top.name;
    stage.BattleLevel = "";
    stage.CurrentBattleBackgrounds = {mode->background};
    stage.CurrentBattleBGMSheet = {mode->sheet_id};
    stage.CurrentBattleBGM = {mode->que_id};
    stage.BattleTimeLimit = static_cast<float>(mode->limit_time);
    // One wave with one enemy, the boss.
    stage.CurrentBattleWaves = {{UnitUtility::CreateUnitParameterFromEnemyParameterForSekai(mode->sekai_enemy_id)}};
    LoadingManager::Instance()->DisableTips();
    // The stage goes along as the shared object filled above, so it has to be complete here.
    // OpenSekaiResult is handed over as what opens the result dialog.
    ViewBattle::Open({.stage = temp->BattleStageData, .party = PartyOfBattle(), .createProcessor = CreateProcessor},
                     Dialogs::OpenSekaiResult);
}
