/*
 * Gives the default answers to what a battle asks of its mode, which a mode overrides where it
 * differs. They draw on the battle manager's stage and hand control back to the manager: the end
 * of a wave leads to NextWaveProcess, the end of the battle to CallbackRequestFinishBattle. Some
 * hooks build on others: the treasure boxes are made from RewardCount, so SetupDropItem has to
 * come before SetupTreasureBoxEffect.
 */
#include "battle/BaseBattleProcessor.h"

#include "battle/BattleManager.h"
#include "battle/eBattleTreasureBoxType.h"
#include "battle/unit/UnitCtrl.h"
#include "data/UnitParameter.h"
#include "data/UnitRecords.h"
#include "resource/ResourceId.h"
#include "rules/UnitDamageInfo.h"

int BaseBattleProcessor::GetSeed() const { return battleManager.Stage->Seed; }

const List<Shared<UnitParameter>>& BaseBattleProcessor::GetEnemyAtWaveIdx(int wave) const
{
    return battleManager.Stage->CurrentBattleWaves[wave];
}

// Without a carried record the unit counts as alive. GetContinuousUnit gives none by default, so a
// mode that overrides it gets this check as well.
bool BaseBattleProcessor::CheckContinuousUnitDead(int wave, const UnitData& unit) const
{
    auto carried = GetContinuousUnit(wave, unit);
    return carried && carried->Hp == 0;
}

void BaseBattleProcessor::SetupDropItem(UnitCtrl& enemy, int, int) { enemy.Rupee = enemy.RewardCount = 0; }

void BaseBattleProcessor::SetupTreasureBoxEffect(UnitCtrl& enemy)
{
    // Cleared first, so that a second call doesn't add to the boxes of the first. A RewardCount of
    // 0 leaves the list empty.
    enemy.TreasureTypeList.Clear();
    for (int i = 0; i < enemy.RewardCount; i++)
        enemy.TreasureTypeList.Add(eBattleTreasureBoxType::Wood);
}

eUnitRespawnPos BaseBattleProcessor::getUnitRespawnPos(int index) const { return BattleDefine::GetUnitRespawnPos(index); }

void BaseBattleProcessor::SetupEnemyStartProcess(UnitCtrl& enemy, int index)
{
    eUnitRespawnPos lane = getUnitRespawnPos(index);
    if (enemy.IsBoss) {
        enemy.SetState(ActionState::GAME_START);
        // A boss's lane depends on where it stands, not on its index.
        lane = enemy.BossSortIsBack ? eUnitRespawnPos::MAIN_POS_1 : eUnitRespawnPos::MAIN_POS_5;
        enemy.MoveSpeed = 0;
    } else {
        enemy.StartStateIsWalk = true;
        // A boss at the back takes MAIN_POS_1, so in such a battle an ordinary enemy due there
        // moves to SUB_POS_1.
        if (lane == eUnitRespawnPos::MAIN_POS_1 && battleManager.IsSortBackBossBattle)
            lane = eUnitRespawnPos::SUB_POS_1;
    }
    enemy.BattleStartProcess(lane);
}

void BaseBattleProcessor::SortPosition(List<Ref<UnitCtrl>>& units) const
{
    units.Sort([](const Ref<UnitCtrl>& a, const Ref<UnitCtrl>& b) { return a->SearchAreaSize < b->SearchAreaSize; });
}

Shared<UnitDamageInfo> BaseBattleProcessor::CreateDamageData(const UnitCtrl& unit) const
{
    auto record = MakeShared<UnitDamageInfo>();
    record->unitId = unit.UnitId;
    record->rarity = unit.Rarity;
    record->skinData = unit.UnitParameter->UniqueData->SkinData;
    return record;
}

void BaseBattleProcessor::FinishWave()
{
    // The next wave is handed over as a callback, not called here, so that it can follow the
    // story.
    battleManager.PlayStory(GetWaveEndStoryId(), Bind(&battleManager, &BattleManager::NextWaveProcess));
}

void BaseBattleProcessor::BattleRecovery(UnitCtrl& unit) const { unit.BattleRecovery(); }

void BaseBattleProcessor::FinishBattle() { battleManager.CallbackRequestFinishBattle(); }

float BaseBattleProcessor::GetResultWaitTime(eBattleResult result) const
{
    switch (result) {
    case eBattleResult::WIN: return 2.5f;
    case eBattleResult::LOSE: return 1.3f;
    case eBattleResult::TIME_OVER: return 2;
    default: return 0;
    }
}

void BaseBattleProcessor::PlayTimeup(Action<> onEnd) { battleManager.Screen().PlayTimeUp(std::move(onEnd)); }

eResourceId BaseBattleProcessor::getVexelResourceId() const { return eResourceId::VEXEL_COMBINEANIMATION_BATTLEWIN_LOOP; }

BaseBattleProcessor::ResultMotions BaseBattleProcessor::GetResultAnimeId(const UnitCtrl&) const
{
    return {UnitCtrl::Motion::AWAKE, UnitCtrl::Motion::IDLE};
}
