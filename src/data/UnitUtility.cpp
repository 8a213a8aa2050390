/*
 * Tells what a unit id stands for and in which row a unit fights, with the sprite names for that
 * row. The tests of kind first exchange the id of a quest enemy for the unit it looks like, since
 * the kind is read from the digits of an ordinary id. A search width becomes a position by the
 * borders in the master data, and a position becomes a sprite name. Whatever looks into a table
 * needs the MasterDataManager instance to be there already.
 */
#include "data/UnitUtility.h"

#include "data/master/MasterDataManager.h"
#include "data/master/enemy/MasterEnemyParameter.h"
#include "data/master/unit/MasterPositionSetting.h"
#include "data/master/unit/MasterUnitData.h"

using UnitDefine::UnitType;

int UnitUtility::GetUnitResourceId(int unitId)
{
    // Ordinary ids go back before any table is touched.
    if (!IsQuestMonsterUnit(unitId))
        return unitId;
    auto enemy = MasterDataManager::Instance()->masterEnemyParameter->GetFromAllKind(unitId);
    // Enemy 2001003 with a row for unit 200101 becomes 200101. Without a row it keeps its own id,
    // and getUnitType then makes 2001003 / 100000 = 20 of it.
    return enemy ? enemy->unit_id : unitId;
}

int UnitUtility::ConversionClass1UnitId(int baseUnitId)
{
    // 100102 has form 2 and character 1001, so it becomes 1001 x 100 + 1 = 100101. Forms 0 and 1
    // come back as they were given, even as the id of an enemy.
    return GetClassId(baseUnitId) < 2 ? baseUnitId : GetUnitId(GetCharaId(baseUnitId), 1);
}

bool UnitUtility::IsPersonUnit(int unitId)
{
    UnitType type = getUnitType(GetUnitResourceId(unitId));
    return type == UnitType::PERSON || type == UnitType::GUEST;
}

bool UnitUtility::IsMonsterUnit(int unitId) { return getUnitType(GetUnitResourceId(unitId)) == UnitType::MONSTER; }
bool UnitUtility::JudgeIsBoss(int unitId) { return getUnitType(GetUnitResourceId(unitId)) == UnitType::BOSS; }

bool UnitUtility::JudgeIsSummon(int unitId)
{
    UnitType type = getUnitType(GetUnitResourceId(unitId));
    return type == UnitType::SUMMON_PERSON || type == UnitType::SUMMON_MONSTER;
}

int UnitUtility::GetSummonResourceId(int unitId)
{
    // The unit must have a row in the unit table, as its PrefabId is read at once.
    return MasterDataManager::Instance()->masterUnitData->Get(GetUnitResourceId(unitId))->PrefabId;
}

int UnitUtility::GetSkeletonCharaBaseAnimationNumber(int unitId)
{
    // This goes by the id as given, not by what an enemy looks like, and so does the row below.
    if (JudgeIsGuest(unitId))
        return unitId;
    auto unit = MasterDataManager::Instance()->masterUnitData->Get(unitId);
    // 0 needs both a row and a MotionType other than 0; a unit without a row counts as having its
    // own motions.
    return unit && unit->MotionType != 0 ? 0 : unitId;
}

eUnitBattlePos UnitUtility::GetUnitPosType(float searchAreaWidth)
{
    auto border = MasterDataManager::Instance()->masterPositionSetting->Get(1);
    // The borders belong to the row behind them: were they 300 and 600, then 299 is FRONT, 300 is
    // MIDDLE and 600 is BACK. As front is compared first, it must be the smaller one, or MIDDLE
    // would never come out.
    return searchAreaWidth < static_cast<float>(border->front)    ? eUnitBattlePos::FRONT
           : searchAreaWidth < static_cast<float>(border->middle) ? eUnitBattlePos::MIDDLE
                                                                  : eUnitBattlePos::BACK;
}

static std::string PositionSprite(const char* prefix, eUnitBattlePos position)
{
    switch (position) {
    case eUnitBattlePos::FRONT:  return std::string(prefix) + "front";
    case eUnitBattlePos::MIDDLE: return std::string(prefix) + "middle";
    case eUnitBattlePos::BACK:   return std::string(prefix) + "back";
    // NONE, ALL and SUPPORT are no rows to stand in, so they get an empty name instead of the bare
    // prefix.
    default:                     return "";
    }
}

std::string UnitUtility::getUnitPosSpriteName(eUnitBattlePos position)
{
    return PositionSprite("common_unit_status_", position);
}
std::string UnitUtility::GetUnitPosSpriteName(float searchAreaWidth)
{
    return getUnitPosSpriteName(GetUnitPosType(searchAreaWidth));
}
std::string UnitUtility::getUnitBattlePosIconSpriteName(eUnitBattlePos position)
{
    return PositionSprite("common_unit_icon_", position);
}
std::string UnitUtility::GetUnitBattlePosIconSpriteName(float searchAreaWidth)
{
    return getUnitBattlePosIconSpriteName(GetUnitPosType(searchAreaWidth));
}
