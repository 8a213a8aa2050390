// The battles whose reports a clan can read in its chat.
#pragma once

#include "engine/base/Fields.h"

NAMED_ENUM(eClanChatBattleType,
    NONE, QUEST, ARENA, GRAND_ARENA, DUNGEON, CLAN_BATTLE, EVENT_BOSS, EVENT_SPECIAL, TOWER, TOWER_EX)
