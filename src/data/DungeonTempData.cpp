/*
 * Fills and empties the state that the dungeon's screens share. SetInfo replaces the entered area,
 * the open areas and the challenge counts. ResetData puts the rest back to defaults, so the counts
 * are gone until they are set again.
 */
#include "data/DungeonTempData.h"

#include "data/UnitParameter.h"

void ContinuousBattle::Begin(const List<Shared<UnitData>>& userUnits, const List<Shared<UnitData>>& enemyUnits)
{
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
    // Starting from defaults resets a newly added member too; one that must survive has to be
    // moved here by name.
    DungeonTempData fresh;
    // Both moves must come before the assignment below, which overwrites the originals.
    fresh.AreaInfoDic = std::move(AreaInfoDic);
    fresh.DungeonClearedAreaIdList = std::move(DungeonClearedAreaIdList);
    *this = std::move(fresh);
}

void DungeonTempData::SetInfo(const DungeonInfo& info)
{
    EnterAreaId = info.EnterAreaId;
    SetRestChallengeCount(info.RestChallengeCount);
    AreaInfoDic.Clear();
    for (const DungeonArea& area : info.DungeonArea)
        AreaInfoDic.Set(area.DungeonType, area);
}

void DungeonTempData::SetRestChallengeCount(const List<RestChallengeInfo>& counts)
{
    ChallengeCountInfoDic.Clear();
    for (const RestChallengeInfo& count : counts)
        ChallengeCountInfoDic.Set(count.DungeonType, count);
}
