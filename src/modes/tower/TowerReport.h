// How everybody leaves a battle of the tower. The server keeps it for the next one.
#pragma once

#include "data/TowerRecords.h"

class BattleManager;
struct TowerTempData;

namespace TowerReport {

// After a victory the player's units have rested.
List<TowerQueryUnit> CreateTowerQueryUnitList(BattleManager& battle, const TowerTempData& tower, int questId, bool isEx,
                                              bool isPlayer);

struct Condition {
    int64_t hp = 0;
    float energy = 0;
};
Condition AfterTimeUp(Condition unit, int64_t maxHp, const TowerSetting& setting);   // that costs the player's units
float EnemyEnergyLeft(float energy, const TowerSetting& setting);   // on ordinary floors

}
