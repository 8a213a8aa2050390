/*
 * Leads a chosen item from selection through moving to being put down. While it is moved, its new
 * place and direction are kept in the controller as TouchPos and SelectItemDirType, and the item
 * takes them over only when the player confirms. Touching the item switches to the grabbing state,
 * which follows the finger and returns when it is gone. The two states get each other's eState
 * through their constructors, as grabbed and released, so the classes aren't bound to one pair of
 * states.
 */
#include "modes/room/state/RoomStateGameItem.h"

#include "modes/room/RoomController.h"
#include "modes/room/RoomResourceManager.h"
#include "modes/room/RoomScaling.h"
#include "modes/room/RoomTouchManager.h"
#include "modes/room/data/RoomCurrentDataManager.h"
#include "modes/room/data/RoomGridManager.h"
#include "modes/room/item/RoomItemManager.h"
#include "modes/room/ui/RoomDialogs.h"
#include "modes/room/ui/RoomItemButtonManager.h"
#include "outgame/home/ViewUtil.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/TouchManager.h"

using eState = RoomControllerBaseSingleton::eState;

static RoomItemButtonManager& Buttons() { return *RoomItemButtonManager::Instance(); }

void RoomStateGameSelectItemFromArea::Update()
{
    // TouchCheck comes last, after drags, long presses and open dialogs are ruled out. If it finds
    // something the state stays, with the buttons open; only a tap that finds nothing ends the
    // selection.
    if (controller.LongPressCheck() || !touchMgr->IsUp() || touchMgr->IsPrevDrag() || dialogMgr->IsOpen() ||
        controller.TouchCheck())
        return;
    Buttons().CloseRoomItemButtonAll();
    controller.ChangeStateUsually();
}

void RoomStateGameSelectItemFromArea::OnBackKey()
{
    controller.SelectItemOff(true);
    Buttons().CloseRoomItemButton(true);
    controller.ChangeStateUsually();
}

void RoomStateGameSelectItemFromArea::OnClickItemBtnInfo()
{
    Dialogs::OpenRoomItemDetail(controller.SelectItem()->ItemID(), controller.SelectItem()->Level(), nullptr, true);
}

void RoomStateGameSelectItemFromArea::OnClickItemBtnLevelUp() { RoomController::Instance()->AskToLevelUp(); }
void RoomStateGameSelectItemFromArea::OnClickItemBtnLvUpStop() { RoomController::Instance()->AskToStopLevelUp(); }

void RoomStateGameSelectItemFromArea::OnClickItemBtnJukebox()
{
    ViewUtil::ChangeToJukeboxTop();
}

void RoomStateGameSelectItemFromArea::OnClickItemBtnMove()
{
    // The selection belongs to the controller and not to this state, so it can still be read after
    // the change.
    controller.ChangeState(eState::SelectItemEnableMoveFromArea);
    Ref<RoomItemBase> item = controller.SelectItem();
    item->MoveOn();
    // Place and direction start as copies of the item's own. Cancelling can then simply leave them
    // behind, and confirming can tell whether anything changed.
    controller.TouchPos = item->Pos();
    controller.SelectItemDirType = item->DirType();
    controller.SelectItemType = item->ItemType();
    RoomGridManager::Instance()->ShowGrid(item->ItemType());
    // Things on the wall get no button for turning. The grabbing state follows the same rule when
    // it makes the buttons valid again.
    bool isOnWall = item->ItemType() == RoomDefine::eItemType::Wall;
    Buttons().SetItemParam(item->ItemID(), item->Level(), -1);
    Buttons().SetButtonGroup(isOnWall ? eRoomItemButtonGroup::CANCEL_SET : eRoomItemButtonGroup::CANCEL_REVERSE_SET);
    Buttons().OpenRoomItemButton(false);
    controller.setObjectColor(true);
}

void RoomStateGameSelectItemFromArea::OnClickItemBtnReceipt() { RoomController::Instance()->AskToReceiptItem(); }

RoomStateGameSelectItemEnableMoveFromAreaOwn::RoomStateGameSelectItemEnableMoveFromAreaOwn(RoomController& owner,
                                                                                           eState grabbed)
    : RoomStateGameBase(owner), ownController(owner), grabbed(grabbed)
{
}

