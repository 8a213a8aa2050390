#include "modes/quest/map/QuestMapWays.h"

#include "data/QuestDefine.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterQuestData.h"
#include "player/TempData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/screen/ViewManager.h"

bool QuestMapUtility::IsStartAreaClearFX()
{
    int cleared = TempData::Instance()->NewFirstClearQuestId, last = 0;
    if (cleared < 1 || !ResourceManager::IsExistResource(eResourceId::UI_ANIMATION_AREA_CLEAR))
        return false;
    for (auto quest : MasterDataManager::Instance()->masterQuestData->dictionary())
        if (quest->area_id == QuestDefine::QuestIdToAreaId(cleared))
            last = quest->quest_id;
    return last == cleared;
}

void QuestMapUtility::ChangeWorld(int questId)
{
    TempData::Instance()->ViewQuestMapStartId = questId;
    ViewManager::Instance()->ChangeView(eViewId::QUEST_MAP);
}
