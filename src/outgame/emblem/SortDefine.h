// By what lists of emblems and their missions are filtered.
#pragma once

#include "engine/base/Dictionary.h"
#include "engine/base/Fields.h"
#include "rules/UnitSort.h"

enum class eTextId : int;

namespace SortDefine {

NAMED_ENUM(eSortFilterType,
    NONE, PLAYER_INFO, CHARACTER, STORY, MAIN_QUEST, ARENA, CLAN_BATTLE, DUNGEON, TOWER, ROOM, EVENT = 99)

using eSortOrder = UnitSort::eSortOrderType;

extern const Dictionary<eSortFilterType, eTextId> SortCategoryNameForEmblem;   // in the order of every list of them

}
