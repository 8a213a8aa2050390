/*
 * Lets the player lift a character with a finger, carry him over the floor and put him down. Grab
 * switches touch, grid, hand and scaling to carrying and then changes the controller's state;
 * Update follows the finger, and PutDown turns the switches back. The controller's SelectChara and
 * TouchPos carry the character and his last valid cell from one to the other, so whatever Grab
 * sets has to be matched in PutDown.
 */
#include "modes/room/character/RoomStateGameChara.h"

#include "modes/room/RoomResourceManager.h"
#include "modes/room/RoomScaling.h"
#include "modes/room/RoomTouchManager.h"
#include "modes/room/character/RoomCharacter.h"
#include "modes/room/character/RoomJointManager.h"
#include "modes/room/data/RoomGeometry.h"
#include "modes/room/data/RoomGridManager.h"
#include "modes/room/ui/RoomItemButtonManager.h"
#include "modes/room/ui/RoomUIManager.h"
#include "sound/SoundManager.h"
#include "ui/header/FooterController.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/TouchManager.h"

bool RoomStateGameGrabCharaMovingOwn::Grab(RoomControllerBaseSingleton& controller, Ref<RoomCharacter> chara)
{
    // Asked before anything is changed: if he can't be lifted, controller, grid and touch remain
    // as they were.
    if (!chara->ChangeMove())
        return false;
    auto touch = RoomTouchManager::Instance();
    auto hand = RoomJointManager::Instance();
    controller.SelectChara = chara;
    RoomItemButtonManager::Instance()->CloseRoomItemButton(true);
    SoundManager::Instance()->PlaySe(eSE::ROOM_SELECT_OBJECT);
    RoomGridManager::Instance()->ShowCharaGrid(true);
    RoomGridManager::Instance()->UpdateCharaGridPos(chara->Pos);
    TouchManager::Instance()->SetLayerMask(TouchManager::eLayer::None);
    touch->SetRayCheckOff();
    touch->SetWorldPosDiff(true);
    RoomResourceManager::Instance()->CurRoomScaling()->SetSlideModeOn();
    // He is held a little off the finger: a touch at (10, 50) puts him at (10, 82).
    chara->sceneObject->SetLocalPosition(touch->TouchWorldPos() + Vector2{0, 32});
    hand->SetChild(chara->sceneObject);
    hand->SetActiveFingerClose(true);
    controller.ChangeStateGrabCharaMovingOwn();
    return true;
}

// A finger may also be lost, to a message of the device for example.
void RoomStateGameGrabCharaMovingOwn::Update()
{
    auto touch = RoomTouchManager::Instance();
    if (touchMgr->IsUp() || touchMgr->IsNone())
        return PutDown();
    RoomPos pos = RoomUtil::ClampTouchFloorPos(
        RoomUtil::TouchXYToFloorPosChara(touch->TouchFloorPos(), touch->TouchWorldPos()));
    // Off the floor the last valid cell is kept, and hand and grid stay where they are.
    if (!touch->IsTouched() || pos.IsInvalid())
        return;
    auto hand = RoomJointManager::Instance();
    controller.TouchPos = pos;
    hand->UpdatePos();
    RoomGridManager::Instance()->UpdateCharaGridPos(pos);
    // The state is checked so that the struggling isn't started afresh in every frame.
    if (hand->IsMoveMax() && controller.SelectChara->State() != RoomObjectBase::eState::CharaPanicMove)
        controller.SelectChara->ChangePanicMove();
    // From now on TouchPos holds a cell of this grab, and PutDown may use it.
    isTouched = true;
}

void RoomStateGameGrabCharaMovingOwn::PutDown()
{
    touchMgr->SetLayerMask(RoomTouchManager::INTERFACE);
    RoomTouchManager::Instance()->SetRayCheckOn();
    RoomTouchManager::Instance()->SetWorldPosDiff(false);
    RoomResourceManager::Instance()->CurRoomScaling()->SetSlideModeOff();

    // Takes him out of the controller, while the local reference holds him for the rest of the
    // function.
    Ref<RoomCharacter> chara = std::exchange(controller.SelectChara, nullptr);
    chara->ChangeMoveEnd();
    // He gets his old parent and scale back before SetPosFloor places him, as he was a child of
    // the hand until now.
    chara->sceneObject->SetParent(RoomResourceManager::Instance()->CharaMgrObj(), false);
    chara->sceneObject->SetLocalScale(RoomDefine::SCAL_FORWARD_X);
    // If no valid cell was touched he returns to his own. The flag is cleared at the same time, so
    // the next grab can't take over an old TouchPos.
    chara->SetPosFloor(std::exchange(isTouched, false) ? controller.TouchPos : chara->Pos);

    RoomJointManager::Instance()->StartFadeFingerOpen();
    RoomJointManager::Instance()->InitParam(0, 0);
    RoomGridManager::Instance()->Close();
    controller.ChangeStateUsually();
    RoomUIManager::Instance()->UpdateUIType(eRoomUIType::NORMAL);
    viewMgr->Footer()->RestoreFadein();
}
