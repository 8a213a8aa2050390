/*
 * Gives a sprite of the room its picture, and with it the place, size and depth that belong to its
 * type. The public ways to load a picture remember the type it was loaded under, then end in the
 * ChangeMaterial that takes a material, which reads SPRITE_DATA. UnloadResource later uses the
 * remembered type. Parts of items need one of the SetPos methods afterwards, because the table has
 * no size for them.
 */
#include "modes/room/RoomSpriteController.h"

#include "data/master/room/MasterRoomItem.h"
#include "engine/scene/World.h"
#include "modes/room/RoomResourceManager.h"
#include "modes/room/data/RoomGeometry.h"
#include "modes/room/data/RoomRules.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"

using enum eResourceId;

static constexpr float SCALE_DIFF = 1.035f;   // pictures on the floor are shown a little larger than they were drawn

namespace {

// The table below is indexed by the value of eRoomSpriteType, so its rows must stand in the order
// of that enum, and a new type needs its row at the same place. Finger is 6, for instance, and
// gets {0, 180} and depth 520.
struct RoomSpriteData {
    Vector2 pos, scale;
    int depth;
};

// By type
constexpr RoomSpriteData SPRITE_DATA[] = {
    {{1, 1}, {1, 1}, 0},                  // Tex
    {{0, -6}, {1048, 524}, 506},          // Floor
    {{0, 248}, {1040, 520}, 505},         // Wall
    {{0, 250}, {2196, 2719}, 500},        // Bg
    {{0, 0}, {64, 32}, 507},              // GridFloorOne
    {{0, 244}, {1024, 512}, 507},         // GridWallOne
    {{0, 180}, {1, 1}, 520},              // Finger
    {{-37, 223}, {1650, 1641}, 501},      // OuterWall1
    {{-37, -120}, {1650, 1641}, 503},     // OuterWall2
    {{-37, -466}, {1650, 1641}, 502},     // OuterWall3
    {{-546, 114}, {73, 292}, 507},        // PoleLeft
    {{547, 114}, {73, 292}, 507},         // PoleRight
    {{-1, 554}, {1675, 840}, 511},        // Roof
};

// By direction, for the part in front and for the one behind
constexpr eResourceId ITEM_PARTS[][3] = {
    {ROOM_ITEM_SPRITE_FRONT, ROOM_ITEM_SPRITE_FRONT_RIGHT, ROOM_ITEM_SPRITE_FRONT_LEFT},
    {ROOM_ITEM_SPRITE_BACK, ROOM_ITEM_SPRITE_BACK_RIGHT, ROOM_ITEM_SPRITE_BACK_LEFT},
};

// Only the three themes have a fixed place and size. Everything else becomes Tex and keeps its
// size until it is placed.
RoomSpriteController::eRoomSpriteType SpriteTypeOf(RoomDefine::eItemType itemType)
{
    using enum RoomSpriteController::eRoomSpriteType;
    switch (itemType) {
    case RoomDefine::eItemType::FloorTheme: return Floor;
    case RoomDefine::eItemType::WallTheme: return Wall;
    case RoomDefine::eItemType::BgTheme: return Bg;
    default: return Tex;
    }
}

}

const List<eResourceId>& RoomSpriteController::ResourceIdsOf(eRoomSpriteType spriteType)
{
    // In each list the order is day, evening, night, because the value of GetTimeZone is the
    // index. The lists are static, so the references handed out stay valid.
    static const List<eResourceId> SKY{ROOM_BG_DAYTIME, ROOM_BG_EVENING, ROOM_BG_NIGHT};
    static const List<eResourceId> WALL{ROOM_BG_OUTERWALL_DAYTIME, ROOM_BG_OUTERWALL_EVENING, ROOM_BG_OUTERWALL_NIGHT};
    static const List<eResourceId> LEFT{ROOM_BG_POLE_LEFT_DAYTIME, ROOM_BG_POLE_LEFT_EVENING, ROOM_BG_POLE_LEFT_NIGHT};
    static const List<eResourceId> RIGHT{ROOM_BG_POLE_RIGHT_DAYTIME, ROOM_BG_POLE_RIGHT_EVENING,
                                         ROOM_BG_POLE_RIGHT_NIGHT};
    static const List<eResourceId> ROOF{ROOM_BG_ROOF_DAYTIME, ROOM_BG_ROOF_EVENING, ROOM_BG_ROOF_NIGHT};
    static const List<eResourceId> NOTHING;
    switch (spriteType) {
    case eRoomSpriteType::Bg: return SKY;
    case eRoomSpriteType::OuterWall1:
    case eRoomSpriteType::OuterWall2:
    case eRoomSpriteType::OuterWall3: return WALL;
    case eRoomSpriteType::PoleLeft: return LEFT;
    case eRoomSpriteType::PoleRight: return RIGHT;
    case eRoomSpriteType::Roof: return ROOF;
    default: return NOTHING;
    }
}

// Only for types that ResourceIdsOf has pictures for. A floor or an inner wall gets an empty list,
// in which there is nothing to index.
ResourceIdAndIndex RoomSpriteController::GetResourceIdAndIndexByDayTime(eRoomSpriteType spriteType, int itemId,
                                                                        int floorNum)
{
    const List<eResourceId>& ids = ResourceIdsOf(spriteType);
    return {ids[static_cast<int>(RoomUtil::GetTimeZone())], ResourceManager::CreateIndex(itemId, floorNum)};
}

