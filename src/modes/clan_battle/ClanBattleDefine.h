// Words and numbers that the clan battle's rules and screens share.
#pragma once

#include "engine/base/Fields.h"

namespace ClanBattleDefine {

constexpr int SUPPORT_MAX_COUNT = 1;   // borrowed characters in a party
constexpr int LIMITLESS_VALUE = -1;    // a range without an end
constexpr Color UNCHALLENGED_BOSS_COLOR{0.345f, 0.321f, 0.505f, 0.6f};
constexpr double SCORE_DISABLE_VALUE = 1.0;   // up to here a boss's score is its damage
constexpr int REHEARSAL_BATTLE_LOG_SAVE_NUM_MAX = 30;

// How strong a boss looks
NAMED_ENUM(eClanAuraEffectType, NORMAL = 1, HARD)

// The next battle has the time that the last one left over, when its boss fell.
NAMED_ENUM(eClanBattleCarryOverType, NONE, CARRY_OVER, CARRY_OVER_WITH_OVER_KILL)

}
