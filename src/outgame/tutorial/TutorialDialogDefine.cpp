/*
 * Maps the id of an explanation to the resource that shows it and the texts that go with it. The
 * table is filled once, by a lambda called on the spot during static initialisation, and is
 * constant from then on. Static initialisers in other source files therefore mustn't read it, as
 * the order between files isn't fixed. The five explanations offered by
 * PartsDialogBulkUnitTutorial all have a row here.
 */
#include "outgame/tutorial/TutorialDialogDefine.h"

#include "core/text/TextId.h"
#include "resource/ResourceId.h"

// The pages of story events are written in their own tables.
const Dictionary<eTutorialId, TutorialDialogDefine::DialogData> TutorialDialogDefine::DataDic = [] {
    using enum eTextId;
    // Rows hold from no texts to five: MINIGAME_PCT has five, while EVENT_RIZUZUZ has none, so
    // readers must cope with an empty list. BIRTH_DAY alone fills two further members, which the
    // other rows leave at their defaults. Resource and text names don't always match the
    // tutorial's id: GRAND_ARENA uses TUTORIAL_VESSAARENA, and DUNGEON uses TUTORIAL_EXPEDITION
    // with one expedition text before its dungeon text. A resource therefore has to be looked up
    // through its row and can't be worked out from the id.
    return Dictionary<eTutorialId, DialogData>{
        {eTutorialId::UNIT, {eResourceId::TUTORIAL_UNIT, {UNIT_LVMAX_TUTORIAL_01}}},
        {eTutorialId::SKILLUP, {eResourceId::TUTORIAL_SKILLUP, {SKILLUP_TUTORIAL_01}}},
        {eTutorialId::EQUIP_ENHANCE, {eResourceId::TUTORIAL_EQUIP_ENHANCE, {EQUIP_ENHANCE_TUTORIAL_01}}},
        {eTutorialId::TALENT_BLOOMING,
         {eResourceId::TUTORIAL_TALENT_BLOOMING, {TALENT_BLOOMING_TUTORIAL_01, TALENT_BLOOMING_TUTORIAL_02}}},
        {eTutorialId::QUEST_SPECIAL, {eResourceId::TUTORIAL_TRAININGQUEST, {TRAININGQUEST_TUTORIAL_01}}},
        {eTutorialId::ARENA, {eResourceId::TUTORIAL_ARENA, {ARENA_TUTORIAL_01}}},
        {eTutorialId::GRAND_ARENA, {eResourceId::TUTORIAL_VESSAARENA, {GRANDARENA_TUTORIAL_01}}},
        {eTutorialId::DUNGEON, {eResourceId::TUTORIAL_EXPEDITION, {EXPEDITION_TUTORIAL_01, DUNGEON_TUTORIAL_01}}},
        {eTutorialId::COOP, {eResourceId::TUTORIAL_COOP, {COOP_TUTORIAL_01, COOP_TUTORIAL_02}}},
        {eTutorialId::CLAN_BATTLE,
         {eResourceId::TUTORIAL_CLAN_BATTLE, {CLAN_BATTLE_TUTORIAL_01, CLAN_BATTLE_TUTORIAL_02}}},
        {eTutorialId::ROOM_1F, {eResourceId::TUTORIAL_ROOM_FLOOR1, {ROOM_TUTORIAL_01, ROOM_TUTORIAL_02}}},
        {eTutorialId::CLAN, {eResourceId::TUTORIAL_CLAN, {CLAN_TUTORIAL_01, CLAN_TUTORIAL_02}}},
        {eTutorialId::GOLDSHOP, {eResourceId::TUTORIAL_MANABOX, {MANABOX_TUTORIAL_01}}},
        {eTutorialId::MAIN_STORY, {eResourceId::TUTORIAL_MAIN_STORY, {MAIN_STORY_TUTORIAL_01}}},
        {eTutorialId::CHARA_STORY, {eResourceId::TUTORIAL_CHARA_STORY, {CHARA_STORY_TUTORIAL_01}}},
        {eTutorialId::GUILD_STORY, {eResourceId::TUTORIAL_GUILD_STORY, {GUILD_STORY_TUTORIAL_01}}},
        {eTutorialId::EXTRA_STORY, {eResourceId::TUTORIAL_EXTRA_STORY, {EXTRA_STORY_TUTORIAL_01}}},
        {eTutorialId::TOWER,
         {eResourceId::TUTORIAL_TOWER_HOW_TO_PLAY,
          {TOWER_TUTORIAL_01, TOWER_TUTORIAL_02, TOWER_TUTORIAL_03, TOWER_TUTORIAL_04}}},
        {eTutorialId::EVENT_RIZUZUZ, {eResourceId::RIZUZUZ_TUTORIAL_VER142, {}}},
        {eTutorialId::JUKEBOX, {eResourceId::TUTORIAL_JUKEBOX, {JUKEBOX_TUTORIAL_01}}},
        {eTutorialId::ROOM_3F, {eResourceId::TUTORIAL_ROOM_FLOOR3, {ROOM_TUTORIAL_FLOOR3_01}}},
        {eTutorialId::UNIQUE_EQUIPMENT, {eResourceId::TUTORIAL_UNIQUE_EQUIPMENT, {UNIQUE_EQUIPMENT_TUTORIAL_01}}},
        {eTutorialId::UNIQUE_EQUIPMENT_QUEST,
         {eResourceId::TUTORIAL_UNIQUE_EQUIPMENT_QUEST, {UNIQUE_EQUIPMENT_QUEST_TUTORIAL_01}}},
        {eTutorialId::MINIGAME_PCT,
         {eResourceId::TUTORIAL_MINIGAME_PCT,
          {MINIGAME_PCT_TUTORIAL_01, MINIGAME_PCT_TUTORIAL_02, MINIGAME_PCT_TUTORIAL_03, MINIGAME_PCT_TUTORIAL_04,
           MINIGAME_PCT_TUTORIAL_05}}},
        {eTutorialId::GLOBAL_RAID,
         {eResourceId::TUTORIAL_SEKAI, {SEKAI_TUTORIAL_01, SEKAI_TUTORIAL_02, SEKAI_TUTORIAL_03}}},
        {eTutorialId::BIRTH_DAY, {eResourceId::TUTORIAL_BIRTH_DAY, {BIRTHDAY_TUTORIAL_01}, 100401, 52}},
        {eTutorialId::MY_PROFILE_MAKER, {eResourceId::TUTORIAL_MYPROF, {MYPROF_TUTORIAL_01}}},
        {eTutorialId::CLAN_PROFILE_MAKER, {eResourceId::TUTORIAL_CLANPROF, {CLANPROF_TUTORIAL_01}}},
    };
}();
