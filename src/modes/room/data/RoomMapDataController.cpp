/*
 * Records which items cover the cells of the room's floor and wall grids, and looks for places
 * where another item fits. FloorCells and WallCells turn an item's position, size and direction
 * into a list of cells, and the flag methods and checks then go through that list. An item must
 * therefore be taken out with the same values it was put in with. The places where characters use
 * items lie in a third grid of the floor's shape, and using one also changes the waiting flag of
 * the floor cell.
 */
#include "modes/room/data/RoomMapDataController.h"

#include "core/util/Random.h"
#include "modes/room/data/RoomGeometry.h"

using namespace RoomDefine;

// A rug takes the cell but leaves isWalk as it was, so the cell counts as taken for other items
// while people still cross it.
void RoomMapFloorData::SetItemFlagOn(int index, bool isRug)
{
    itemIndex = index;
    if (!isRug)
        isWalk = false;
}

// isWait is left alone, because it follows the use of the cell through WaitOn and WaitOff and not
// the item lying there.
void RoomMapFloorData::SetItemFlagOff()
{
    itemIndex = -1;
    isWalk = true;
}

static int IndexOf(const List<RoomMapAnimeData::AnimeData>& spots, int itemIndex)
{
    for (int i = 0; i < spots.Count(); i++)
        if (spots[i].itemIndex == itemIndex)
            return i;
    return -1;
}

void RoomMapAnimeData::Add(int itemIndex, int itemAnimePosNo, bool itemAnimeReverse)
{
    if (IndexOf(animeDataList, itemIndex) < 0)
        animeDataList.Add({itemIndex, itemAnimePosNo, itemAnimeReverse});
}

void RoomMapAnimeData::Remove(int itemIndex)
{
    // Add lets each item in once, so one removal is enough. An item that isn't in the list changes
    // nothing.
    if (int index = IndexOf(animeDataList, itemIndex); index >= 0)
        animeDataList.RemoveAt(index);
}

void RoomMapDataController::Reset()
{
    for (RoomMapFloorData& cell : roomMapFloorData)
        cell.Init();
    for (RoomMapWallData& cell : roomMapWallData)
        cell.SetItemFlagOff();
    for (RoomMapAnimeData& cell : roomMapAnimeData)
        cell.Init();
}

bool RoomMapDataController::IsInFloor(RoomPos pos) { return !RoomUtil::ClampTouchFloorPos(pos).IsInvalid(); }
bool RoomMapDataController::IsInWall(RoomPos pos) { return !RoomUtil::ClampTouchWallPos(pos).IsInvalid(); }

RoomMapFloorData& RoomMapDataController::GetFloorData(RoomPos pos)
{
    // Cells lie column after column: {2, 3} is at 2 * MAP_DATA_LENGTH + 3. The anime grid has the
    // same order, while the walls step by their height.
    return roomMapFloorData[IsInFloor(pos) ? pos.x * MAP_DATA_LENGTH + pos.y : -1];
}

RoomMapWallData& RoomMapDataController::GetWallData(RoomPos pos)
{
    return roomMapWallData[IsInWall(pos) ? pos.x * MAP_WALL_DATA_HEIGHT + pos.y : -1];
}

RoomMapAnimeData& RoomMapDataController::GetRoomMapAnimeData(RoomPos pos)
{
    return roomMapAnimeData[IsInFloor(pos) ? pos.x * MAP_DATA_LENGTH + pos.y : -1];
}

List<RoomPos> RoomMapDataController::WallCells(RoomPos pos, int gridWidth, int gridHeight)
{
    List<RoomPos> cells;
    for (int x = 0; x < gridWidth; x++)
        for (int y = 0; y < gridHeight; y++)
            cells.Add(pos.CalcPlus(x, y));
    return cells;
}

// Turning an item swaps its sides. One of 2 by 1 at {3, 4} covers {3, 4} and {4, 4} to the Right,
// but {3, 4} and {3, 5} to the Left. Other directions give no cells, so no flags change.
List<RoomPos> RoomMapDataController::FloorCells(RoomPos pos, int gridWidth, int gridHeight, DirType dirType)
{
    switch (dirType) {
    case DirType::Right: return WallCells(pos, gridWidth, gridHeight);
    case DirType::Left: return WallCells(pos, gridHeight, gridWidth);
    default: return {};
    }
}

void RoomMapDataController::AddFloorFlag(RoomPos pos, int gridWidth, int gridHeight, DirType setDirType, int itemIndex,
                                         bool isRug)
{
    // The test has to come before GetFloorData, which has just the index -1 for a cell off the
    // grid.
    for (RoomPos cell : FloorCells(pos, gridWidth, gridHeight, setDirType))
        if (IsInFloor(cell))
            GetFloorData(cell).SetItemFlagOn(itemIndex, isRug);
}

void RoomMapDataController::RemoveFloorFlag(RoomPos pos, int gridWidth, int gridHeight, DirType setDirType)
{
    for (RoomPos cell : FloorCells(pos, gridWidth, gridHeight, setDirType))
        if (IsInFloor(cell))
            GetFloorData(cell).SetItemFlagOff();
}

void RoomMapDataController::AddWallFlag(RoomPos pos, int gridWidth, int gridHeight, int itemIndex)
{
    for (RoomPos cell : WallCells(pos, gridWidth, gridHeight))
        if (IsInWall(cell))
            GetWallData(cell).SetItemFlagOn(itemIndex);
}

void RoomMapDataController::RemoveWallFlag(RoomPos pos, int gridWidth, int gridHeight)
{
    // -1 is what IsSetItem takes for an empty cell, so writing it as the item clears the cells.
    AddWallFlag(pos, gridWidth, gridHeight, -1);
}

