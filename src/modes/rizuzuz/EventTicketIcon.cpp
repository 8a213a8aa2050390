/*
 * Sets the texture beside it to the selected event's ticket icon each time it is enabled, with
 * isForBox choosing between the box ticket and the boss ticket.
 */
#include "modes/rizuzuz/EventTicketIcon.h"

#include "data/master/MasterDataManager.h"
#include "data/master/rizuzuz/MasterRizuzuzItem.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "player/RizuzuzTempData.h"
#include "resource/ResourceManager.h"

FIELDS(EventTicketIcon, Optional(isForBox))

void EventTicketIcon::OnEnable()
{
    // Without an item row for the event, the old texture stays.
    if (auto items = MasterDataManager::Instance()->masterRizuzuzItem->Get(
            RizuzuzUtility::SelectedEvent().SelectedEventId))
        GetComponent<UITexture>()->SetMainTexture(ResourceManager::Instance()->LoadIconItemImmediately(
            isForBox ? items->gacha_ticket_id : items->boss_ticket_id));
}
