// The kinds of battles, and how they end.
#pragma once

#include "engine/base/Fields.h"

// The values count up from QUEST = 0 to GLOBAL_RAID = 20, so a kind put in between would shift all
// that follow it.
NAMED_ENUM(eBattleCategory,
    INVALID_VALUE = -1, QUEST, TRAINING, DUNGEON, ARENA, ARENA_REPLAY, COOP, STORY, TUTORIAL, GRAND_ARENA,
    GRAND_ARENA_REPLAY, CLAN_BATTLE, RIZUZUZ_BATTLE, RIZUZUZ_BOSS_BATTLE, QUEST_REPLAY, TOWER, TOWER_EX,
    RIZUZUZ_SPECIAL_BATTLE, TOWER_REPLAY, TOWER_EX_REPLAY, TOWER_REHEARSAL, GLOBAL_RAID)

NAMED_ENUM(eBattleResult, INVALID_VALUE = -1, WIN, LOSE, TIME_OVER, RETIRE)

constexpr bool IsReplay(eBattleCategory category)
{
    using enum eBattleCategory;
    // The replays have no range of their own (4, 9, 13, 17 and 18), so each is named, and a new
    // one must be added here. TOWER_REHEARSAL doesn't count as one.
    return category == ARENA_REPLAY || category == GRAND_ARENA_REPLAY || category == QUEST_REPLAY ||
           category == TOWER_REPLAY || category == TOWER_EX_REPLAY;
}
