// News about items that were added.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct RoomItemAnnouncement {
    COLUMNS(
        int id = 0;
        std::string COLUMN(announcement_start) startTime, COLUMN(announcement_end) endTime, announcementText;
    )
    PRIMARY_KEY(id)
};

}

class MasterRoomItemAnnouncement final : public MasterTable<Master::RoomItemAnnouncement> {
public:
    Row GetItem();   // the newest, which has the highest id
};
