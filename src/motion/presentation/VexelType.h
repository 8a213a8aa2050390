// The presentations: which motion asset shows each of them, and how it is played.
#pragma once

#include "engine/base/Fields.h"

enum class eResourceId : int;

NAMED_ENUM(VexelType,
    BATTLE_START, TIME_UP, BATTLE_WIN, BATTLE_RESULT_WIN_UP_LOOP, BATTLE_RESULT_WIN_LOOP, BATTLE_RESULT_WIN_WAIT_UP_LOOP,
    BATTLE_TOWER_WIN, BATTLE_TOWER_EX_WIN, BATTLE_LOSE_CENTER, BATTLE_LOSE_TOP, COOP_BATTLE_RESULT_WIN_UP_LOOP,
    MEMORY_PIECE, MEMORY_PIECE_STAR03, MEMORY_PIECE_MOVIE, RARITY_UP, LOGIN_BONUS, LOGIN_BONUS_NEW_SHEET,
    LOGIN_BONUS_CAMPAIGN_01, LOGIN_BONUS_CAMPAIGN_02, LOGIN_BONUS_CAMPAIGN_03, LOGIN_BONUS_CAMPAIGN_04,
    LOGIN_BONUS_CAMPAIGN_05, LOGIN_BONUS_CAMPAIGN_06, LOGIN_BONUS_CAMPAIGN_07, LOGIN_BONUS_CAMPAIGN2_01, BUY_MANA_SET,
    DEARLEVELUP01, DEARLEVELUP02, DEARLEVELUP_EFFECT01, DEARLEVELUP_EFFECT02, TREASURE_CHEST_01, TREASURE_CHEST_02,
    GACHA_POSTER, GACHA_MOVING, GACHA_APPEAR_01, GACHA_APPEAR_02, GACHA_APPEAR_03, GACHA_MOVIE_APPEAR,
    GACHA_MOVIE_REPEAT, GRANDARENA_FIRST_START, GRANDARENA_SECOND_START, GRANDARENA_FINAL_START, NORMAL_GACHA_RESULT,
    EVENT_RIZUZUZ_GACHA_RESULT, TOWER_EX_SECOND_START, TOWER_EX_FINAL_START,
    MAX   // none
)

struct VexelInfo {
    VexelType type;
    eResourceId vexelResource;
    const char* startMotionName = "start";   // the label with which it begins
    bool isCombineAnimation = true;          // it has an EffectActionController
    bool isPattern = false;                  // there are variants of it
    bool isCollider = true;                  // nothing behind it can be touched

    static const VexelInfo& Of(VexelType type);
    static VexelType TypeOf(eResourceId vexelResource);   // the first that shows it
};
