// The explanations that a player can read again: what each one is about, and its pages.
#pragma once

#include "engine/base/Fields.h"

enum class eResourceId : int;
enum class eTextId : int;

NAMED_ENUM(eTutorialId,
    UNIT, SKILLUP, EQUIP_ENHANCE, TALENT_BLOOMING, QUEST_SPECIAL, ARENA, GRAND_ARENA, DUNGEON, DUNGEON_TOP, COOP,
    CLAN_BATTLE, ROOM_1F, CLAN, GOLDSHOP, MAIN_STORY, CHARA_STORY, GUILD_STORY, EXTRA_STORY, EVENT_RIZUZUZ, TOWER,
    JUKEBOX, ROOM_3F, UNIQUE_EQUIPMENT, UNIQUE_EQUIPMENT_QUEST, MINIGAME_PCT, GLOBAL_RAID, BIRTH_DAY, MY_PROFILE_MAKER,
    CLAN_PROFILE_MAKER)

namespace TutorialDialogDefine {

struct DialogData {
    eResourceId ResourceId;   // its pictures, by the page's number
    List<eTextId> TextIdArray;
    int NaviUnitId = 0;   // who explains it; 0: the usual guide
    float NaviPositionX = 0;
};

extern const Dictionary<eTutorialId, DialogData> DataDic;   // without the top of the dungeons

}
