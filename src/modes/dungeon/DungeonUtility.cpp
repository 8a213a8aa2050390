#include "modes/dungeon/DungeonUtility.h"

#include "core/text/TextId.h"
#include "core/time/TimeUtil.h"
#include "data/DungeonTempData.h"
#include "data/master/MasterDataManager.h"
#include "data/master/dungeon/MasterDungeonAreaData.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "ui/screen/ViewManager.h"

eTextId DungeonUtility::GetDungeonDifficultyTextId(int difficulty)
{
    using enum eTextId;
    constexpr eTextId TEXTS[] = {NONE,           DIFFICULTY_NORMAL,  DIFFICULTY_HARD, DIFFICULTY_VERY_HARD,
                                 DIFFICULTY_EXTREME, DIFFICULTY_EXTREME_2};
    return difficulty >= 0 && difficulty < static_cast<int>(std::size(TEXTS)) ? TEXTS[difficulty] : NONE;
}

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
