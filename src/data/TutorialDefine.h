// The tutorials and the steps that they count in.
#pragma once

#include "engine/base/Fields.h"

namespace TutorialDefine {

NAMED_ENUM(UnitContentID, NONE = -1, SKILL = 1, EQUIP, EVOLUTION, MEMORY_PIECE)

// The moments in the life of screens and dialogs at which a tutorial may go on. Screens tell SPECIFIC by themselves.
NAMED_ENUM(eCallPhaseType, NONE, VIEW_START, VIEW_FADEIN_START, VIEW_FADEIN_FINISH, VIEW_SLIDE_IN, VIEW_SLIDE_OUT,
           VIEW_FADE_BGM, VIEW_FINISH, DIALOG_START_SHOW, DIALOG_FINISH_SHOW, DIALOG_START_HIDE, DIALOG_FINISH_HIDE,
           SPECIFIC)

enum class eTutorial : int {
    NONE,
#define TUTORIAL(id, end, endNumber) id,
#define SCENE(id, number, view, dialog, type, phase, param)
#include "data/TutorialScenes.inc"
#undef SCENE
#undef TUTORIAL
};

// The scenes of all tutorials. Those of one tutorial follow each other.
enum class SceneID : int {
    NONE = -1,
#define TUTORIAL(id, end, endNumber) end = endNumber,
#define SCENE(id, number, view, dialog, type, phase, param) id = number,
#include "data/TutorialScenes.inc"
#undef SCENE
#undef TUTORIAL
};

// How far the player is in the first tutorial, as the server keeps it
NAMED_ENUM(TutorialStep,
    START, PROLOGUE_FIRST, PROLOGUE_LATTER_A, PROLOGUE_LATTER_B, PROLOGUE_LATTER_C, PROLOGUE_LATTER_C_NAMED,
    PROLOGUE_LATTER_D, PROLOGUE_LATTER_E, QUEST_1 = 20, EQUIP = 30, GACHA = 40, QUEST_2 = 50, MISSION = 60, END = 100)

// Where the others are entered. With any other step one runs, and waits until a screen says where it goes on.
enum class CommonTutorialStep : int { NONE, START, END = 100 };
enum class CoopTutorialStep : int { NONE, START, QUEST_TOP_START, END = 100 };
enum class DungeonTutorialStep : int {
    NONE, START_FIRST = 10, START_SECONDO = 20, START_THIRD = 30, START_COIN = 40, START_FOURTH = 50, START_FIFTH = 60,
    END = 100,
};
enum class TowerTutorialStep : int { NONE, START_RECOVERY = 10, START_REACHING = 20, START_EX_RELEASE = 30, END = 100 };
enum class RoomTutorialStep : int { NONE, START_1F = 10, START_2F = 20, START_3F = 30, END = 100 };

// These two are kept on the device, so that they go on after the game was closed.
enum class RoomTutorialStep3F : int {
    NONE, START_SHOW_RELEASE_DIALOG = 10, START_CO_ADV_01 = 20, START_ROOM_BUTTON = 30, START_ROOM_VIEW = 40,
    START_CO_ADV_02 = 50, START_ROOM_STORY_ADV_01 = 60, START_ROOM_STORY_ADV_02 = 70, START_ROOM_STORY_ADV_03 = 80,
    START_CO_ADV_03 = 90, START_3F_BUTTON = 100, START_NE_ADV_01 = 110, START_HOW_TO_IMAGE_01 = 120, END = 121,
};
enum class WorldMap2TutorialStep : int {
    NONE, START_ADV_01 = 10, START_WORLD_MAP_BUTTON_01 = 20, START_WORLD_MAP_BUTTON_02 = 30, START_ADV_02 = 40,
    START_WORLD_MAP_DISP = 50, END = 51,
};

// What a screen would ask the server for, and takes from the first tutorial's step instead
enum class eApiTask : int {
    NONE = -1, STORY_START, HOME, QUEST_TOP, QUEST_START, QUEST_FINISH, UNIT_EQUIP, GACHA_INDEX, GACHA_EXEC,
    MISSION_INDEX, MISSION_ACCEPT,
};

// The units that the first tutorial gives, its quests, and its battles in the prologue
constexpr int TUTORIAL_PARTY_MEMBER_1 = 105801, TUTORIAL_PARTY_MEMBER_2 = 105901, TUTORIAL_PARTY_MEMBER_3 = 100201,
              TUTORIAL_PARTY_MEMBER_4 = 106001;
constexpr int TUTORIAL_HERO_ID = 900001;
constexpr int TUTORIAL_QUEST_1_ID = 11001001, TUTORIAL_QUEST_2_ID = 11001002;
constexpr int PROLOGUE_1_QUEST_ID = 51200001;
constexpr int PROLOGUE_2_PART_D_QUEST_ID_1 = 51200006, PROLOGUE_2_PART_D_QUEST_ID_2 = 51200002;
constexpr int NON_QUEST_ID = 0;
constexpr int TUTORIAL_END_STEP = 100;

constexpr int SKILL_ENHANCE_TUTORIAL_ID = 1058001, SKILL_ENHANCE_TUTORIAL_LEVEL = 2;
constexpr int STORY_TUTORIAL_GUILD_STORY_ID = 3001001;
constexpr int STORY_TUTORIAL_INTERUDE_STORY_ID = 2001000, STORY_TUTORIAL_STORY_ID = 2001001;   // one follows the other

}
