/*
 * Works out which floor and wall cells a diamond-shaped window on the room covers. Every move ends
 * in MoveTo, which keeps the wanted middle near the room and then builds both cell lists anew. The
 * lists are read off place and cullingType, so both must be settled before that.
 */
#include "modes/room/camera/RoomViewWindow.h"

#include "modes/room/data/RoomGeometry.h"

#include <algorithm>

static constexpr int CULLING_GRID_NUM[] = {6, 8, 10};
static constexpr float GRID_AREA_WIDTH = 1312, GRID_AREA_HEIGHT = 656, GRID_AREA_POS_Y = 72;

int RoomViewWindow::CellCount() const { return CULLING_GRID_NUM[static_cast<int>(cullingType)]; }

void RoomViewWindow::SetCullingType(eCullingType type)
{
    cullingType = type;
    // The limits and both lists hang on the size, so the same place is tried again; a smaller
    // window may be pulled back towards the room.
    MoveTo(place);
}

void RoomViewWindow::MoveToItem(Vector2 foot, int width, int height)
{
    // The larger the thing, the lower the middle goes: 2 by 2 gives 4.5 cell heights, 1 by 3 gives
    // 5.5.
    float above = static_cast<float>(std::max(width, height)) + 2.5f;
    MoveTo(foot + Vector2{0, GRID_AREA_POS_Y - RoomDefine::MASS_HEIGHT * above});
}

// It may look over the room's edges, the farther the larger it is.
void RoomViewWindow::MoveTo(Vector2 newPlace)
{
    auto cells = static_cast<float>(CellCount());
    float widest = (32 * cells - 64) / GRID_AREA_WIDTH + 16 / 41.0f;
    float up = (16 * cells - 36) / GRID_AREA_HEIGHT, down = (cells - 2) / 41;
    Vector2 point{std::clamp(newPlace.x / GRID_AREA_WIDTH, -widest, widest),
                  (newPlace.y - GRID_AREA_POS_Y) / GRID_AREA_HEIGHT};
    // The floor is a diamond, so |x| + |y| tells how far out a point lies, with 0.5 at the edge.
    // With six cells, {0, -5000} gives 7.73 against 0.5 + 4 / 41 = 0.598, and is drawn back
    // towards the middle until y is -320.
    float distance = std::abs(point.x) + std::abs(point.y), farthest = (point.y < 0 ? down : up) + 0.5f;
    if (distance > farthest)
        point = point * (farthest / distance);
    place = {point.x * GRID_AREA_WIDTH, point.y * GRID_AREA_HEIGHT + GRID_AREA_POS_Y};
    createSelectedFloorNoList();
    createSelectedWallNoList();
}

void RoomViewWindow::createSelectedFloorNoList()
{
    constexpr int LAST = RoomDefine::MAP_DATA_LENGTH - 1;
    auto half = static_cast<float>(CellCount() * RoomDefine::MASS_HEIGHT);
    // Cell numbers grow downwards on the screen, so the upper corner gives the smallest x and y,
    // and the block between both corners appears as a diamond.
    RoomPos top = RoomUtil::TouchWorldPosToFloorPos(place + Vector2{0, half - 27});
    RoomPos bottom = RoomUtil::TouchWorldPosToFloorPos(place + Vector2{0, 37 - half});
    selectedFloorPosList.Clear();
    for (int x = std::max(top.x, 0); x <= std::min(bottom.x, LAST); x++)
        for (int y = std::max(top.y, 0); y <= std::min(bottom.y, LAST); y++)
            selectedFloorPosList.Add({x, y});
}

void RoomViewWindow::createSelectedWallNoList()
{
    selectedWallPosList.Clear();
    AddWallColumn(0, CellCount());
    for (int side : {-1, 1})
        for (int column = 1; column < CellCount(); column++)
            AddWallColumn(static_cast<float>(side * column * RoomDefine::MASS_WIDTH), CellCount() - column);
}

void RoomViewWindow::AddWallColumn(float aside, int height)
{
    // Halved in whole numbers: heights 5 and 4 both reach two cell widths up and down, height 1
    // just its own point.
    auto half = static_cast<float>(height / 2 * RoomDefine::MASS_WIDTH);
    RoomPos top = RoomUtil::TouchWorldPosToWallPos(place + Vector2{aside, half});
    RoomPos bottom = RoomUtil::TouchWorldPosToWallPos(place + Vector2{aside, -half});
    if (top.x < 0 || top.x >= RoomDefine::MAP_WALL_DATA_LENGTH || bottom.y < 0)
        return;
    // Rows count from the top of the wall; the part of the column beyond the wall is cut off.
    for (int row = std::max(top.y, 0); row <= std::min(bottom.y, RoomDefine::MAP_WALL_DATA_HEIGHT - 1); row++)
        if (RoomPos cell{top.x, row}; !selectedWallPosList.Contains(cell))
            selectedWallPosList.Add(cell);
}
