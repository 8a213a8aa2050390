/*
 * Lists the members that make up each quest record, and works out prices, gold and waves from
 * them. A quest begins with Init, which stores its waves and the strength of its enemies; the
 * other methods of QuestStageParameter only read what is stored. Waves joins the two lists by
 * enemy id.
 */
#include "data/QuestRecords.h"

#include "data/UnitData.h"
#include "data/UnitParameter.h"
#include "engine/base/Dictionary.h"

FIELDS(QuestSetting, RecoveryTime, ChallengeCountSpecialGold, ChallengeCountSpecialExp)
FIELDS(RecoverChallengeCountSetting, Recovery, RecoveryMaxCount, Cost)
FIELDS(TrainingQuestCount, GoldQuest, ExpQuest)
FIELDS(QuestRecoverInfo, QuestId, DailyRecoveryCount)
FIELDS(SkipGoldRewardInfo, Count)
FIELDS(QuestResult, Optional(RewardList), Optional(AcquiredGold), Optional(AcquiredTeamExp), Optional(AcquiredGoldList))
FIELDS(MaxExecNumList, Optional(ArenaLimit), Optional(ConvertRupeeLimit), Optional(DungeonLimit),
       Optional(SpecialQuestLimit), Optional(StaminaLimit))
FIELDS(WaveEnemyInfo, EnemyId, DropGold, DropReward)
FIELDS(WaveEnemyInfoList, EnemyInfoList)

int RecoverChallengeCountSetting::CostOf(int recovery) const
{
    // With prices 40, 60 and 100, recovery 5 costs 100, as min(5, 2) picks the last. Without the
    // check an empty list would be asked for index -1.
    return Cost.IsEmpty() ? 0 : Cost[std::min(recovery, Cost.Count() - 1)];
}

int QuestResult::TotalGold() const
{
    int gold = AcquiredGold;
    for (const SkipGoldRewardInfo& more : AcquiredGoldList)
        gold += more.Count;
    return gold;
}

void QuestStageParameter::Init(const List<WaveEnemyInfoList>& waves, int questId, const List<Shared<UnitData>>& enemies)
{
    QuestId = questId;
    WaveEnemy = waves;
    // An enemy may have been met before, at another strength.
    for (const Shared<UnitData>& enemy : enemies) {
        // The old entry has to go first: Waves adds every match, so two entries with one id would
        // put the enemy there twice.
        EnemyParameter.RemoveAll([&](const auto& known) { return known->UniqueData->Id == enemy->Id; });
        EnemyParameter.Add(MakeShared<UnitParameter>(enemy));
    }
}

// Counts from 0. The pointer leads into WaveEnemy, so it must not be kept past the next Init.
const List<WaveEnemyInfo>* QuestStageParameter::GetWaveEnemyInfo(int index) const
{
    return index >= 0 && index < WaveEnemy.Count() ? &WaveEnemy[index].EnemyInfoList : nullptr;
}

List<List<Shared<UnitParameter>>> QuestStageParameter::Waves() const
{
    List<List<Shared<UnitParameter>>> waves;
    for (const WaveEnemyInfoList& wave : WaveEnemy) {
        List<Shared<UnitParameter>> enemies;
        for (const WaveEnemyInfo& enemy : wave.EnemyInfoList)
            for (const Shared<UnitParameter>& known : EnemyParameter)
                if (known->UniqueData->Id == enemy.EnemyId)
                    enemies.Add(known);
        // A wave is added even when it is empty, so that an index means the same wave here as in
        // WaveEnemy.
        waves.Add(enemies);
    }
    return waves;
}

// Drops follow each other in the order of the waves; equal items are not added up.
List<InventoryInfo> QuestStageParameter::ListUpAllReward() const
{
    List<InventoryInfo> rewards;
    for (const WaveEnemyInfoList& wave : WaveEnemy)
        for (const WaveEnemyInfo& enemy : wave.EnemyInfoList)
            rewards.AddRange(enemy.DropReward);
    return rewards;
}

int QuestStageParameter::CountGoldReward() const
{
    int gold = 0;
    for (const WaveEnemyInfoList& wave : WaveEnemy)
        for (const WaveEnemyInfo& enemy : wave.EnemyInfoList)
            gold += enemy.DropGold;
    return gold;
}
