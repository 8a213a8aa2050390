#include "modes/coop/session/CoopQuestFinishSequence.h"

#include "battle/BattleManager.h"

void CoopQuestFinishSequence::InitQuestFinish(Ref<BattleManager> battle, int wave,
                                              const List<List<Shared<CoopWaveEnemyData>>>& enemies)
{
    battleManager = battle;
    currentWave = wave;
    coopUnits = enemies.IsEmpty() ? List<Shared<CoopWaveEnemyData>>() : enemies[0];
    battleResult = battle->BattleResult;
    Coop().IsWinQuestBattle = battleResult == eBattleResult::WIN;
}

void CoopQuestFinishSequence::StartSequence() {}
