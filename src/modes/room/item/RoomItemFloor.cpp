/*
 * Places furniture on the floor: it turns cells into positions and depths, and enters in the
 * shared map which cells an item covers and from which it is used. StandAt in the base calls
 * AddPosFlag and SetDepth, so SetPos alone brings map and drawing order up to date. The places of
 * use are stored as offsets, and AnimeCell turns them by the direction for each question asked
 * about them. RemoveFlag must get the same cell and direction as AddPosFlag did, or entries stay
 * behind in the map.
 */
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
    // Moves the grid down by as much as the item is lifted, so that it still marks the cells
    // below.
    Grid().sceneObject->SetLocalPosition({0, -LIFTED});
    movePos = pos;
}

bool RoomItemFloor::IsMovePos(RoomPos pos, DirTypes setDirType)
{
    return RoomMapDataManager::Instance()->CheckEnableFloorMovePos(pos, Width(), Height(), setDirType);
}

void RoomItemFloor::AddPosFlag(RoomPos pos, DirTypes setDirType)
{
    auto map = RoomMapDataManager::Instance();
    map->AddFloorFlag(pos, Width(), Height(), setDirType, ItemIndex(), SetupData()->isRug);
    EachAnimeCell(pos, setDirType, [&](RoomPos cell, int animePosNo, bool isReverse) {
        map->AddAnimeFlag(cell, ItemIndex(), animePosNo, isReverse);
    });
}

void RoomItemFloor::RemoveFlag(RoomPos pos, DirTypes setDirType)
{
    auto map = RoomMapDataManager::Instance();
    map->RemoveFloorFlag(pos, Width(), Height(), setDirType);
    EachAnimeCell(pos, setDirType, [&](RoomPos cell, int, bool) { map->RemoveAnimeFlag(cell, ItemIndex()); });
}

RoomPos RoomItemFloor::AnimeCell(int animePosNo, RoomPos pos, DirTypes dirType) const
{
    // An offset of (1, 2) from cell (5, 5) leads to (4, 7) facing right and to (7, 4) facing left:
    // the axes change places.
    RoomPos offset = SetupData()->startAnimePosList[animePosNo];
    return dirType == DirTypes::Right ? pos.CalcPlus(-offset.x, offset.y) : pos.CalcPlus(offset.y, -offset.x);
}

// From the other side the same places count again, mirrored.
void RoomItemFloor::EachAnimeCell(RoomPos pos, DirTypes dirType,
                                  const std::function<void(RoomPos, int, bool)>& visit) const
{
    // Both rounds give the same number for a place, and isReverse tells them apart. Mirrored
    // places count only if the setup allows them, and cells off the floor are passed over.
    DirTypes opposite = dirType == DirTypes::Right ? DirTypes::Left : DirTypes::Right;
    for (bool isReverse : {false, true})
        for (int i = 0; i < SetupData()->startAnimePosList.Count(); i++)
            if (RoomPos cell = AnimeCell(i, pos, isReverse ? opposite : dirType);
                (!isReverse || SetupData()->isReversePos) && RoomMapDataController::IsInFloor(cell))
                visit(cell, i, isReverse);
}

RoomPos RoomItemFloor::GetAnimePos() const
{
    // The first place may lie outside the floor, so it is clamped. An item with a motion is
    // expected to have at least one place.
    return SetupData()->IsAnime() ? RoomUtil::ClampTouchFloorPos(AnimeCell(0, Pos(), DirType()))
                                  : RoomDefine::INVALID_POS;
}

bool RoomItemFloor::IsAnimePosEnableAll() const
{
    // One user, or the player's hand, is enough to rule out the whole item.
    if (IsAnimeFlagUseAll() || BaseDepth() == CARRIED_DEPTH)
        return false;
    auto map = RoomMapDataManager::Instance();
    for (int i = 0; i < SetupData()->startAnimePosList.Count(); i++) {
        RoomPos cell = AnimeCell(i, Pos(), DirType());
        // The floor is checked first, so the map is asked only about cells that exist. Mirrored
        // places aren't looked at here.
        if (!RoomMapDataController::IsInFloor(cell) || !map->IsWait(cell) || !map->IsWalk(cell))
            return false;
    }
    return true;
}

RoomPos RoomItemFloor::GetAppearVudirePos() const
{
    constexpr int LAST = RoomDefine::MAP_DATA_LENGTH - 1;
    // Half the size, rounded up: 3 by 2 gives 2 and 1, swapped when it faces left. At the edge the
    // result stays on the last cell.
    int width = (Width() + 1) / 2, height = (Height() + 1) / 2;
    RoomPos beside = DirType() == DirTypes::Left ? Pos().CalcPlus(height, width) : Pos().CalcPlus(width, height);
    return {std::min(beside.x, LAST), std::min(beside.y, LAST)};
}

// Rugs lie below all that stands. What is carried has no place in the order.
void RoomItemFloor::SetDepth(int setDepth)
{
    auto order = RoomSortOrderManager::Instance();
    // Taken out under the depth it was entered with, so this precedes the new value; -1 means it
    // has had none yet.
    if (baseDepth != -1)
        order->Remove(ItemIndex(), baseDepth);
    baseDepth = setDepth;
    if (setDepth == CARRIED_DEPTH)
        return SetSortDepth(setDepth);
    // Squeezes the depths of rugs into a narrow band that keeps their order: 5000 becomes 600. The
    // converted value is stored, as the next removal needs it.
    if (SetupData()->isRug)
        baseDepth = setDepth / 100 + 550;
    nowDepth = -1;   // its pictures may be new
    order->Add(ItemIndex(), baseDepth, RoomUtil::ItemPosNoToSortX(Pos(), DirType(), Width(), Height()));
    order->Sort(baseDepth);
}

void RoomItemFloor::SetCulling(const List<RoomPos>& selectedPosList)
{
    HideUnless(selectedPosList, RoomMapDataController::FloorCells(Pos(), Width(), Height(), DirType()));
}
