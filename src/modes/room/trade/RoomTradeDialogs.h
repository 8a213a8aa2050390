// The furniture shop and the warehouse, and what the player is asked before he buys or sells.
#pragma once

#include "engine/base/Callback.h"

struct RoomUserItem;

namespace Dialogs {

// `isReOpenByAlreadyOpen`: after an item was taken out and put back, with the list as it was left.
void OpenRoomWarehouse(bool isReOpenByAlreadyOpen);
void OpenRoomShop(bool isReOpenByAlreadyOpen);

struct RoomPurchase {
    int itemId = 0;
    bool isReceiptItem = true;   // into the warehouse; otherwise it stands in the room already, with the serial id -2
    Action<> onConfirm = nullptr;   // before the server is asked
    Action<const List<RoomUserItem>&> onBought = nullptr;
    Action<> onFinish = nullptr;    // once the player has read what he has bought
    Action<> onRefused = nullptr;
};
void OpenRoomBuyConfirm(const RoomPurchase& purchase);
void OpenRoomSellConfirm(int itemId, Action<> onFinish);

}
