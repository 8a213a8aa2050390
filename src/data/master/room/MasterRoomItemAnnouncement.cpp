/*
 * Looks through all rows for the highest id, whatever their order; an empty table gives null.
 */
#include "data/master/room/MasterRoomItemAnnouncement.h"

MasterRoomItemAnnouncement::Row MasterRoomItemAnnouncement::GetItem()
{
    Row newest;
    for (auto item : dictionary())
        if (!newest || item->id > newest->id)
            newest = item;
    return newest;
}
