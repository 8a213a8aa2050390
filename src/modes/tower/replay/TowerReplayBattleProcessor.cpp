/*
 * Gives the replay of a floor its own ending and its own step to the next party. FinishBattle
 * keeps the damages and hands the manager's callback to the time-up display, so the battle goes on
 * to finish from there.
 */
#include "modes/tower/replay/TowerReplayBattleProcessor.h"

#include "battle/BattleManager.h"
#include "battle/ReplayTempData.h"
#include "battle/unit/UnitCtrl.h"
#include "modes/tower/TowerReport.h"
#include "modes/tower/battle/TowerTimeUp.h"
#include "player/InitSettingParameter.h"
#include "player/UserData.h"

void TowerReplayBattleProcessor::FinishBattle()
{
    KeepDamages();
    TowerTimeUp::Show(battleManager, Bind(&battleManager, &BattleManager::CallbackRequestFinishBattle));
}

float TowerReplayBattleProcessor::GetWaitTimeWhenFinishBattle() const
{
    return battleManager.BattleResult == eBattleResult::WIN ? 1 : 0;
}

float TowerReplayBattleProcessor::GetResultWaitTime(eBattleResult result) const
{
    return result == eBattleResult::TIME_OVER ? 0 : BaseBattleProcessor::GetResultWaitTime(result);
}

bool TowerReplayBattleProcessor::PrepareNextParty()
{
    // Asks before the base class moves on, and only while another battle remains; after the last
    // one the enemies keep their energy. The new value comes from the energy they have left and
    // the tower's settings.
    if (replayTempData->IsRemainingSomeReplay())
        for (const Ref<UnitCtrl>& enemy : battleManager.EnemyList)
            enemy->SetEnergy(TowerReport::EnemyEnergyLeft(enemy->Energy(),
                                                          *UserData::Instance()->InitSettingParameter->TowerSetting),
                             eSetEnergyType::INITIALIZE);
    return GeneralReplayBattleProcessor::PrepareNextParty();
}
