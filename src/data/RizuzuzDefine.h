// The kinds of things in a story event, as its tables number them, and how its ids are made up.
#pragma once

#include "engine/base/Fields.h"

NAMED_ENUM(eRizuzuzBossDifficulity, INVALID_VALUE = -1, NORMAL = 1, HARD, VERY_HARD, SPECIAL)

// What a phase of a special battle is won by.
NAMED_ENUM(eRizuzuzSpecialPurpose, INVALID_VALUE = -1, DEFEAT = 1, DEFEAT_OTHERS, GET_POINT)

namespace RizuzuzDefine {

// The last three digits of an area's id; the others are the event's.
constexpr int AREA_HIGHER_OFFSET = 1000;
constexpr int AREA_ID_DEFAULT_MIN = 101;
constexpr int AREA_ID_DEFAULT_MAX = 199;
constexpr int AREA_ID_ELITE_MIN = 201;
constexpr int AREA_ID_ELITE_MAX = 299;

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
