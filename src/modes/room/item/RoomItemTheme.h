// The floor or the walls: one picture. There are items that leave it out.
#pragma once

#include "data/master/room/MasterRoomItem.h"

class RoomSpriteController;

class RoomItemTheme {
public:
    explicit RoomItemTheme(RoomDefine::eItemType type) : type(type) {}
    virtual ~RoomItemTheme() = default;

    virtual void Change(Ref<const Master::RoomItem> changeRoomItem);
    virtual void SetActive(bool active);
    int RoomItemId() const { return roomItem ? roomItem->id : -1; }

protected:
    virtual void destroySpriteAll();

    RoomDefine::eItemType type;   // what it is a theme of
    Ref<RoomSpriteController> mainSprite;
    Ref<const Master::RoomItem> roomItem;
};
