/*
 * Fights one party's battle on an extra floor and hands its outcome on to the next one. When a
 * battle ends, FinishBattle first adds its damage reports and the state of the enemies to the
 * shared tower data, and then has the results sent. After the last battle everything gathered goes
 * out in a single finish request. The totals and lists grow from battle to battle, so they have to
 * be emptied before the first party enters; the answer to the start request does that.
 */
#include "modes/tower/extra/TowerExBattleProcessor.h"

#include "battle/BattleManager.h"
#include "battle/BattleUtil.h"
#include "battle/unit/UnitCtrl.h"
#include "data/UnitParameter.h"
#include "rules/UnitGrowth.h"
#include "modes/battle/BattleReport.h"
#include "modes/tower/TowerReport.h"
#include "modes/tower/TowerTempData.h"
#include "modes/tower/battle/TowerTreasure.h"
#include "modes/tower/extra/TowerExBattle.h"
#include "modes/tower/extra/TowerExRequests.h"
#include "network/ApiManager.h"
#include "player/TempData.h"
#include "resource/ResourceId.h"
#include "rules/UnitDamageInfo.h"

TowerExBattleProcessor::TowerExBattleProcessor(BattleManager& battle) : TowerBattleProcessor(battle)
{
    // A floor that is already in ClearedExQuestIdList gets an empty list, so boxes are there only
    // as long as it hasn't been cleared.
    bool isCleared = tower->ClearedExQuestIdList.Contains(tower->CurrentExQuestId);
    tower->TreasureTypeList =
        isCleared ? List<eBattleTreasureBoxType>() : TowerTreasure::BoxesOf(tower->CurrentExQuestId);
}

int TowerExBattleProcessor::GetFrameRate() const { return tower->ExFrameRate; }

// The index counts from 0: false for the first party, true for the second and third, who meet
// enemies that have been fought before.
bool TowerExBattleProcessor::IsBossKnown() const { return tower->CurrentExPartyIndex > 0; }

Shared<UnitDamageInfo> TowerExBattleProcessor::CreateDamageData(const UnitCtrl& unit) const
{
    return BattleReport::CreateDamageData(unit, tower->ExDispatchUnitId, tower->ExDispatchOwnerId);
}

void TowerExBattleProcessor::FinishBattle()
{
    // A victory makes any party the last, even the first of three. After another result it depends
    // on whether a party is left.
    bool isLast = battleManager.BattleResult == eBattleResult::WIN || !TowerExBattle::IsAnotherPartyLeft();
    // Both have to run before the results are sent, since QueueFinishOfAll reads the damage, waves
    // and fallen enemies that they add.
    KeepReports();
    KeepEnemies(isLast);
    // Until the last battle this stays false, as the start has left it. The finish answer gives
    // its rewards only if it is true.
    if (isLast)
        tower->IsClearExQuest = battleManager.BattleResult == eBattleResult::WIN;
    // The first callback adds the finish request for the last party alone; a party in the middle
    // of the chain adds none here.
    BattleReport::ResultApiSendExec(battleManager, Bind(this, [this, isLast] {
        if (isLast)
            QueueFinishOfAll();
    }), Bind(&battleManager, &BattleManager::CallbackRequestFinishBattle));
}

void TowerExBattleProcessor::KeepReports()
{
    auto temp = TempData::Instance();
    // Each battle adds one entry to all three histories, so the same index means the same party in
    // each of them.
    temp->UnitDamageHistoryList.Add(temp->UnitDamageInfoList);
    temp->EnemyDamageHistoryList.Add(temp->EnemyDamageInfoList);
    temp->EnemyColorHistoryList.Add(temp->EnemyColorIdList);

    // Waves count from 1 and parties from 0: the third party, with index 2, reports wave 3.
    TowerWaveResultInfo result{.waveNum = tower->CurrentExPartyIndex + 1,
                               .unitInfoList = {},
                               .remainTime = battleManager.GetMiliLimitTime()};
    for (const Shared<UnitDamageInfo>& done : temp->UnitDamageInfoList) {
        // Stays false if no unit of that id is in the battle's list, or if none of them has Hp
        // left.
        bool isAlive = false;
        for (const Ref<UnitCtrl>& unit : battleManager.UnitList)
            isAlive |= unit->UnitId == done->unitId && unit->Hp > 0;
        result.unitInfoList.Add({done->unitId, done->viewerId, done->damage, isAlive});
        tower->ExTotalDamage += done->damage;
    }
    tower->ExWaveResultInfoList.Add(result);
    tower->AutoClearFlagList.Add(battleManager.OnlyAutoClearFlag);
}

