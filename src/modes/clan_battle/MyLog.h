// One of the player's own fights in clan battles, as the server keeps it.
#pragma once

#include "data/MyLogUnitData.h"

struct MyLogEnemyData {
    void Fields(FieldList& list);

    int EnemyId = 0;
    int Damage = 0;   // that it has taken
};

struct MyLog {
    void Fields(FieldList& list);

    int MylogId = 0;
    int BattleLogId = 0;
    int IsAuto = 0;   // 1: the player never interfered
    int LapNum = 0, PhaseNum = 0;
    int OrderNum = 0;   // of the boss on its map
    int64_t BattleTime = 0;
    int TotalDamage = 0;   // 0: not told; it is the sum of what the units have done
    List<MyLogUnitData> Units;
    Shared<MyLogEnemyData> Enemy;   // may be empty
};
