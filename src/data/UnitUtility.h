// What the rules of units have in common: their ids. A unit's id is its character and its form: 100102 is the second
// form of character 1001. The first digit tells what kind of unit it is. 100131 is a look of unit 100101 (UnitSkin.h).
// Enemies of quests have ids of their own, from 1000000 on, and look like one of the others.
//
// More of UnitUtility: OwnUnits.h (what the player has), UnitStatus.h (status and power), UnitGrowth.h (levels, bonds,
// skills), UnitEquipment.h, UnitNotification.h (badges), UnitSkin.h, UnitParty.h, UnitPresentation.h. Sorting:
// UnitSort.h.
#pragma once

#include "data/UnitDefine.h"

// How far in front a unit stands; the rest are filters for lists of units.
NAMED_ENUM(eUnitBattlePos, NONE, FRONT, MIDDLE, BACK, ALL, SUPPORT)

namespace UnitUtility {

// The unit that an enemy of a quest looks like; all others are themselves.
int GetUnitResourceId(int unitId);

inline int GetCharaId(int unitId) { return GetUnitResourceId(unitId) / 100; }
inline int GetClassId(int unitId) { return GetUnitResourceId(unitId) % 100; }   // the form
constexpr int GetUnitId(int characterId, int jobId) { return characterId * 100 + jobId; }
int ConversionClass1UnitId(int baseUnitId);
constexpr int GetShadowUnitId(int unitId) { return unitId - unitId % 100 + UnitDefine::SHADOW_UNIT_ADD_ID + 1; }

constexpr UnitDefine::UnitType getUnitType(int unitId) { return UnitDefine::UnitType(unitId / 100000); }
constexpr bool IsUnitTypePersonOnly(int unitId) { return getUnitType(unitId) == UnitDefine::UnitType::PERSON; }
constexpr bool JudgeIsGuest(int unitId) { return getUnitType(unitId) == UnitDefine::UnitType::GUEST; }
constexpr bool IsQuestMonsterUnit(int unitId) { return unitId >= UnitDefine::CHECK_FOR_QUEST_MONSTER_ID; }
constexpr bool IsEnemyUnit(int unitId) { return IsQuestMonsterUnit(unitId) || (unitId >= 200000 && unitId < 400000); }
// These go by what an enemy looks like.
bool IsPersonUnit(int unitId);   // guests, too
bool IsMonsterUnit(int unitId);
bool JudgeIsBoss(int unitId);
bool JudgeIsSummon(int unitId);

int GetSummonResourceId(int unitId);                   // its figure
int GetSkeletonCharaBaseAnimationNumber(int unitId);   // its motions: 0 are those that all persons share

eUnitBattlePos GetUnitPosType(float searchAreaWidth);
std::string GetUnitPosSpriteName(float searchAreaWidth);
std::string getUnitPosSpriteName(eUnitBattlePos position);
std::string GetUnitBattlePosIconSpriteName(float searchAreaWidth);
std::string getUnitBattlePosIconSpriteName(eUnitBattlePos position);

}
