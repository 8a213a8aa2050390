// The worlds of the main story, seen from above, and where one ends and the next begins.
#pragma once

#include "data/SystemIdDefine.h"

NAMED_ENUM(eWorldMapType, INVALID_VALUE = -1, NONE, WORLD_MAP_1 = 101, WORLD_MAP_2, WORLD_MAP_EVENT = 201)

// Which quests count in the search for the newest one
NAMED_ENUM(eWorldMapQuestIdGetType, NONE, OVER, UNDER)   // of the area itself, from there on, up to there

namespace WorldMapDefine {

constexpr int WORLD_MAP_1_END_AREA_NUM = 11017;
constexpr int WORLD_MAP_2_START_AREA_NUM = 11018;
constexpr int WORLD_MAP_2_QUEST_NUM = 11018001;

}
