// The floor or the walls: one picture. There are items that leave it out.
#pragma once

#include "data/master/room/MasterRoomItem.h"

class RoomSpriteController;

class RoomItemTheme {
public:
    explicit RoomItemTheme(RoomDefine::eItemType type) : type(type) {}
    virtual ~RoomItemTheme() = default;

    virtual void Change(Ref<const Master::RoomItem> changeRoomItem);
    void SetActive(bool active) { SetActive(mainSprite, active); }
    int RoomItemId() const { return roomItem ? roomItem->id : -1; }

protected:
    static RoomSpriteController& createSpriteController(Ref<RoomSpriteController>& sprite);   // unless it is there
    static void destroySpriteController(Ref<RoomSpriteController>& sprite);
    static void SetActive(Ref<RoomSpriteController> sprite, bool active);

    Ref<RoomSpriteController> mainSprite;
    Ref<const Master::RoomItem> roomItem;

private:
    RoomDefine::eItemType type;   // what it is a theme of
};
