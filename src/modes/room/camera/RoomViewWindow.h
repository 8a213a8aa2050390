// The part of the room that view mode shows: a diamond of cells on the floor, and the walls behind it. Places are the
// room's own.
#pragma once

#include "modes/room/data/RoomConstants.h"

class RoomViewWindow {
public:
    enum class eCullingType { SMALL, MEDIUM, LARGE, MAX };

    RoomViewWindow() { MoveTo({}); }

    void MoveTo(Vector2 place);                             // its middle, as far as there is a room
    void MoveToItem(Vector2 foot, int width, int height);   // which stands or hangs there
    void SetCullingType(eCullingType type);

    eCullingType CullingType() const { return cullingType; }
    Vector2 Place() const { return place; }
    float Scale() const { return static_cast<float>(CellCount()) / 10; }   // of a diamond of ten cells
    const List<RoomPos>& SelectedFloorPosList() const { return selectedFloorPosList; }
    const List<RoomPos>& SelectedWallPosList() const { return selectedWallPosList; }

private:
    int CellCount() const;   // along each side
    void createSelectedFloorNoList();
    void createSelectedWallNoList();
    void AddWallColumn(float aside, int height);

    eCullingType cullingType = eCullingType::SMALL;
    Vector2 place;
    List<RoomPos> selectedFloorPosList, selectedWallPosList;
};
