#include "data/TowerRecords.h"

#include "data/UnitData.h"

FIELDS(TowerSetting, InitialEnergy, TimeupHpPenalty, TimeupEnergyPenalty, SupportRentalCostCoefficient,
       ReduceEnemyEnergyValue, ReduceEnemyEnergyLowerLimit, GetClearedExQuestInterval, Optional(SupportLvBand),
       UsableUnitCount)
FIELDS(TowerStatus, ClearedFloorNum, LastLoginScheduleId)
FIELDS(TowerUnit, UnitId, Optional(IdentifyNum), Hp, Energy, Optional(SkillLimitCounter), Optional(MaxHp),
       Optional(SavedHp), Optional(Level), Optional(Rarity), Optional(PromotionLevel), Optional(EnemyColor),
       Optional(SkinData))
FIELDS(TowerQueryUnit, ownerViewerId, unitId, identifyNum, damage, hp, energy, skillLimitCounter)
FIELDS(TowerReplayPartyStatusList, PartyStatus1, Optional(PartyStatus2), Optional(PartyStatus3))
