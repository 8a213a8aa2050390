// The states, reasons and kinds of units in a battle. Their numbers stand in battle logs.
#pragma once

#include "engine/base/Fields.h"

NAMED_ENUM(ActionState, IDLE, ATK, SKILL_1, SKILL, WALK, DAMAGE, DIE, GAME_START)   // SKILL_1 is the union burst

// Lanes, from top to bottom
NAMED_ENUM(eUnitRespawnPos,
    INVALID_VALUE = -1, MAIN_POS_1, SUB_POS_1, MAIN_POS_2, SUB_POS_2, MAIN_POS_3, SUB_POS_3, MAIN_POS_4, SUB_POS_4,
    MAIN_POS_5, SUB_POS_5)

NAMED_ENUM(eSummonType, NONE, SUMMON, PHANTOM, DIVISION = 1001)

// Why somebody's TP changed
NAMED_ENUM(eSetEnergyType,
    INVALID_VALUE = -1, BY_STORY_TIME_LINE, BY_ATK, BY_CHARGE_SKILL, BY_MODE_CHANGE, INITIALIZE, BY_SET_DAMAGE,
    BY_USE_SKILL, BATTLE_RECOVERY, KILL_BONUS, BY_CHANGE_ENERGY)

// What drains TP; meanwhile there is no union burst
NAMED_ENUM(eReduceEnergyType, MODE_CHANGE, SEARCH_AREA, CONTINUOUS_DAMAGE_NEARBY, CONTINUOUS_DAMAGE)

// Why something didn't land
NAMED_ENUM(eMissLogType,
    INVALID_VALUE = -1, DODGE_ATTACK, DODGE_ATTACK_DARK, DODGE_CHANGE_SPEED, DODGE_CHARM, DODGE_DARK, DODGE_SLIP_DAMAGE,
    DODGE_SILENCE, DODGE_BY_NO_DAMAGE_MOTION, MISS_HP0_RECOVER, DODGE_KNOCK)

// How an enemy with a place of its own comes into the wave
struct EnemyEntry {
    float x = 0;
    int darkness = 0;                       // by its look, out of which it comes; 0: it shows itself at once
    float appearTime = 0, actionTime = 0;   // when it does so, and when it may leave its place
};
