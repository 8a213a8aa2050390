/*
 * Fills the unit lists of a continuous battle, and starts the dungeon's shared data afresh.
 */
#include "modes/dungeon/DungeonTempData.h"

#include "unit/UnitParameter.h"

void ContinuousBattle::Begin(const List<Shared<UnitData>>& userUnits, const List<Shared<UnitData>>& enemyUnits)
{
    // Or the units of the battle before would stay in front.
    Reset();
    for (const Shared<UnitData>& unit : userUnits)
        UserUnitList.Add(MakeShared<UnitParameter>(unit));
    for (const Shared<UnitData>& unit : enemyUnits)
        EnemyUnitList.Add(MakeShared<UnitParameter>(unit));
}

Shared<DungeonTempData> DungeonTempData::Init()
{
    if (Instance())
        Instance()->ResetData();
    return CreateInstance();
}

void DungeonTempData::ResetData()
{
    // Whatever isn't moved over here falls back to its default, new fields too.
    DungeonTempData fresh;
    fresh.AreaInfoDic = std::move(AreaInfoDic);
    fresh.DungeonClearedAreaIdList = std::move(DungeonClearedAreaIdList);
    *this = std::move(fresh);
}
