// Gold and rewards that the enemies of a battle carry. Of several alike each has its own, and they come onto the field
// backwards.
#pragma once

#include "data/QuestRecords.h"

class UnitCtrl;

class EnemyDrops {
public:
    explicit EnemyDrops(List<WaveEnemyInfoList> waves) : waves(std::move(waves)) {}

    void GiveTo(UnitCtrl& enemy, int wave, int enemyId);

private:
    List<WaveEnemyInfoList> waves;   // what no enemy carries yet
};
