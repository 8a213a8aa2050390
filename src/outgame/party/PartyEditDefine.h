// What a party is chosen for. Each mode has its variant of the party edit, with a layout of its own.
#pragma once

#include "engine/base/Fields.h"

NAMED_ENUM(ePartyEdit, MY_PAGE, QUEST, UNIT, DUNGEON, ARENA, CLAN, ROOM, TOWER, TOWER_EX, GLOBAL_RAID, MY_PARTY)

// The party that a PartsPartyEditQuest edits
NAMED_ENUM(ePartyEditQuest, QUEST, ARENA_DEF, COOP, RIZUZUZ, TOWER)

// What a PartsPartyEditArena edits: the party that attacks, the three that attack, the three that defend
NAMED_ENUM(ePartyEditArena, ARENA, GRAND_ARENA, GRAND_ARENA_DEF)

// What the button for saved parties does: it opens their list, or calls one of them into the party that is edited.
NAMED_ENUM(eMyPartyButtonType, MY_PARTY = 1, CALL)
