/*
 * Defines Fields for the co-op battle records, which nest: a wave holds its enemies, a member's
 * status that of his units. CoopWaveStatus and CoopUserPartyInfo have no field list.
 */
#include "data/CoopBattleRecords.h"

FIELDS(CoopMemberUnit, ViewerId, UnitList)
FIELDS(CoopUnitStatus, UnitId, CurrentHp, Energy, ExerciseSupportSkill)
FIELDS(CoopMemberBattleStatus, ViewerId, IsMyTurn, UnitStatus, SupportSkillGauge)
FIELDS(CoopWaveEnemyData, Optional(Index), UnitId, CurrentHp, Energy, Optional(SkillLimitCounter))
FIELDS(CoopWaveInfo, Optional(EnemyList), Cleared)
FIELDS(CoopUnitInfo, unit_id, current_hp, energy, Optional(index))
FIELDS(SupportSkillGaugeInfo, viewer_id, skill_gauge)
FIELDS(CoopSkillRecordInfo, UnitId, UnitOwnerId, Frame)
