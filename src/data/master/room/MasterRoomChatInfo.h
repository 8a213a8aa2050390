// The scenes that several characters play in the room. One is drawn, so the ids have no gaps.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct RoomChatInfo {
    COLUMNS(
        int id = 0;
        int16_t formationId = 0, scenarioId = 0;
    )
    PRIMARY_KEY(id)
};

}

class MasterRoomChatInfo final : public MasterTable<Master::RoomChatInfo> {};
