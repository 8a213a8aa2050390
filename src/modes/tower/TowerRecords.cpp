/*
 * Lists the fields by which the tower's settings and status are read; only SupportLvBand is
 * optional.
 */
#include "modes/tower/TowerRecords.h"

FIELDS(TowerSetting, InitialEnergy, TimeupHpPenalty, TimeupEnergyPenalty, SupportRentalCostCoefficient,
       ReduceEnemyEnergyValue, ReduceEnemyEnergyLowerLimit, GetClearedExQuestInterval, Optional(SupportLvBand),
       UsableUnitCount)
FIELDS(TowerStatus, ClearedFloorNum, LastLoginScheduleId)
