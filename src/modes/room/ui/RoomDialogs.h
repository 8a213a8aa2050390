// What the room tells of its furniture, and asks before something changes.
#pragma once

#include "engine/base/Callback.h"

#include <string>

struct InventoryInfo;
struct RoomItemSetData;

namespace Dialogs {

// `isThumbnaulUnload`: pictures of other items are given back first, and this one afterwards.
void OpenRoomItemDetail(int itemId, int level, Action<> finishHideCallback, bool isThumbnaulUnload);

// What an item had made. `isSendPresent`: the player couldn't carry all of it.
void OpenRoomGetProductItemSingle(const InventoryInfo& itemData, bool isSendPresent);

void OpenRoomItemLvupConfirm(int itemId, int curLevel, Action<> onStart);
void OpenRoomLvUpStop(const RoomItemSetData& item, int backCoinNum, Action<> onStop, Action<> onCancel);
void OpenRoomLvUpStopResult(const std::string& itemName, int before, int after, bool isSendPresent);

}
