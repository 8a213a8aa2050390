/*
 * Fights recorded battles again, party after party, against enemies who keep the HP they were left
 * with. Seed, party and the party's HP come from the replay data by CurrentPartyIndex, which
 * PrepareNextParty moves on. It also puts the next party and the surviving enemies on the stage,
 * where the next battle's processor looks them up.
 */
#include "modes/battle/GeneralReplayBattleProcessor.h"

#include "battle/BattleManager.h"
#include "battle/ReplayTempData.h"
#include "battle/unit/UnitCtrl.h"
#include "modes/battle/BattleReport.h"
#include "player/TempData.h"

GeneralReplayBattleProcessor::GeneralReplayBattleProcessor(BattleManager& battle, const Shared<ReplayTempData>& replay)
    : BaseBattleProcessor(battle), replayTempData(replay)
{
    BattleReport::ForgetDamages();
}

int GeneralReplayBattleProcessor::GetSeed() const
{
    return replayTempData->seedList[replayTempData->CurrentPartyIndex];
}

void GeneralReplayBattleProcessor::AddUnitSkillUseCount(Dictionary<int, int>& useCounts, int unitId)
{
    replayTempData->ApplySkillUseCount(useCounts, unitId);
}

void GeneralReplayBattleProcessor::SetupHpAndEnergy()
{
    // Only the party gets its values here; the enemies' come through GetContinuousUnit.
    for (const Ref<UnitCtrl>& unit : battleManager.UnitList)
        replayTempData->ApplyHpTp(*unit);
}

Shared<ContinuousUnit> GeneralReplayBattleProcessor::GetContinuousUnit(int wave, const UnitData& unit) const
{
    const List<List<Shared<ContinuousUnit>>>& waves = battleManager.Stage->CurrentContinuousUnit;
    // Both numbers have to match, since a unit's id alone doesn't tell two of a kind apart. A wave
    // without an entry gives null.
    if (wave < waves.Count())
        for (const Shared<ContinuousUnit>& carried : waves[wave])
            if (carried->UnitId == unit.Id && carried->IdentifyNum == unit.IdentifyNum)
                return carried;
    return nullptr;
}

bool GeneralReplayBattleProcessor::CheckContinuousUnitDead(int wave, const UnitData& unit) const
{
    if (wave >= battleManager.Stage->CurrentContinuousUnit.Count())
        return false;   // all are there
    auto carried = GetContinuousUnit(wave, unit);
    // In a wave that was carried over, whoever isn't listed has fallen, just like one listed with
    // 0 HP.
    return !carried || carried->Hp == 0;
}

bool GeneralReplayBattleProcessor::IsBossKnown() const
{
    return battleManager.BattleCategory == eBattleCategory::TOWER_EX_REPLAY && replayTempData->CurrentPartyIndex > 0;
}

Shared<UnitDamageInfo> GeneralReplayBattleProcessor::CreateDamageData(const UnitCtrl& unit) const
{
    return BattleReport::CreateDamageData(unit);
}

void GeneralReplayBattleProcessor::FinishBattle()
{
    // The damages are put into the history before the battle is reported as over.
    KeepDamages();
    battleManager.CallbackRequestFinishBattle();
}

void GeneralReplayBattleProcessor::KeepDamages()
{
    auto temp = TempData::Instance();
    temp->UnitDamageHistoryList.Add(temp->UnitDamageInfoList);
    temp->EnemyDamageHistoryList.Add(temp->EnemyDamageInfoList);
    temp->EnemyColorHistoryList.Add(temp->EnemyColorIdList);
}

void GeneralReplayBattleProcessor::BattleRetire() { replayTempData->ResetData(); }

bool GeneralReplayBattleProcessor::PrepareNextParty()
{
    // The index moves on even after a win, so it then stands past the party that won. The checks
    // below already see the new value.
    replayTempData->CurrentPartyIndex++;
    if (!replayTempData->IsReplay() || battleManager.BattleResult == eBattleResult::WIN)
        return false;
    // The enemies' state is taken in first, as the stage gets the list from it below.
    replayTempData->AppendContinuousWaveData(battleManager.EnemyList);
    BattleStage& stage = *battleManager.Stage;
    stage.ReplayPartyUnits = replayTempData->replayPartyList[replayTempData->CurrentPartyIndex];
    // The outer list has a single entry, so the carried enemies stand in wave 0. Any later wave
    // counts as complete.
    stage.CurrentContinuousUnit = {replayTempData->enemyHpTpDataList};
    return true;
}