// The interface takes no touches meanwhile, and the room moves along when the finger comes to its edge.
void RoomStateGameSelectItemEnableMoveFromAreaOwn::Grab(RoomController& controller, eState grabbed)
{
    TouchManager::Instance()->SetLayerMask(TouchManager::eLayer::None);
    RoomTouchManager::Instance()->SetRayCheckOff();
    RoomResourceManager::Instance()->CurRoomScaling()->SetSlideModeOn();
    for (eRoomItemButton button : {eRoomItemButton::CANCEL, eRoomItemButton::SET, eRoomItemButton::REVERSE,
                                   eRoomItemButton::SETBUY, eRoomItemButton::RECEIPTBUY})
        Buttons().SetRoomItemButtonValid(button, false);
    controller.ChangeState(grabbed);
}

void RoomStateGameSelectItemEnableMoveFromAreaOwn::Update()
{
    if (blockLayerMgr->IsColliderEnabled() || !controller.IsSelectItem() || dialogMgr->IsOpen())
        return;
    // Only a finger that comes down on the chosen item itself grabs it. A tap without a drag goes
    // to TouchSelectItemEx instead, and the set button is then brought up to date with the result.
    if (touchMgr->IsDown() && RoomTouchManager::Instance()->ItemIndex() == controller.SelectItemIndex) {
        Grab(ownController, grabbed);
    } else if (touchMgr->IsUp() && !touchMgr->IsPrevDragNoTime()) {
        controller.TouchSelectItemEx();
        ownController.UpdateSetButton();
    }
}

void RoomStateGameSelectItemEnableMoveFromAreaOwn::OnClickItemBtnReverse() { ownController.ItemBtnReverse(); }

void RoomStateGameSelectItemEnableMoveFromAreaOwn::OnClickItemBtnSet()
{
    soundMgr->PlaySe(eSE::ROOM_PUT_OBJECT);
    // The reference is taken first because SelectItemOff ends the selection, while the item is
    // still needed for its animation.
    Ref<RoomItemBase> item = controller.SelectItem();
    // This is compared before ChangePos, after which both sides would be equal. An item put back
    // on its old place in its old direction causes no update.
    if (controller.TouchPos != item->Pos() || controller.SelectItemDirType != item->DirType())
        RoomCurrentDataManager::Instance()->SetUpdateApiEnable(item->ItemType());
    item->ChangePos(controller.TouchPos, controller.SelectItemDirType, false);
    item->MoveOff();
    controller.SelectItemOff(true);
    RoomGridManager::Instance()->Close();
    item->StartSetupAnimation();
    Buttons().CloseRoomItemButton(true);
    controller.ChangeStateUsually();
}

void RoomStateGameSelectItemEnableMoveFromAreaOwn::OnClickItemBtnCancel()
{
    if (!Buttons().canCloseRoomItemButton())
        return;
    Buttons().CloseRoomItemButton(true);
    // SelectItemOff returns the item it lets go. ChangePos isn't called, so the item keeps the
    // place and direction it had before the move.
    controller.SelectItemOff(true)->MoveOff();
    RoomGridManager::Instance()->Close();
    controller.ChangeStateUsually();
}

RoomStateGameGrabItemMovingFromAreaOwn::RoomStateGameGrabItemMovingFromAreaOwn(RoomController& owner, eState released)
    : RoomStateGameBase(owner), ownController(owner), released(released)
{
}

// A finger may also be lost, to a message of the device for example.
void RoomStateGameGrabItemMovingFromAreaOwn::Update()
{
    // Both ends of a touch are tested because a lost finger never reports being lifted. With IsUp
    // alone the state would stay, and the interface would go on taking no touches.
    if (!touchMgr->IsUp() && !touchMgr->IsNone()) {
        controller.MoveItemByTouchSelect();
        return;
    }
    touchMgr->SetLayerMask(RoomTouchManager::INTERFACE);
    RoomTouchManager::Instance()->SetRayCheckOn();
    RoomResourceManager::Instance()->CurRoomScaling()->SetSlideModeOff();
    Buttons().SetRoomItemButtonValid(eRoomItemButton::CANCEL, true);
    Buttons().SetRoomItemButtonValid(eRoomItemButton::RECEIPTBUY, true);
    Buttons().SetRoomItemButtonValid(eRoomItemButton::REVERSE,
                                     controller.SelectItemType == RoomDefine::eItemType::Floor);
    // The set button isn't simply made valid like the cancel button; the controller decides it
    // after the drag, as it does after a tap.
    ownController.UpdateSetButton();
    controller.ChangeState(released);
}
