#include "modes/dungeon/DungeonUtility.h"

#include "core/time/TimeUtil.h"
#include "data/DungeonTempData.h"
#include "data/master/MasterDataManager.h"
#include "data/master/dungeon/MasterDungeonAreaData.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "ui/screen/ViewManager.h"

// As long as this area itself is there only for a while, nothing is said about the others.
void DungeonUtility::UpdateDungeonOpenStatus(int areaId)
{
    auto areas = MasterDataManager::Instance()->masterDungeonAreaData;
    auto current = areas->Get(areaId);
    if (!current ||
        TimeUtil::IsWithinTheTimeLimit(UserData::Instance()->NowUnixTime(), current->start_time, current->end_time))
        return;
    for (auto area : areas->dictionary())
        if (area->open_quest_id <= current->open_quest_id)
            SaveDataManager::Instance()->SetDungeonContentRelease(area->DungeonAreaId, true);
}

// The story that opens an area will come first.
void DungeonUtility::ChangeDungeonMapView(int areaId)
{
    DungeonTempData::CreateInstance()->EnterAreaId = areaId;
    ViewManager::Instance()->ChangeView(eViewId::DUNGEON_MAP);
}
