#include "modes/dungeon/DungeonTempData.h"

Shared<DungeonTempData> DungeonTempData::Init()
{
    if (Instance())
        Instance()->ResetData();
    return CreateInstance();
}

void DungeonTempData::ResetData()
{
    DungeonTempData fresh;
    fresh.AreaInfoDic = std::move(AreaInfoDic);
    fresh.DungeonClearedAreaIdList = std::move(DungeonClearedAreaIdList);
    *this = std::move(fresh);
}
