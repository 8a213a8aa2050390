/*
 * Turns a touch into room units, these into cells, and cells back into drawing positions and
 * depths; nothing is kept between calls. On the floor x grows towards the lower left and y towards
 * the lower right; on the walls x runs rightwards over both and y downwards. The conversions from
 * units to cells don't check bounds: the Clamp methods then refuse a cell outside, while the
 * TouchXY methods push it back in.
 */
#include "modes/room/data/RoomGeometry.h"

#include "engine/app/Screen.h"
#include "engine/render/Camera.h"
#include "engine/ui/UIRoot.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/TouchManager.h"

#include <algorithm>

using namespace RoomDefine;

// The corners of the drawn floor, from which cells are counted
static constexpr int LEFT = -FLOOR_TEX_WIDTH_HALF, BOTTOM = -FLOOR_TEX_HEIGHT_HALF;
static constexpr int WALL_TOP = FLOOR_TEX_HEIGHT_HALF + WALL_TEX_HEIGHT;   // in the room's far corner

static int ToInt(float value) { return static_cast<int>(value); }   // towards zero

Vector3 RoomUtil::TouchWorldPos(Vector3 screenPos, const SceneObject& scaling)
{
    Vector3 world = ViewManager::Instance()->CurCamera()->ScreenToWorld(screenPos);
    // The object's shift comes off before its zoom is undone: with a shift of 100 and a zoom of 2,
    // 300 becomes 100. The zoom must not be 0.
    float unitsPerWorld = UIRoot::ActiveHeight() / UIRoot::WORLD_HEIGHT;
    Vector3 moved = scaling.LocalPosition(), zoom = scaling.LocalScale();
    return {(world.x * unitsPerWorld - moved.x) / zoom.x, (world.y * unitsPerWorld - moved.y) / zoom.y, world.z};
}

Vector3 RoomUtil::TouchWorldCenterPos(const SceneObject& scaling)
{
    auto touches = TouchManager::Instance();
    return ToCenterPos(TouchWorldPos(touches->GetTouchPos(0), scaling),
                       TouchWorldPos(touches->GetTouchPos(1), scaling));
}

Vector3 RoomUtil::ScreenWorldPointMax()
{
    Vector2 corner{static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height())};
    return ViewManager::Instance()->CurCamera()->ScreenToWorld(corner);
}

Vector3 RoomUtil::ToCenterPos(Vector3 posA, Vector3 posB)
{
    return {posB.x + (posA.x - posB.x) * 0.5f, posB.y + (posA.y - posB.y) * 0.5f};
}

RoomPos RoomUtil::TouchWorldPosToFloorPos(Vector2 vec2)
{
    float x = vec2.x - LEFT, y = vec2.y - BOTTOM;
    // Going up raises both sums and so lowers both cells; going right raises the first sum and
    // lowers the second. Off the floor the cells may be out of range.
    auto cell = [y](float across) { return 23 - ToInt(y + across * 0.5f) / MASS_WIDTH; };
    return {cell(x), cell(FLOOR_TEX_WIDTH - x)};
}

RoomPos RoomUtil::TouchWorldPosToWallPos(Vector2 vec2)
{
    float x = vec2.x - LEFT;
    // Half of the distance from the middle evens out the slope of the upper edge on both walls.
    float y = vec2.y + std::abs(vec2.x) * 0.5f - WALL_TOP;   // below the wall's upper edge
    // ToInt alone would make cell 0 of half a cell beyond the edge, so there 1 is taken off and it
    // comes out as -1.
    return {ToInt(x / MASS_WIDTH) - (x < 0), -ToInt(y / MASS_WALL_HEIGHT) - (y >= 0)};
}

RoomPos RoomUtil::ClampTouchFloorPos(RoomPos pos)
{
    bool isInside = pos.x >= 0 && pos.x < MAP_DATA_LENGTH && pos.y >= 0 && pos.y < MAP_DATA_LENGTH;
    // Nothing is moved: a cell outside becomes INVALID_POS.
    return isInside ? pos : INVALID_POS;
}

RoomPos RoomUtil::ClampTouchWallPos(RoomPos pos)
{
    bool isInside = pos.x >= 0 && pos.x < MAP_WALL_DATA_LENGTH && pos.y >= 0 && pos.y < MAP_WALL_DATA_HEIGHT;
    return isInside ? pos : INVALID_POS;
}

// The cell nearest to `at` from which `size` cells stay below `end`
static int Fit(int at, int size, int end) { return at < 0 ? 0 : at + size >= end ? end - size : at; }

