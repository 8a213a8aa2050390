// The kinds of things in a story event, as its tables number them, and how its ids are made up: the event's id, then three
// digits. 101 to 199 are the usual quests and areas, and the hard ones have numbers that are higher by 100.
#pragma once

#include "core/save/eSaveKey.h"
#include "data/SystemIdDefine.h"

NAMED_ENUM(eRizuzuzBossDifficulity, INVALID_VALUE = -1, NORMAL = 1, HARD, VERY_HARD, SPECIAL)

// What a phase of a special battle is won by.
NAMED_ENUM(eRizuzuzSpecialPurpose, INVALID_VALUE = -1, DEFEAT = 1, DEFEAT_OTHERS, GET_POINT)

namespace RizuzuzDefine {

constexpr int AREA_HIGHER_OFFSET = 1000;   // ids of quests and areas begin with that of their event,
constexpr int AREA_LOWER_OFFSET = 100;     // and the last two digits are the number that players see
constexpr int NORMAL_QUEST_ID = 100;
constexpr int HARD_QUEST_ID = 200;
constexpr int AREA_ID_DEFAULT_MIN = 101;
constexpr int AREA_ID_DEFAULT_MAX = 199;
constexpr int AREA_ID_ELITE_MIN = 201;
constexpr int AREA_ID_ELITE_MAX = 299;
constexpr int AREA_ID_NORMAL_TO_HARD_OFFSET = 100;
constexpr int QUEST_ID_NORMAL_TO_HARD_OFFSET = 100;
constexpr int MULTI_MAP_RESOURCE_LOWER_DIGIT = 100;    // world maps: the event's id, then the number of the map
constexpr int EVENT_MOTION_CIRCLE_MIN_EVENT_ID = 10006;
constexpr int64_t INVALID_START_TIME = -1;

constexpr bool IsNormal(int id) { return id % AREA_HIGHER_OFFSET / 100 == 1; }   // a quest or an area
constexpr bool IsHard(int id) { return id % AREA_HIGHER_OFFSET / 100 == 2; }
constexpr SystemIdDefine::AreaType GetQuestDiffStateAreaId(int areaId)
{
    return IsNormal(areaId) ? SystemIdDefine::AreaType::RIZUZUZ_NORMAL : SystemIdDefine::AreaType::RIZUZUZ_HARD;
}

// The bone that a boss's aura stays with
constexpr const char* BOSS_AURA_BONE_NAME = "AuraBone";
constexpr const char* BOSS_AURA_BONE_DEFAULT_NAME = "Center";

// The gauge of a special battle: the colour of a phase, and behind it that of the next
constexpr const char* SPECIAL_BATTLE_HP_SPRITE_NAMES[] = {"battle_gauge_bosshp05_clan", "battle_gauge_bosshp04_clan",
                                                          "battle_gauge_bosshp01_clan", "battle_gauge_bosshp_bg"};

// The first events were repeated before the schedule could tell so.
int ConvertReprintEventIdTable(int eventId);    // the repetition, or the event itself
int ConvertOriginalEventIdTable(int eventId);   // the other way

// What is still to be shown of the event, once and on this device
NAMED_ENUM(eSaveType,
    TOP_QUEST_UNLOCK_RESERVE, FIRST_TRANSITION_RESERVE, TOP_NORMAL_BOSS_UNLOCK_RESERVE, TOP_HARD_BOSS_UNLOCK_RESERVE,
    TOP_VERY_HARD_BOSS_UNLOCK_RESERVE, MAP_HARD_UNLOCK_RESERVE, MAP_BOSS_UNLOCK_RESERVE, NORMAL_BOSS_FORCE_UNLOCK,
    VERY_HARD_BOSS_UNLOCK_RESERVE, SPECIAL_BOSS_UNLOCK, ROUTE_UNLOCK_RESERVE, NORMAL_MAP_ADD_EFFECT_RESERVE,
    HARD_MAP_ADD_EFFECT_RESERVE, MINIGAME_UNLOCK_RESERVE, MAP_QUEST_START_TUTORIAL_RESERVE)

// Early events share a place for one of them; later ones have lists.
constexpr int OLD_SAVE_USER_EVENT_ID_LOWER = 10013;
constexpr bool HasPlaceForOne(int eventId) { return eventId <= OLD_SAVE_USER_EVENT_ID_LOWER; }
struct SaveKeys {
    eSaveKey ofOne, ofList;
};
SaveKeys SaveKeysOf(eSaveType type);

NAMED_ENUM(eEventTutorialId, None, OpenAreaFirst, MapEvent)

NAMED_ENUM(eQuestPointType, None, Quest, Quiz)
NAMED_ENUM(eQuestPointViewState, None, Hide, Show, HideLock)   // HideLock: whatever wants to show it
NAMED_ENUM(eQuizDialogFooterType, ONE_BUTTON, TWO_BUTTON)

NAMED_ENUM(eMapEventType,
    QuestClear = 1, FirstMapOpen, BossTutorialAdv, QuizOpen, QuizClear, QuizClearAll, PlayerUnitChangeNormal = 101,
    PlayerUnitChangeHard, MoveMapNormal = 201, MoveMapHard, MoveMapNormalAlways = 211, MoveMapHardAlways,
    ChangeBattleBg = 501)

NAMED_ENUM(eMultiRouteParamType, Route = 1, LargeIcon, Road, ScrollExtension, PinIcon, AppearRoute = 11)

// When a map shows its additional effect.
NAMED_ENUM(eMapAdditionalEffectCondition,
    None, NormalQuestAllClear, HardQuestAllClear, NormalBossFirstKill = 11, HardBossFirstKill = 21,
    VeryHardBossFirstKill = 31)

NAMED_ENUM(DescriptionType, NONE = -1, HOWTOPLAY = 1, STORY_LINE, SPECIAL_BOSS)

}
