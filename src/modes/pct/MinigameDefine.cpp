/*
 * Finds the view for an event's small game: the first row whose scheme MinigameViewDic knows
 * decides, otherwise it is NONE.
 */
#include "modes/pct/MinigameDefine.h"

#include "data/master/MasterDataManager.h"
#include "data/master/event/MasterMinigame.h"

eViewId MinigameDefine::ViewOfEvent(int eventId)
{
    for (auto game : MasterDataManager::Instance()->masterMinigame->GetListWithEventId(eventId))
        if (const eViewId* view = MinigameViewDic.TryGet(static_cast<eMinigameScheme>(game->minigame_scheme_id)))
            return *view;
    return eViewId::NONE;
}
