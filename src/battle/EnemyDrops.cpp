/*
 * Gives an enemy the last entry of its id in the wave and removes it; without a match the enemy
 * stays unchanged.
 */
#include "battle/EnemyDrops.h"

#include "battle/unit/UnitCtrl.h"

void EnemyDrops::GiveTo(UnitCtrl& enemy, int wave, int enemyId)
{
    List<WaveEnemyInfo>& carried = waves[wave].EnemyInfoList;
    for (int i = carried.Count() - 1; i >= 0; i--)
        if (carried[i].EnemyId == enemyId) {
            enemy.Rupee = carried[i].DropGold;
            enemy.RewardCount = carried[i].DropReward.Count();
            carried.RemoveAt(i);
            return;
        }
}
