// How to sort a list of units.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/List.h"

namespace UnitSort {
enum class eSortType : int;
enum class ePriorityType : int;
}

namespace Dialogs {

// Lists of units, and parties. The latter end with one of the two callbacks.
void OpenUnitSort(UnitSort::eSortType sort, const List<UnitSort::eSortType>& sortTypeList,
                  Action<UnitSort::eSortType, UnitSort::ePriorityType> callback,
                  UnitSort::ePriorityType priority = UnitSort::ePriorityType(-1),   // DISABLE
                  const List<UnitSort::ePriorityType>& priorityTypeList = {});

}
