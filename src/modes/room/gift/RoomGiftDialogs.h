// Gifts for those who live in the player's room.
#pragma once

namespace Dialogs {

void OpenRoomGiftStrage();                                  // those that he has
void OpenRoomGiftDetail(int giftId);
void OpenRoomPresentConfirm(int giftItemId, int unitId);    // only while the room waits for whom he chooses

}
