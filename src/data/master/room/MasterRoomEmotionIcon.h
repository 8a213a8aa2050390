// The icons by which characters show how they feel.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct RoomEmotionIcon {
    COLUMNS(
        int id = 0;
        uint8_t enable_auto = 0, enable_tap = 0;   // above 0: appears by itself, or when the character is tapped
    )
    PRIMARY_KEY(id)
};

}

class MasterRoomEmotionIcon final : public MasterTable<Master::RoomEmotionIcon> {};
