// The items that another one replaces for a time.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct RoomChange {
    COLUMNS(
        int roomItemId = 0, changeId = 0;
        std::string changeStart, changeEnd;
    )
    PRIMARY_KEY(roomItemId)
};

}

class MasterRoomChange final : public MasterTable<Master::RoomChange> {};
