// Rules of the room that others ask, too.
#pragma once

#include <cstdint>

namespace RoomUtil {

bool IsRoom3FContentReleased(int64_t now);   // its time has come
bool IsRoom3FReleased(int64_t now);          // and the player has it
bool NewShopFooterNotification(int64_t now);   // the room's shop has something that the player hasn't seen
void UpdateRoomFooterLastestNewUnixTime(int64_t now);   // he has looked at it; saved at once

}
