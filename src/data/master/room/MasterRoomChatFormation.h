// Where the characters of a scene stand: up to five places, each an offset from the middle and a direction.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct RoomChatFormation {
    COLUMNS(
        int id = 0;
        int16_t unit1X = 0, unit1Y = 0, unit1Dir = 0;   // 0: an empty place
        int16_t unit2X = 0, unit2Y = 0, unit2Dir = 0;
        int16_t unit3X = 0, unit3Y = 0, unit3Dir = 0;
        int16_t unit4X = 0, unit4Y = 0, unit4Dir = 0;
        int16_t unit5X = 0, unit5Y = 0, unit5Dir = 0;
        uint8_t unitNum = 0;
        List<int> COLUMN(unit_id1) unitId = List<int>(5);   // who must take the place; 0: anybody
    )
    PRIMARY_KEY(id)
};

}

class MasterRoomChatFormation final : public MasterTable<Master::RoomChatFormation> {};
