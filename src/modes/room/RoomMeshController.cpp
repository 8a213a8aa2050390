/*
 * Builds a flat grid out of a few corners and a repeated tile texture, and keeps it where its
 * scene object is. Init picks the corner table for the mesh type and fills the drawable from it;
 * after that LateUpdate only passes on layer and place.
 */
#include "modes/room/RoomMeshController.h"

#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"

namespace {

struct Corner {
    Vector2 place, part;   // of the grid, from its lower left corner
};

struct MeshData {
    eResourceId resourceId;
    int sortOrder;
    std::vector<Corner> corners;
    std::vector<uint16_t> triangles;
    Vector2 tiling;
};

// Corners run around the quad; both triangles share the diagonal from 1 to 3.
const std::vector<uint16_t> QUAD{0, 1, 3, 3, 1, 2};

MeshData FloorGrid()
{
    return {eResourceId::ROOM_TILE_WIREGRAME, 507,
            {{{0, 256}, {0, 1}}, {{512, 0}, {1, 1}}, {{0, -256}, {1, 0}}, {{-512, 0}, {0, 0}}}, QUAD, {16, 16}};
}

MeshData WallGrid()
{
    // Two slanted quads that share the edge between corners 1 and 4. That edge lies at half the
    // texture's width, so each wall gets 16 of the 32 columns.
    return {eResourceId::ROOM_TILE_WIREGRAME, 507,
            {{{-512, 144}, {0, 1}}, {{0, 400}, {0.5f, 1}}, {{512, 144}, {1, 1}},
             {{512, 0}, {1, 0}}, {{0, 256}, {0.5f, 0}}, {{-512, 0}, {0, 0}}},
            {0, 1, 5, 5, 1, 4, 1, 2, 4, 4, 2, 3}, {32, 4}};
}

std::vector<Corner> QuadOf(Vector2 a, Vector2 b, Vector2 c, Vector2 d)
{
    return {{a, {0, 1}}, {b, {1, 1}}, {c, {1, 0}}, {d, {0, 0}}};
}

MeshData FloorItemGrid(int u, int v)
{
    // The middle of a cell. For u = 2, v = 1 the outer corners become (0, 32), (32, 16), (-32,
    // -16) and (-64, 0).
    auto cell = [](int x, int y) { return Vector2((y - x) * 32.0f, 16.0f - 16 * x - 16 * y); };
    return {eResourceId::ROOM_TILE_BLUR, 6800,
            QuadOf(cell(0, 0) + Vector2{0, 16}, cell(0, v - 1) + Vector2{32, 0}, cell(u - 1, v - 1) + Vector2{0, -16},
                   cell(u - 1, 0) + Vector2{-32, 0}),
            QUAD, Vector2(v, u)};
}

MeshData WallItemGrid(int u, int v)
{
    auto cell = [](int x, int y) { return Vector2(-32.0f * x, -36.0f * y); };
    // Each cell to the left also lies 16 higher, the same slope as the right half of WallGrid.
    Vector2 rise{0, 16.0f * u};
    return {eResourceId::ROOM_TILE_BLUR, 6800, QuadOf(cell(0, 0), cell(0, v), cell(u, v) + rise, cell(u, 0) + rise),
            QUAD, Vector2(v, u)};
}

MeshData DataOf(RoomMeshController::eMeshType type, int u, int v)
{
    switch (type) {
    case RoomMeshController::eMeshType::FloorGrid: return FloorGrid();
    case RoomMeshController::eMeshType::WallGrid: return WallGrid();
    case RoomMeshController::eMeshType::FloorItemGrid: return FloorItemGrid(u, v);
    default: return WallItemGrid(u, v);
    }
}

}

void RoomMeshController::Init(eMeshType meshType, int u, int v)
{
    MeshData data = DataOf(meshType, u, v);
    SetDepth(data.sortOrder);
    auto material = ResourceManager::Instance()->LoadResourceImmediately<Material>(data.resourceId);
    SetMaterial(material);
    // Texture coordinates go up to 32 here, so the tile has to repeat.
    if (material)
        material->GetTexture()->wrap = Texture::REPEAT;
    drawable.vertices.clear();
    // Parts count from below, texture rows from above: a wall's upper left corner gets (0, 0), its
    // lower left one (0, 4).
    for (const Corner& corner : data.corners)
        drawable.vertices.push_back(
            {corner.place, {corner.part.x * data.tiling.x, (1 - corner.part.y) * data.tiling.y}});
    drawable.indices = data.triangles;
    drawable.Changed();
    SetCurColor(material ? material->GetColor("_Color") : WHITE);
}

void RoomMeshController::SetCurColor(Color color)
{
    curColor = color;
    PropertyBlock properties;
    properties.SetColor("_Color", color);
    SetProperties(properties);
}

void RoomMeshController::OnEnable()
{
    drawable.isVisible = true;
    // Forgets the last version seen, so that LateUpdate takes the place afresh.
    placeVersion = -1;
}

void RoomMeshController::LateUpdate()
{
    drawable.layer = sceneObject->layer;
    if (placeVersion != sceneObject->PlaceVersion()) {
        placeVersion = sceneObject->PlaceVersion();
        drawable.toWorld = sceneObject->ToWorld();
    }
}
