/*
 * Fills a map point from a dungeon area's row with its lock, icon, name and tap handlers. Open or
 * locked, a tap hands on the same area id.
 */
#include "modes/quest/map/PartsQuestDungeonPoint.h"

#include "data/master/dungeon/MasterDungeonAreaData.h"
#include "player/UserData.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(PartsMapPoint, PartsQuestDungeonPoint, questNameLabel)

void PartsQuestDungeonPoint::Initialize(const Master::DungeonAreaData& area, Action<int> onTap, Action<int> onTapDisabled)
{
    // Copied, since the handlers run after the reference to the row may be gone.
    int areaId = area.DungeonAreaId;
    SetLocked(!UserData::Instance()->IsConditionQuestCleared(area.open_quest_id));
    SetIcon(area.icon_id);
    questNameLabel->SetText(area.DungeonName);
    questPointButton->onClick = {Bind(this, [onTap, areaId] { onTap(areaId); })};
    questPointButton->onDisabledClick = {Bind(this, [onTapDisabled, areaId] { onTapDisabled(areaId); })};
}
