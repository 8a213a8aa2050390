// Layouts of a floor that the player keeps: their list, and what he is asked about one of them.
#pragma once

#include "engine/base/Callback.h"
#include "modes/room/layout/RoomMysetUIData.h"

class RoomMysetCurrentData;
enum class eTextId : int;

namespace Dialogs {

void OpenRoomMysetList();

void OpenRoomMysetWriteConfirm(const RoomMysetUIData::Param& slot, const Picture& capture, Action<> execCallback);
void OpenRoomMysetClearConfirm(const RoomMysetUIData::Param& slot, Action<> execCallback);
void OpenRoomMysetRename(const RoomMysetUIData::Param& slot, Action<const std::string&> execCallback);

// While the room shows it already
void OpenRoomMysetSetConfirm(const RoomMysetUIData::Param& slot, const RoomMysetCurrentData& mysetCurrent,
                             Action<> execCallback, Action<> cancelCallback);
void OpenRoomMysetReceiptOver(int receiptTryNum, int receiptMax);   // the store is too small for it

void OpenRoomMysetResult(eTextId title, eTextId message, const std::string& mysetName = "");

}
