// What the item box and the item album list.
#pragma once

#include "outgame/item/ItemListSort.h"

namespace ItemListSort {

// What the player has; for the album all that there is, marked as to whether he ever had it. Things for events are in the
// album only. What isn't offered at this time is in neither.
List<SortItemParam> CreateInventoryList(eTabIndex tab, bool isAlbum, int64_t nowUnixTime);

}
