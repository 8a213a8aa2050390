#include "modes/room/item/RoomItemFloor.h"

#include "modes/room/RoomMeshController.h"
#include "modes/room/data/RoomGeometry.h"
#include "modes/room/data/RoomMapDataManager.h"
#include "modes/room/item/RoomSortOrderManager.h"

static constexpr float LIFTED = 8;   // so far above its cells, in units

void RoomItemFloor::SetPos(RoomPos pos)
{
    StandAt(pos, RoomUtil::FloorPosToVec2(pos), RoomUtil::FloorItemPosToDepth(pos, Width(), Height()));
}

void RoomItemFloor::SetMovePos(RoomPos pos)
{
    sceneObject->SetLocalPosition(Vector3(RoomUtil::FloorPosToVec2(pos) + Vector2{0, LIFTED}, CARRIED_Z));
    grid->sceneObject->SetLocalPosition({0, -LIFTED});
    movePos = pos;
}

bool RoomItemFloor::IsMovePos(RoomPos pos, DirTypes setDirType)
{
    return RoomMapDataManager::Instance()->CheckEnableFloorMovePos(pos, Width(), Height(), setDirType);
}

void RoomItemFloor::AddPosFlag(RoomPos pos, DirTypes setDirType)
{
    RoomMapDataManager::Instance()->AddFloorFlag(pos, Width(), Height(), setDirType, ItemIndex(), SetupData()->isRug);
}

void RoomItemFloor::RemoveFlag(RoomPos pos, DirTypes setDirType)
{
    RoomMapDataManager::Instance()->RemoveFloorFlag(pos, Width(), Height(), setDirType);
}

// Rugs lie below all that stands. What is carried has no place in the order.
void RoomItemFloor::SetDepth(int setDepth)
{
    auto order = RoomSortOrderManager::Instance();
    if (baseDepth != -1)
        order->Remove(ItemIndex(), baseDepth);
    baseDepth = setDepth;
    if (setDepth == CARRIED_DEPTH)
        return SetSortDepth(setDepth);
    if (SetupData()->isRug)
        baseDepth = setDepth / 100 + 550;
    order->Add(ItemIndex(), baseDepth, RoomUtil::ItemPosNoToSortX(Pos(), DirType(), Width(), Height()));
    order->Sort(baseDepth);
}

void RoomItemFloor::SetCulling(const List<RoomPos>& selectedPosList)
{
    HideUnless(selectedPosList, RoomMapDataController::FloorCells(Pos(), Width(), Height(), DirType()));
}