void RoomSpriteController::ChangeMaterial(int itemId, int itemLevel, eDepth depth, eDirection direction,
                                          eRoomSpriteType spriteType)
{
    roomSpriteType = spriteType;
    // The row is the part, the column the direction, so both enums must count from 0 in the order
    // of ITEM_PARTS.
    eResourceId id = ITEM_PARTS[static_cast<int>(depth)][static_cast<int>(direction)];
    Ref<Object> loaded = RoomResourceManager::Instance()->LoadRoomItemImmediately(id, itemId, itemLevel, spriteType);
    Ref<const Master::RoomItem> item = RoomUtil::GetRoomItemConsiderationChangeItem(itemId);
    // The type used for loading and the one used for the layout may differ: the layout follows the
    // item's type in the master data. An object that is no Material arrives as null.
    ChangeMaterial(dynamic_cast<Material*>(loaded.Get()),
                   SpriteTypeOf(item ? item->ItemType() : RoomDefine::eItemType()));
}

void RoomSpriteController::ChangeMaterialBg(int itemId, eRoomSpriteType spriteType, int floorNum)
{
    roomSpriteType = spriteType;
    ResourceIdAndIndex picture = GetResourceIdAndIndexByDayTime(spriteType, itemId, floorNum);
    Ref<Object> loaded = RoomResourceManager::Instance()->LoadBgWallImmediately(picture.ResourceId,
                                                                                picture.ResourceIndex, spriteType);
    ChangeMaterial(dynamic_cast<Material*>(loaded.Get()), spriteType);
}

// Doesn't touch roomSpriteType. After a direct call, UnloadResource still goes by the type of the
// last picture loaded through the other two.
void RoomSpriteController::ChangeMaterial(Ref<Material> material, eRoomSpriteType spriteType)
{
    SpriteController::ChangeMaterial(material);
    const RoomSpriteData& data = SPRITE_DATA[static_cast<int>(spriteType)];
    SetDepth(data.depth);
    sceneObject->SetLocalPosition(data.pos);
    // The finger keeps its size and is only mirrored, and Tex keeps its scale altogether, so the
    // {1, 1} in their rows is never applied.
    if (spriteType == eRoomSpriteType::Finger)
        sceneObject->SetLocalScale(sceneObject->LocalScale() * Vector3{-1, 1, 1});
    else if (spriteType != eRoomSpriteType::Tex)
        sceneObject->SetLocalScale({data.scale.x, data.scale.y, 0});
}

void RoomSpriteController::UnloadResource()
{
    RoomResourceManager::Instance()->UnloadRoomItemRsourceBySpriteType(roomSpriteType);
}

static Vector3 Size(const RoomItemSetupData::OffsetData& data, float factor = 1)
{
    return {data.resizeW * factor, data.resizeH * factor, 0};
}

// The offset grows by the same factor as the picture, while the position doesn't, so the picture
// grows around the position. A width of 200 becomes 207, and an offset of 100 becomes 103.5.
void RoomSpriteController::SetPos(Vector3 position, const RoomItemSetupData::OffsetData& offsetData)
{
    Vector2 offset = RoomUtil::CalcFloorOffset(offsetData, static_cast<float>(offsetData.resizeH)) * SCALE_DIFF;
    sceneObject->SetLocalPosition(position + offset);
    sceneObject->SetLocalScale(Size(offsetData, SCALE_DIFF));
}

// On walls the offset is worked out from the width instead of the height, and nothing is enlarged.
void RoomSpriteController::SetPosWallRight(Vector3 position, const RoomItemSetupData::OffsetData& offsetData)
{
    Vector2 offset = RoomUtil::CalcWallRightOffset(offsetData, static_cast<float>(offsetData.resizeW));
    sceneObject->SetLocalPosition(position + offset);
    sceneObject->SetLocalScale(Size(offsetData));
}

void RoomSpriteController::SetPosWallLeft(Vector3 position, const RoomItemSetupData::OffsetData& offsetData)
{
    Vector2 offset = RoomUtil::CalcWallLeftOffset(offsetData, static_cast<float>(offsetData.resizeW));
    sceneObject->SetLocalPosition(position + offset);
    sceneObject->SetLocalScale(Size(offsetData));
}

// startVec is the first step, not a place, and moveVec is what each further step loses. An earlier
// glide has to be stopped, or both would move the sprite and the older one would hide it too
// early.
void RoomSpriteController::StartMovePos(Vector3 startVec, Vector3 moveVec, float timeMax)
{
    StopRoutine(movePosIE);
    movePosIE = MovePos(startVec, moveVec, timeMax);
    StartRoutine(movePosIE);
}

// Time is in seconds, but the steps are per frame. With a step of 10, a loss of 1, 0.1 s left and
// frames of 0.04 s, it moves 10, then 9, and is hidden on the third pass. If the time outlasts the
// steps, they turn negative and it comes back.
Routine RoomSpriteController::MovePos(Vector3 step, Vector3 slower, float timeLeft)
{
    while ((timeLeft -= World::Current().DeltaTime()) > 0) {
        sceneObject->SetLocalPosition(sceneObject->LocalPosition() + step);
        step = step - slower;
        co_await NextFrame();
    }
    SetActive(false);
}
