/*
 * Handles the room while no item is chosen. The starting state sets the characters going and
 * passes on to the usual one within Init. From there a tap on something leads to item selection,
 * and the full display leads back on a tap or the back key.
 */
#include "modes/room/state/RoomStateGameIdle.h"

#include "modes/room/RoomControllerBaseSingleton.h"
#include "modes/room/character/RoomCharacterManager.h"
#include "modes/room/data/RoomRules.h"
#include "modes/room/ui/RoomUIManager.h"
#include "player/TempData.h"
#include "sound/SoundManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/TouchManager.h"

using eState = RoomControllerBaseSingleton::eState;

void RoomStateGameStartingOwn::Init()
{
    RoomCharacterManager::Instance()->Starting();
    controller.ChangeStateUsually();
}

void RoomStateGameUsually::Update()
{
    // The order matters: a long press is dealt with first, and TouchCheck is asked only when a
    // finger lifts without having dragged. Scrolling the room therefore selects nothing.
    if (!controller.LongPressCheck() && touchMgr->IsUp() && !touchMgr->IsPrevDrag() && controller.TouchCheck())
        controller.ChangeState(eState::SelectItemFromArea);
}

bool RoomStateGameUsually::CanMenuBeClosed() const
{
    return RoomUIManager::Instance()->IsOpenSlideMenu() && !RoomUIManager::Instance()->IsViewMode() &&
           !RoomUtil::IsOtherRoom();
}

void RoomStateGameUsually::OnBackKey()
{
    // One press undoes one step. In view mode in another player's room, the first press ends the
    // view mode and the second returns to the own room.
    if (RoomUIManager::Instance()->IsViewMode()) {
        RoomUIManager::Instance()->ChangeViewMode();
        return;
    }
    if (RoomUtil::IsOtherRoom())
        return RoomUIManager::Instance()->ReturnMyRoom();
    // A player who came from that mission goes back to the missions instead of the home view.
    bool isFromMission = TempData::Instance()->IsChangeViewChallengeEmblemMission;
    viewMgr->ChangeView(isFromMission ? eViewId::MISSION : eViewId::HOME);
}

void RoomStateGameUsually::OnClickFullDisp() { controller.ChangeStateFullDisp(); }
void RoomStateGameUsually::OnClickViewMode() { RoomUIManager::Instance()->ChangeViewMode(); }

void RoomStateGameFullDisp::Update()
{
    // The end of a drag doesn't count as a tap, so the room can be moved without the menus coming
    // back.
    if (!touchMgr->IsUp() || touchMgr->IsPrevDragNoTime())
        return;
    soundMgr->PlaySe(eSE::SYS_CANCEL_SMALL);
    cancellFullDisp();
}

void RoomStateGameFullDisp::cancellFullDisp()
{
    RoomUIManager::Instance()->UpdateUIType(eRoomUIType::NORMAL);
    controller.ChangeStateUsually();
}
