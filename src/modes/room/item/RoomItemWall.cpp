/*
 * Puts an item on a wall by passing its cell and size to the wall versions of the geometry and map
 * functions, which also yield its side, so the side arguments go unused.
 */
#include "modes/room/item/RoomItemWall.h"

#include "modes/room/data/RoomGeometry.h"
#include "modes/room/data/RoomMapDataManager.h"

void RoomItemWall::SetPos(RoomPos pos)
{
    StandAt(pos, RoomUtil::WallPosToVec2Ex(pos, Width()), RoomUtil::WallPosToDepth(pos));
}

void RoomItemWall::SetMovePos(RoomPos pos)
{
    // The side is taken from the cell, so an item carried from one wall to the other turns on the
    // way.
    MoveDirType(RoomUtil::WallPosToDirType(pos));
    sceneObject->SetLocalPosition(Vector3(RoomUtil::WallPosToVec2Ex(pos, Width()), CARRIED_Z));
    // Only movePos is set here; the map flags are not touched while the item is carried.
    movePos = pos;
}

bool RoomItemWall::IsMovePos(RoomPos pos, DirTypes)
{
    return RoomMapDataManager::Instance()->IsFreeOnOneWall(pos, Width(), Height());
}

void RoomItemWall::AddPosFlag(RoomPos pos, DirTypes)
{
    RoomMapDataManager::Instance()->AddWallFlag(pos, Width(), Height(), ItemIndex());
}

void RoomItemWall::RemoveFlag(RoomPos pos, DirTypes)
{
    // Clears by cell and size, so it needs the same position that AddPosFlag was given.
    RoomMapDataManager::Instance()->RemoveWallFlag(pos, Width(), Height());
}

void RoomItemWall::SetDepth(int setDepth)
{
    SetSortDepth(setDepth);
    // Kept besides the sort depth, so both hold the same value after each call.
    baseDepth = setDepth;
}

void RoomItemWall::SetCulling(const List<RoomPos>& selectedPosList)
{
    HideUnless(selectedPosList, RoomMapDataController::WallCells(Pos(), Width(), Height()));
}
