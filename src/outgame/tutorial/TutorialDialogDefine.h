// The explanations that a player can read again: what each one is about, and its pages.
#pragma once

#include "engine/base/Fields.h"

enum class eTextId : int;

NAMED_ENUM(eTutorialId,
    UNIT, SKILLUP, EQUIP_ENHANCE, TALENT_BLOOMING, QUEST_SPECIAL, ARENA, GRAND_ARENA, DUNGEON, DUNGEON_TOP, COOP,
    CLAN_BATTLE, ROOM_1F, CLAN, GOLDSHOP, MAIN_STORY, CHARA_STORY, GUILD_STORY, EXTRA_STORY, EVENT_RIZUZUZ, TOWER,
    JUKEBOX, ROOM_3F, UNIQUE_EQUIPMENT, UNIQUE_EQUIPMENT_QUEST, MINIGAME_PCT, GLOBAL_RAID, BIRTH_DAY, MY_PROFILE_MAKER,
    CLAN_PROFILE_MAKER)

namespace TutorialDialogDefine {

// Empty for the two that have none of their own: the top of the dungeons, and story events.
List<eTextId> PagesOf(eTutorialId tutorialId);

}