// Taken while the battle still has the enemy: its damage, energy and skill counts are needed again
// when the last party has finished.
static TowerQueryUnit Fallen(const UnitCtrl& enemy, int identifyNum)
{
    return {.unitId = enemy.UnitId,
            .identifyNum = identifyNum,
            .damage = enemy.UnitDamageInfo->damage,
            .energy = static_cast<int>(enemy.Energy()),
            .skillLimitCounter = UnitUtility::CalcSkillLimitCount(enemy.SkillUseCount)};
}

// For the next party. How often they have used their skills isn't handed on: they begin anew with each.
void TowerExBattleProcessor::KeepEnemies(bool isLast)
{
    // 64 bits, so that the life of several enemies together can't overflow an int.
    int64_t left = 0, most = 0;
    for (const Shared<TowerUnit>& known : tower->ExEnemyUnitList) {
        for (const Ref<UnitCtrl>& enemy : battleManager.EnemyList) {
            // Summoned enemies and phantoms don't belong to the floor's own list. The others are
            // matched by IdentifyNum, as one UnitId could occur twice.
            if (enemy->IsSummonOrPhantom() || enemy->UnitParameter->UniqueData->IdentifyNum != known->IdentifyNum)
                continue;
            known->Hp = BattleUtil::ScaleToStart(enemy->Hp, enemy->MaxHp, enemy->Start.MaxHp);
            known->Energy = static_cast<int>(enemy->Energy());
            // Those who fall in the last battle aren't added here: QueueFinishOfAll takes that
            // battle's enemies from battleManager and appends this list to them.
            if (known->Hp == 0 && !isLast)
                tower->AlreadyDeadExEnemyList.Add(Fallen(*enemy, known->IdentifyNum));
        }
        // An enemy who isn't in this battle counts too, with the Hp it was left with: one that
        // fell earlier adds 0 here, but its full MaxHp below.
        left += known->Hp;
        most += known->MaxHp;
    }
    // With two enemies of 1000 each, one dead and one at 500, this is 500 / 2000 = 0.25. Without
    // any life to compare with it is 0 instead of a division by zero.
    tower->ExEnemyLifeList.Add(most ? static_cast<float>(left) / static_cast<float>(most) : 0);
}

void TowerExBattleProcessor::QueueFinishOfAll() const
{
    List<TowerQueryUnit> enemies =
        TowerReport::CreateTowerQueryUnitList(battleManager, *tower, tower->CurrentExQuestId, true, false);
    enemies.AddRange(tower->AlreadyDeadExEnemyList);
    // A single false among the flags of the battles makes autoClear 0 for the whole chain.
    ApiManager::Instance()->AddTowerExBattleFinishPostParam({.questId = tower->CurrentExQuestId,
                                                             .totalDamage = tower->ExTotalDamage,
                                                             .waveResultList = tower->ExWaveResultInfoList,
                                                             .versusUserUnit = enemies,
                                                             .fps = tower->ExFrameRate,
                                                             .autoClear = !tower->AutoClearFlagList.Contains(false)});
}

void TowerExBattleProcessor::BattleRetire()
{
    tower->LastChallengedExQuestId = tower->CurrentExQuestId;   // he comes back to its floor
    // Names just the quest: the damage and waves gathered so far aren't sent along.
    ApiManager::Instance()->AddTowerExBattleRetirePostParam({tower->CurrentExQuestId});
}

float TowerExBattleProcessor::GetWaitTimeWhenFinishBattle() const
{
    return battleManager.BattleResult == eBattleResult::WIN ? 0.5f : 0;
}

float TowerExBattleProcessor::GetResultWaitTime(eBattleResult result) const
{
    // Named outright, so that the call goes past TowerBattleProcessor, whatever that class does
    // between the two.
    return BaseBattleProcessor::GetResultWaitTime(result);
}

eResourceId TowerExBattleProcessor::getVexelResourceId() const
{
    return eResourceId::VEXEL_COMBINEANIMATION_TOWER_EX_BATTLEWIN;
}
