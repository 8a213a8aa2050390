// A flat picture of the room: a part of an item, a floor, a wall, the building around it, the finger that carries
// somebody.
#pragma once

#include "modes/room/item/RoomItemObject.h"
#include "skeleton/SpriteController.h"

enum class eResourceId : int;
struct ResourceIdAndIndex;

class RoomSpriteController final : public SpriteController {
public:
    enum class eRoomSpriteType {
        Tex, Floor, Wall, Bg, GridFloorOne, GridWallOne, Finger, OuterWall1, OuterWall2, OuterWall3, PoleLeft,
        PoleRight, Roof, MAX
    };
    using eDepth = RoomItemObject::eDepth;           // which part of an item
    using eDirection = RoomItemObject::eDirection;   // for which side it was drawn

    // Each takes the place, size and order of what it shows. Whoever shows a part of an item places it afterwards.
    void ChangeMaterial(int itemId, int itemLevel, eDepth depth, eDirection direction, eRoomSpriteType spriteType);
    void ChangeMaterial(Ref<Material> material, eRoomSpriteType spriteType);
    void ChangeMaterialBg(int itemId, eRoomSpriteType spriteType, int floorNum);   // as it looks at this hour
    void UnloadResource();   // of floors, walls and the building

    static ResourceIdAndIndex GetResourceIdAndIndexByDayTime(eRoomSpriteType spriteType, int itemId, int floorNum);
    static const List<eResourceId>& ResourceIdsOf(eRoomSpriteType spriteType);   // by time of day; none for other types

    // A part of an item, from the middle of its footprint
    void SetPos(Vector3 position, const RoomItemSetupData::OffsetData& offsetData);
    void SetPosWallRight(Vector3 position, const RoomItemSetupData::OffsetData& offsetData);
    void SetPosWallLeft(Vector3 position, const RoomItemSetupData::OffsetData& offsetData);

    // Glides away, a bit less far in each frame, and is hidden at the end.
    void StartMovePos(Vector3 startVec, Vector3 moveVec, float timeMax);

private:
    Routine MovePos(Vector3 step, Vector3 slower, float timeLeft);

    eRoomSpriteType roomSpriteType = eRoomSpriteType::Tex;
    Routine movePosIE;
};