RoomPos RoomUtil::TouchXYToFloorPos(RoomPos pos, DirType dirType, int itemWidth, int itemHeight)
{
    if (dirType != DirType::Right)
        std::swap(itemWidth, itemHeight);
    // On a row of 16 cells an item 3 wide at 15 goes back to 13. It must not be longer than the
    // row.
    return {Fit(pos.x, itemWidth, MAP_DATA_LENGTH), Fit(pos.y, itemHeight, MAP_DATA_LENGTH)};
}

RoomPos RoomUtil::TouchXYToWallPos(RoomPos pos, int itemWidth, int itemHeight)
{
    // The touched cell chooses the wall. On the left one the item has to end at the corner, so
    // that it doesn't bend around it.
    bool isLeft = WallPosToDirType(pos) == DirType::Left;
    return {Fit(pos.x, itemWidth, isLeft ? MAP_DATA_LENGTH : MAP_WALL_DATA_LENGTH),
            Fit(pos.y, itemHeight, MAP_WALL_DATA_HEIGHT)};
}

// Beyond the floor's left or right edge he stays on the outermost cells, as high as the finger is.
RoomPos RoomUtil::TouchXYToFloorPosChara(RoomPos pos, Vector3 worldPos)
{
    constexpr int LAST = MAP_DATA_LENGTH - 1;
    if (worldPos.x <= -FLOOR_TEX_WIDTH_HALF)
        return {LAST, 0};
    if (worldPos.x >= FLOOR_TEX_WIDTH_HALF)
        return {0, LAST};
    int column = ToInt(std::abs(worldPos.x / MASS_WIDTH));
    int near = std::min(column, LAST), far = LAST - column;
    // Both edges have the same y - x at this column, so he stays below or above the finger. With
    // LAST 15 and column 3 that is (15, 12) at the lower edge and (3, 0) at the upper one.
    if (worldPos.x < 0) {
        if (pos.x > LAST)
            pos = {LAST, far};
        if (pos.y < 0)
            pos = {near, 0};
    } else {
        if (pos.x < 0)
            pos = {0, near};
        if (pos.y > LAST)
            pos = {far, LAST};
    }
    return pos;
}

bool RoomUtil::IsMoveTempWallPos(RoomPos pos, int gridWidth, int gridHeight)
{
    // A size below 1 passes; otherwise only the right and lower ends are compared.
    return gridWidth < 1 || gridHeight < 1 ||
           (pos.x + gridWidth <= MAP_WALL_DATA_LENGTH && pos.y + gridHeight <= MAP_WALL_DATA_HEIGHT);
}

// The cell's lower corner
Vector2 RoomUtil::FloorPosToVec2(RoomPos pos)
{
    // One step in x and one in y cancel out sideways and go down by two MASS_HEIGHT.
    return {static_cast<float>(MAP_BASE_POSX + MASS_WIDTH * (pos.y - pos.x)),
            static_cast<float>(MAP_BASE_POSY - MASS_HEIGHT * (pos.x + pos.y))};
}

// The cell's upper left corner
Vector2 RoomUtil::WallPosToVec2(RoomPos pos)
{
    float x = static_cast<float>(MASS_WIDTH * pos.x + LEFT);
    float slope = WallPosToDirType(pos) == DirType::Left ? x * 0.5f : -x * 0.5f;
    return {x, slope + WALL_TOP - MASS_WALL_HEIGHT * pos.y};
}

Vector2 RoomUtil::WallPosToVec2Ex(RoomPos pos, int sizeX)
{
    bool isLeft = WallPosToDirType(pos) == DirType::Left;
    // On the right wall the answer is the upper corner at the item's right end, sizeX cells
    // further down the slope.
    return isLeft ? WallPosToVec2(pos) : WallPosToVec2(pos) + WallXYToVec2Right(sizeX, 0);
}

Vector2 RoomUtil::WallXYToVec2Right(int x, int y)
{
    return {static_cast<float>(MASS_WIDTH * x), -0.5f * MASS_WIDTH * x - MASS_WALL_HEIGHT * y};
}

DirType RoomUtil::WallPosToDirType(RoomPos pos) { return pos.x < MAP_DATA_LENGTH ? DirType::Left : DirType::Right; }

// From the middle of what was drawn to the middle of what is left of it
Vector2 RoomUtil::CalcFloorOffset(const RoomItemSetupData::OffsetData& data, float texHeight)
{
    // Sideways it is the middle of the rest less that of the whole: widths 40 and 100 with 10 cut
    // at the left give 30 - 50 = -20. The height counts from the lower edge of the whole: half of
    // texHeight and the margin cut below.
    return {-(data.originW * 0.5f - data.resizeX - data.resizeW * 0.5f),
            texHeight * 0.5f + (data.originH - data.resizeY - data.resizeH)};
}

