// What of the room is under the finger, worked out anew in every frame: the cells, and the item.
#pragma once

#include "core/ManagerSingleton.h"
#include "core/Singleton.h"
#include "modes/room/data/RoomConstants.h"
#include "ui/screen/LayerDefine.h"

class RoomCharacter;
class RoomItemIconBase;

class RoomTouchManager final : public Singleton<RoomTouchManager>, private ManagerReferences {
public:
    // Touches that begin on these aren't meant for the room.
    static constexpr int INTERFACE = 1 << LayerDefine::LAYER_DEFAULT | 1 << LayerDefine::LAYER_UI;

    void Init();
    void Update();   // before anybody asks

    // On while somebody hangs from the finger: what counts is the place below his feet.
    void SetWorldPosDiff(bool isCarrying) { touchWorldPosDiff = isCarrying ? Vector2{0, 32} : Vector2{}; }

    // Off while something follows the finger: then only its cell is wanted.
    void SetRayCheckOn() { isRayCheck = true; }
    void SetRayCheckOff() { isRayCheck = false; }

    bool IsTouched() const { return isTouched; }   // a finger is down, and nothing lies over the room
    Vector2 TouchWorldPos() const { return touchWorldPos; }   // in the room; where the finger was last
    RoomPos TouchFloorPos() const { return touchFloorPos; }   // also beside the floor
    RoomPos TouchWallPos() const { return touchWallPos; }
    bool IsTouchFloor() const;
    bool IsTouchWall() const;

    Ref<RoomItemIconBase> ItemIcon() const { return itemIcon; }   // a balloon above an item, or null
    // One of the two: what stands before the other
    int ItemIndex() const { return itemIndex; }   // -1: none
    bool IsSelectItem() const { return itemIndex != -1; }
    Ref<RoomCharacter> CharaIns() const { return charaIns; }   // or null

private:
    void FindObject(Vector2 place);
    int FindItem(Vector2 place) const;
    int ItemOfCell() const;

    bool isRayCheck = true, isTouched = false;
    Vector2 touchWorldPos;
    RoomPos touchFloorPos = RoomDefine::INVALID_POS, touchWallPos = RoomDefine::INVALID_POS;
    Vector2 touchWorldPosDiff;
    int itemIndex = -1;
    Ref<RoomItemIconBase> itemIcon;
    Ref<RoomCharacter> charaIns;
};
