// How much room an item takes, and who comes with it.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct RoomSetup {
    COLUMNS(
        int roomItemId = 0;
        uint8_t gridHeight = 0, gridWidth = 0;
        int unitId = 0;   // the character who looks after it, or 0
    )
    PRIMARY_KEY(roomItemId)
};

}

class MasterRoomSetup final : public MasterTable<Master::RoomSetup> {};
