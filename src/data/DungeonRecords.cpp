/*
 * Defines Fields for the dungeon's records, from the areas and remaining challenges down to the
 * units of a floor and their state after a battle.
 */
#include "data/DungeonRecords.h"

#include "data/UnitData.h"

// Beyond id, HP and energy all is optional, so a MaxHp or Level of 0 can mean that it wasn't told.
FIELDS(DungeonUnit, UnitId, Hp, Energy, Optional(SkillLimitCounter), Optional(MaxHp), Optional(Power), Optional(Level),
       Optional(Rarity), Optional(PromotionLevel), Optional(SkinData), Optional(UniqueEquippedList))
FIELDS(DungeonQuest, QuestId, LimitTime, Background, ChestId, Optional(VersusViewerId), Optional(Name),
       Optional(VersusUnitList))
FIELDS(DungeonArea, DungeonType, DungeonAreaIds)
FIELDS(RestChallengeInfo, DungeonType, Count, MaxCount)
FIELDS(DungeonInfo, EnterAreaId, RestChallengeCount, DungeonArea)
FIELDS(DungeonSetting, SupportRentalCostCoefficient, BorderUnitLevel, Optional(SupportLvBand))
FIELDS(DungeonBattleStartUnit, ownerViewerId, unitId)
FIELDS(DungeonQueryUnit, Optional(ownerViewerId), unitId, retired, hp, energy, skillLimitCounter)
