// By what lists of emblems and their missions are filtered.
#pragma once

#include "engine/base/Fields.h"

namespace SortDefine {

NAMED_ENUM(eSortFilterType,
    NONE, PLAYER_INFO, CHARACTER, STORY, MAIN_QUEST, ARENA, CLAN_BATTLE, DUNGEON, TOWER, ROOM, EVENT = 99)

}
