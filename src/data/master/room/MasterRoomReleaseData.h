// The stories that come with new parts of the room.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct RoomReleaseData {
    COLUMNS(
        int systemId = 0;
        int storyId = 0, preStoryId = 0;   // told when it opens, and the one that must have been read
    )
    PRIMARY_KEY(systemId)
};

}

class MasterRoomReleaseData final : public MasterTable<Master::RoomReleaseData> {};
