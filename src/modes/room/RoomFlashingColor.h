// The light that goes over a chosen item once a second: green where it may stand, red where it may not.
#pragma once

#include "modes/room/data/RoomConstants.h"

class RoomFlashingColor {
public:
    void InitTime() { colorTime = 0; }
    Color Update(float frameTime);

    eRoomColor colorType = eRoomColor::GREEN;

private:
    Color color = WHITE;   // other kinds leave it as it is
    float colorTime = 0;
};
