// Which filters a list of emblems or of their missions offers.
#pragma once

#include "engine/base/List.h"
#include "outgame/emblem/SortDefine.h"

namespace SortUtility {

// Those under which there is something, with their names: among these emblems, or, without any and for missions, among
// the missions that are listed. Missions of events have lists of their own.
Dictionary<SortDefine::eSortFilterType, eTextId> GetSortFilterDic(const List<int>& myEmblemList, bool isMission);

}
