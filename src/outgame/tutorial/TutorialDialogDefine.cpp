#include "outgame/tutorial/TutorialDialogDefine.h"

#include "ui/text/TextId.h"

List<eTextId> TutorialDialogDefine::PagesOf(eTutorialId tutorialId)
{
    using enum eTextId;
    static const Dictionary<eTutorialId, List<eTextId>> PAGES = {
        {eTutorialId::UNIT, {UNIT_LVMAX_TUTORIAL_01}},
        {eTutorialId::SKILLUP, {SKILLUP_TUTORIAL_01}},
        {eTutorialId::EQUIP_ENHANCE, {EQUIP_ENHANCE_TUTORIAL_01}},
        {eTutorialId::TALENT_BLOOMING, {TALENT_BLOOMING_TUTORIAL_01, TALENT_BLOOMING_TUTORIAL_02}},
        {eTutorialId::QUEST_SPECIAL, {TRAININGQUEST_TUTORIAL_01}},
        {eTutorialId::ARENA, {ARENA_TUTORIAL_01}},
        {eTutorialId::GRAND_ARENA, {GRANDARENA_TUTORIAL_01}},
        {eTutorialId::DUNGEON, {EXPEDITION_TUTORIAL_01, DUNGEON_TUTORIAL_01}},
        {eTutorialId::COOP, {COOP_TUTORIAL_01, COOP_TUTORIAL_02}},
        {eTutorialId::CLAN_BATTLE, {CLAN_BATTLE_TUTORIAL_01, CLAN_BATTLE_TUTORIAL_02}},
        {eTutorialId::ROOM_1F, {ROOM_TUTORIAL_01, ROOM_TUTORIAL_02}},
        {eTutorialId::CLAN, {CLAN_TUTORIAL_01, CLAN_TUTORIAL_02}},
        {eTutorialId::GOLDSHOP, {MANABOX_TUTORIAL_01}},
        {eTutorialId::MAIN_STORY, {MAIN_STORY_TUTORIAL_01}},
        {eTutorialId::CHARA_STORY, {CHARA_STORY_TUTORIAL_01}},
        {eTutorialId::GUILD_STORY, {GUILD_STORY_TUTORIAL_01}},
        {eTutorialId::EXTRA_STORY, {EXTRA_STORY_TUTORIAL_01}},
        {eTutorialId::TOWER, {TOWER_TUTORIAL_01, TOWER_TUTORIAL_02, TOWER_TUTORIAL_03, TOWER_TUTORIAL_04}},
        {eTutorialId::JUKEBOX, {JUKEBOX_TUTORIAL_01}},
        {eTutorialId::ROOM_3F, {ROOM_TUTORIAL_FLOOR3_01}},
        {eTutorialId::UNIQUE_EQUIPMENT, {UNIQUE_EQUIPMENT_TUTORIAL_01}},
        {eTutorialId::UNIQUE_EQUIPMENT_QUEST, {UNIQUE_EQUIPMENT_QUEST_TUTORIAL_01}},
        {eTutorialId::MINIGAME_PCT,
         {MINIGAME_PCT_TUTORIAL_01, MINIGAME_PCT_TUTORIAL_02, MINIGAME_PCT_TUTORIAL_03, MINIGAME_PCT_TUTORIAL_04,
          MINIGAME_PCT_TUTORIAL_05}},
        {eTutorialId::GLOBAL_RAID, {SEKAI_TUTORIAL_01, SEKAI_TUTORIAL_02, SEKAI_TUTORIAL_03}},
        {eTutorialId::BIRTH_DAY, {BIRTHDAY_TUTORIAL_01}},
        {eTutorialId::MY_PROFILE_MAKER, {MYPROF_TUTORIAL_01}},
        {eTutorialId::CLAN_PROFILE_MAKER, {CLANPROF_TUTORIAL_01}},
    };
    return PAGES.Get(tutorialId, {});
}
