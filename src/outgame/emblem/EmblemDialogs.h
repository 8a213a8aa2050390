// Choosing emblems, and which of them to list.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/List.h"

namespace SortDefine {
enum class eSortFilterType : int;
}

namespace Dialogs {

// Asks by what to filter the emblems or their missions, of which only the former have those of events.
void OpenSortDialog(SortDefine::eSortFilterType sortType, Action<SortDefine::eSortFilterType> callback,
                    bool isShowEvent = false);

// One of those that the player has, for his profile card
void OpenSelectEmblem(const List<int>& releaseEmblemList, int currentEmblemId, Action<int> onClickDecide);

}
