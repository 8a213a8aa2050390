// What the server tells of the tower when the game begins.
#pragma once

#include "engine/base/Fields.h"

struct TowerSetting {
    void Fields(FieldList& list);

    int InitialEnergy = 0;         // with which a unit enters
    int TimeupHpPenalty = 0;       // what a battle that runs out of time costs, in thousandths of the most HP
    int TimeupEnergyPenalty = 0;
    int SupportRentalCostCoefficient = 0;
    int ReduceEnemyEnergyValue = 0;   // what enemies lose after a battle, down to the limit
    int ReduceEnemyEnergyLowerLimit = 0;
    int GetClearedExQuestInterval = 0;
    int SupportLvBand = 0;       // how far above the player's level a borrowed unit may be; below 1: any
    int UsableUnitCount = 0;     // 0: all that are strong enough
};

struct TowerStatus {
    void Fields(FieldList& list);

    int ClearedFloorNum = 0;       // the highest
    int LastLoginScheduleId = 0;   // when the player was last there
};
