/*
 * Works out once a frame which cells, item, balloon or character the finger is on, and keeps the
 * answers for whoever asks later in that frame. Update turns the touch into cells, then FindObject
 * looks for what is drawn there. Init has to come first, as it finds the managers that Update
 * uses.
 */
#include "modes/room/RoomTouchManager.h"

#include "engine/render/Camera.h"
#include "modes/room/RoomResourceManager.h"
#include "modes/room/character/RoomCharacterManager.h"
#include "modes/room/data/RoomGeometry.h"
#include "modes/room/data/RoomMapDataManager.h"
#include "modes/room/item/RoomItemIconBase.h"
#include "modes/room/item/RoomItemManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/TouchManager.h"

void RoomTouchManager::Init()
{
    FindManagers();
    isRayCheck = true;
    itemIndex = -1;
    charaIns = nullptr;
    touchWorldPosDiff = {};
    touchFloorPos = touchWallPos = RoomDefine::INVALID_POS;
}

bool RoomTouchManager::IsTouchFloor() const { return !RoomUtil::ClampTouchFloorPos(touchFloorPos).IsInvalid(); }
bool RoomTouchManager::IsTouchWall() const { return !RoomUtil::ClampTouchWallPos(touchWallPos).IsInvalid(); }

void RoomTouchManager::Update()
{
    // Cleared before the early return, so nothing of the last frame survives when the touch ends.
    // Only touchWorldPos stays.
    itemIndex = -1;
    itemIcon = nullptr;
    charaIns = nullptr;
    touchFloorPos = touchWallPos = RoomDefine::INVALID_POS;
    isTouched = !blockLayerMgr->IsColliderEnabled() && !dialogMgr->IsOpen() && !touchMgr->IsNone();
    if (!isTouched)
        return;
    touchWorldPos =
        RoomUtil::TouchWorldPos(touchMgr->GetTouchPos(0), *RoomResourceManager::Instance()->MapGameObj()).XY() +
        touchWorldPosDiff;
    touchFloorPos = RoomUtil::TouchWorldPosToFloorPos(touchWorldPos);
    touchWallPos = RoomUtil::TouchWorldPosToWallPos(touchWorldPos);
    // Pictures are sought under the finger itself, without the shift that the cells get.
    if (isRayCheck)
        FindObject(viewMgr->CurCamera()->ScreenToWorld(touchMgr->GetTouchPos(0)).XY());
}

void RoomTouchManager::FindObject(Vector2 place)
{
    itemIcon = RoomItemManager::Instance()->GetTouchedIcon(place);
    itemIndex = FindItem(place);
    charaIns = RoomCharacterManager::Instance()->GetTouchedCharacter(place);
    if (!charaIns || itemIndex == -1)
        return;
    // At equal depth the item wins, so an item and a character both at 7 give the item.
    if (RoomItemManager::Instance()->GetRoomItem(itemIndex)->NowDepth() >= charaIns->NowDepth())
        charaIns = nullptr;
    else
        itemIndex = -1;
}

// Its picture counts, and where there is none, the cells that it takes up.
int RoomTouchManager::FindItem(Vector2 place) const
{
    auto items = RoomItemManager::Instance();
    if (Ref<RoomItemBase> item = items->GetTouchedItem(place))
        return item->ItemIndex();
    Ref<RoomItemBase> item = items->GetRoomItem(ItemOfCell());
    // An item that is culled can't be picked through its cells either.
    return item && !item->IsCulling() ? item->ItemIndex() : -1;
}

int RoomTouchManager::ItemOfCell() const
{
    auto map = RoomMapDataManager::Instance();
    // Cells beside the floor or wall fail these checks, so they are never looked up in the map.
    return IsTouchFloor()  ? map->GetFloorData(touchFloorPos).ItemIndex()
           : IsTouchWall() ? map->GetWallData(touchWallPos).ItemIndex()
                           : -1;
}
