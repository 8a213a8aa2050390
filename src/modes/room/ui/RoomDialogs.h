// What the room tells of its furniture.
#pragma once

#include "engine/base/Callback.h"

namespace Dialogs {

// `isThumbnaulUnload`: pictures of other items are given back first, and this one afterwards.
void OpenRoomItemDetail(int itemId, int level, Action<> finishHideCallback, bool isThumbnaulUnload);

}