static float WallOffsetY(const RoomItemSetupData::OffsetData& data)
{
    // Positive is up: heights 100 and 40 with 10 cut at the top give 50 - 10 - 20 = 20.
    return data.originH * 0.5f - data.resizeY - data.resizeH * 0.5f;
}

Vector2 RoomUtil::CalcWallLeftOffset(const RoomItemSetupData::OffsetData& data, float texWidth)
{
    return {texWidth * 0.5f + data.resizeX, WallOffsetY(data)};
}

Vector2 RoomUtil::CalcWallRightOffset(const RoomItemSetupData::OffsetData& data, float texWidth)
{
    // Counts back from the right edge of the whole picture, where the left wall counts from the
    // left edge.
    return {-(data.originW - data.resizeX - data.resizeW) - texWidth * 0.5f, WallOffsetY(data)};
}

Vector3 RoomUtil::DepthToPos(Vector3 basePos, int depth) { return {basePos.x, basePos.y, depth * -0.1f}; }

int RoomUtil::WallPosToDepth(RoomPos pos)
{
    // On either wall the depth grows away from the corner, and it falls by 1 per cell downwards.
    return 1000 - pos.y + (WallPosToDirType(pos) == DirType::Left ? -pos.x : pos.x - MAP_DATA_LENGTH);
}

int RoomUtil::ItemSizeToSortOrder(int itemWidth, int itemHeight) { return 16 * (itemWidth + itemHeight) - 32; }

static int Lean(DirType dirType, int width, int height)
{
    // Turning flips the sign: 3 by 1 gives -2 for Right and 2 otherwise, a square 0.
    return dirType == DirType::Right ? height - width : width - height;
}

int RoomUtil::ItemSizeToSortX(DirType dirType, int itemWidth, int itemHeight)
{
    return 32 * (Lean(dirType, itemWidth, itemHeight) + 1) - 32;
}

int RoomUtil::ItemPosNoToSortX(RoomPos pos, DirType dirType, int itemWidth, int itemHeight)
{
    return ToInt(FloorPosToVec2(pos).x) + 1024 + 32 * Lean(dirType, itemWidth, itemHeight);
}

int RoomUtil::FloorItemPosToDepth(RoomPos pos, int itemWidth, int itemHeight)
{
    // Multiplies before halving, so an odd sum loses nothing: 2 by 1 gives 48 / 2 = 24.
    int bottom = ToInt(FloorPosToVec2(pos).y) - 16 * (itemWidth + itemHeight) / 2 + 32;
    return ObjectPosToDepth(static_cast<float>(bottom), 0);
}

// Lower on the screen means a greater depth: 0 gives 3940 and -100 gives 4940. A character's 16
// takes off 160.
int RoomUtil::ObjectPosToDepth(float pos, int diff) { return ToInt((pos + 256 + diff) * -10 + 6500); }
int RoomUtil::CharaPosToDepth(float charaPos) { return ObjectPosToDepth(charaPos, 16); }

void RoomUtil::RotateRoomObj(SceneObject& targetObj, DirType dir)
{
    // Overwrites the object's whole scale; Max leaves it as it is.
    if (dir != DirType::Max)
        targetObj.SetLocalScale(dir == DirType::Right ? SCAL_FORWARD_X : SCAL_REVERSE_X);
}

void RoomUtil::RotateRoomObj(SceneObject& targetObj, eRoomAnimeDir dir)
{
    targetObj.SetLocalScale(dir == eRoomAnimeDir::R ? SCAL_FORWARD_X : SCAL_REVERSE_X);
}

Color RoomUtil::ToColor(eRoomColor roomColor)
{
    switch (roomColor) {
    case eRoomColor::GREEN: return {0, 1, 0, 1};
    case eRoomColor::RED: return {1, 0, 0, 1};
    case eRoomColor::BLUE: return ITEM_GRID_COLOR;
    default: return WHITE;
    }
}

float RoomUtil::Linear(const AnimationCurve& curve, float time)
{
    const auto& keys = curve.keys;
    int next = 0;
    // The keys must be in order of time, and there must be at least one. Equal times are passed
    // over, so the next key is later than the one before and the divisor below isn't 0.
    while (next < keys.Count() && keys[next].time <= time)
        next++;
    if (next == 0 || next == keys.Count())
        return keys[std::max(next - 1, 0)].value;
    const Keyframe &from = keys[next - 1], &to = keys[next];
    // From (0, 0) to (2, 10), time 0.5 gives 2.5.
    return from.value + (time - from.time) / (to.time - from.time) * (to.value - from.value);
}
