#include "modes/quest/map/PartsQuestDungeonPoint.h"

#include "data/master/dungeon/MasterDungeonAreaData.h"
#include "player/UserData.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(PartsMapPoint, PartsQuestDungeonPoint, questNameLabel)

void PartsQuestDungeonPoint::Initialize(const Master::DungeonAreaData& area, Action<int> onTap, Action<int> onTapDisabled)
{
    using enum QuestDungeonIconStatus;
    int areaId = area.DungeonAreaId;
    const UserQuestInfo* record = UserData::Instance()->QuestMapParameterDictionary.TryGet(area.open_quest_id);
    curIconStatus = !record ? MAIN_QUEST_LOCK : record->ClearFlg < 1 ? MAIN_QUEST_UNLOCK : MAIN_QUEST_CLEAR;
    SetLocked(curIconStatus != MAIN_QUEST_CLEAR);
    SetIcon(area.icon_id);
    questNameLabel->SetText(area.DungeonName);
    questPointButton->onClick = {Bind(this, [onTap, areaId] { onTap(areaId); })};
    questPointButton->onDisabledClick = {Bind(this, [onTapDisabled, areaId] { onTapDisabled(areaId); })};
}
