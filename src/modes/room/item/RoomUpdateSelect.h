// Lets what the player has chosen flash.
#pragma once

#include "modes/room/RoomFlashingColor.h"
#include "modes/room/item/RoomUpdateBase.h"

class RoomObjectBase;

class RoomUpdateSelect final : public RoomUpdateBase {
public:
    // The object owns this update, so the reference lasts as long as it is needed.
    explicit RoomUpdateSelect(RoomObjectBase& object) : object(object) {}

    void Init(eRoomColor colorType);
    void Update() override;

    // Public, so that RoomObjectBase can change the colour in mid-flash.
    RoomFlashingColor flashingColor;

private:
    RoomObjectBase& object;
};