void RoomMapDataController::AddAnimeFlag(RoomPos pos, int itemIndex, int itemAnimePosNo, bool itemAnimeReverse)
{
    GetRoomMapAnimeData(pos).Add(itemIndex, itemAnimePosNo, itemAnimeReverse);
}

void RoomMapDataController::RemoveAnimeFlag(RoomPos pos, int itemIndex) { GetRoomMapAnimeData(pos).Remove(itemIndex); }

void RoomMapDataController::AnimeUseOn(RoomPos pos)
{
    // The cell is closed in two ways: IsAnime becomes false through isUsed, and IsWait through the
    // floor cell. AnimeUseOff must undo both.
    WaitOff(pos);
    GetRoomMapAnimeData(pos).UseOn();
}

void RoomMapDataController::AnimeUseOff(RoomPos pos)
{
    GetRoomMapAnimeData(pos).UseOff();
    WaitOn(pos);
}

bool RoomMapDataController::IsItemAnime(RoomPos pos, int itemIndex)
{
    // Unlike IsAnime, this also finds the item while somebody is using the place.
    return IndexOf(GetRoomMapAnimeData(pos).AnimeDataList(), itemIndex) >= 0;
}

bool RoomMapDataController::CheckEnableFloorMovePos(RoomPos start, int gridWidth, int gridHeight, DirType setDirType)
{
    for (RoomPos cell : FloorCells(start, gridWidth, gridHeight, setDirType))
        if (!IsInFloor(cell) || IsSetFloorItem(cell))
            return false;
    return true;
}

// Each cell is tested where the whole item would begin if the finger were on it. So near the corner and the walls' ends
// a neighbour of the cell may answer.
bool RoomMapDataController::CheckEnableWallMovePos(RoomPos start, int gridWidth, int gridHeight)
{
    for (RoomPos cell : WallCells(start, gridWidth, gridHeight)) {
        if (!IsInWall(cell))
            return false;
        RoomPos begin = RoomUtil::TouchXYToWallPos(cell, gridWidth, gridHeight);
        if (IsInWall(begin) && RoomUtil::IsMoveTempWallPos(begin, gridWidth, gridHeight) && IsSetWallItem(begin))
            return false;
    }
    return true;
}

// Stricter than CheckEnableWallMovePos: it looks at the cells themselves, and an item that would
// go round the corner onto the other wall is refused.
bool RoomMapDataController::IsFreeOnOneWall(RoomPos start, int gridWidth, int gridHeight)
{
    for (RoomPos cell : WallCells(start, gridWidth, gridHeight))
        if (!IsInWall(cell) || IsSetWallItem(cell) ||
            RoomUtil::WallPosToDirType(cell) != RoomUtil::WallPosToDirType(start))
            return false;
    return true;
}

RoomPos RoomMapDataController::SearchEmptyFloorPos(RoomPos pos, int itemGridWidth, int itemGridHeight, DirType dirType)
{
    auto isFree = [&](RoomPos at) { return CheckEnableFloorMovePos(at, itemGridWidth, itemGridHeight, dirType); };
    // pos itself is tried first. From {3, 4} the search goes on to {3, 5} and up to the edge, then
    // to {2, 4}. The second pass turns both directions round.
    for (int x = pos.x; x >= 0; x--)
        for (int y = pos.y; y < MAP_DATA_LENGTH; y++)
            if (isFree({x, y}))
                return {x, y};
    for (int x = pos.x; x < MAP_DATA_LENGTH; x++)
        for (int y = pos.y; y >= 0; y--)
            if (isFree({x, y}))
                return {x, y};
    return INVALID_POS;
}

RoomPos RoomMapDataController::SearchEmptyWallPos(RoomPos pos, int itemGridWidth, int itemGridHeight)
{
    auto searchRow = [&](int y) {   // from the column on, once around
        // The remainder leads from the last column back to column 0. pos.x must not be negative,
        // since % would keep the sign.
        for (int i = 0; i < MAP_WALL_DATA_LENGTH; i++)
            if (RoomPos at{(pos.x + i) % MAP_WALL_DATA_LENGTH, y};
                CheckEnableWallMovePos(at, itemGridWidth, itemGridHeight))
                return at;
        return INVALID_POS;
    };
    // Both loops stop as soon as found is valid, so rows from pos.y upwards in number win over the
    // lower ones.
    RoomPos found = INVALID_POS;
    for (int y = pos.y; y < MAP_WALL_DATA_HEIGHT && found.IsInvalid(); y++)
        found = searchRow(y);
    for (int y = pos.y; y >= 0 && found.IsInvalid(); y--)
        found = searchRow(y);
    return found;
}

List<RoomPos> RoomMapDataController::SearchNoSetItemPosList()
{
    List<RoomPos> cells;
    // WallCells only builds a rectangle of positions, so it serves for the whole floor too. Cells
    // under rugs stay in the result.
    for (RoomPos cell : WallCells({0, 0}, MAP_DATA_LENGTH, MAP_DATA_LENGTH))
        if (IsWalk(cell))
            cells.Add(cell);
    return cells;
}

RoomPos RoomMapDataController::SearchChatEventPos(int size)
{
    // Taking size off the length keeps the square inside the grid, so size must not exceed it.
    // There is one try per call, and one cell that is blocked or in use spoils it.
    int x = Random::Global().Int(0, MAP_DATA_LENGTH - size);
    RoomPos corner{x, Random::Global().Int(0, MAP_DATA_LENGTH - size)};
    for (RoomPos cell : WallCells(corner, size, size))
        if (!IsWalk(cell) || !IsWait(cell))
            return INVALID_POS;
    return corner;
}
