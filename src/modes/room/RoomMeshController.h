// The lines of a grid: of the whole floor, of the walls, or below a single item.
#pragma once

#include "engine/render/DrawnComponent.h"

class RoomMeshController final : public DrawnComponent {
public:
    enum class eMeshType { FloorGrid, WallGrid, FloorItemGrid, WallItemGrid };

    void Init(eMeshType meshType, int u, int v);   // u x v cells, below an item

    int Depth() const { return SortingOrder(); }
    void SetDepth(int depth) { SetSortingOrder(depth); }
    Color CurColor() const { return curColor; }
    void SetCurColor(Color color);

private:
    void OnEnable() override;
    void OnDisable() override { drawable.isVisible = false; }
    void LateUpdate() override;

    Color curColor = WHITE;
    int placeVersion = -1;
};
