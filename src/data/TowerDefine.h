// The tower's numbers that no table holds.
#pragma once

#include "engine/base/Fields.h"

namespace TowerDefine {

constexpr int MAX_EX_PARTY_INDEX = 2;   // three parties share an extra floor, from 0
constexpr int INVALID_ENEMY_HP = -1;    // the master data's own
constexpr int OP_STORY_ID = 7001000;    // played at the first visit
constexpr int INVALID_STORY_ID = 0;
constexpr int INVALID_EX_QUEST_ID = -1;

// The bits of what a floor gives once
constexpr int NEW_ROOM_ITEM_BIT_VALUE = 1, ROOM_ITEM_LVUP_BIT_VALUE = 2;

NAMED_ENUM(eTabSelectStatus, FLOOR, EXTRA)

}
