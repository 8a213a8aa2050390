// Asking the clan for items, and getting some back.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/List.h"
#include "ui/dialog/DialogDefine.h"

struct InventoryInfo;

namespace ItemListSort {
enum class eSortType : int;
}

namespace Dialogs {

void OpenItemRequest(eDialogId id, Action<int> onClick, eDialogDepthLevel level = eDialogDepthLevel::MIN);
void OpenItemRequestSort(Action<ItemListSort::eSortType> setCallback, ItemListSort::eSortType firstSortType,
                         const List<ItemListSort::eSortType>& sortTypes);
void OpenReturnItem(const List<InventoryInfo>& items, bool isAlert);   // with a word about those among the presents

}
