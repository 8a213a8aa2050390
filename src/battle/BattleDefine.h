// Numbers and tables on which all battles agree. Lengths are in units of the field, times in seconds.
#pragma once

#include "battle/unit/UnitDefines.h"
#include "data/SystemIdDefine.h"

enum class eResourceId : int;
class UnitCtrl;

namespace BattleDefine {

constexpr int BATTLE_LOGIC_VERSION = 1;
constexpr int LOGIC_FRAME_RATE = 60;   // steps a second
constexpr float DELTA_TIME = 1.0f / LOGIC_FRAME_RATE;
constexpr int CHANGE_WAVE_FRAME_NUM = 100000;   // each wave counts its steps from the next multiple on
constexpr int WAVE_MAX = 3;
constexpr float CURTAIN_TIME = 0.4f;   // until the curtain between two waves covers everything

constexpr float SKILL_ENERGY_MAX = 1000;   // of a union burst
constexpr float MAX_DAMAGE = 999999;
constexpr float CRITICAL_ATK_RATE = 2;

// Where units stand. The middle of the field is 0; the player's side comes from the left.
constexpr float BATTLE_START_POS = 560, BATTLE_UNIT_SPACE_X = 200;
constexpr float INVISIBLE_X = -1400;
constexpr float BATTLE_SCALE = 540;
constexpr float BATTLE_FIELD_SIZE = 1024;   // to each side
constexpr float BATTLE_EDGE = 2500;         // where nobody sees what comes or goes
constexpr float BOSS_DEFAULT_DELTA_X = -34;
constexpr float RUN_MOVE_RATE = 1.6f;   // walks into the battle are so much faster than catching up
constexpr float COOP_UNIT_SPEED = 1600;
constexpr float HEAD_OFFSET = 100;
constexpr float QUEST_WIN_OFFSET = 280, QUEST_WIN_POS_Y = -100;   // the line-up after a victory

// What is drawn before what
constexpr int BACKGROUND_ORDER = -1100, BACK_CHARA_ORDER = 350, MIDDLEGROUND_ORDER = 680, EFFECT_BACK_SORT_ORDER = 690,
              FOREGROUND_ORDER = 10900, EFFECT_FRONT_SORT_ORDER = 11000, UI_SORT_ORDER = 11250,
              BLACK_OUT_SORT_ORDER = 11500;
constexpr int COOP_UNIT_SPACE_SORT = 500;   // an enemy stands behind the player's unit of the same lane

// The lane of each unit, in the order of their reach; the same for both sides
constexpr eUnitRespawnPos UnitRespawnPosList[] = {
    eUnitRespawnPos::MAIN_POS_3, eUnitRespawnPos::MAIN_POS_5, eUnitRespawnPos::MAIN_POS_1, eUnitRespawnPos::MAIN_POS_4,
    eUnitRespawnPos::MAIN_POS_2};
eUnitRespawnPos GetUnitRespawnPos(int index);
int IndexOfRespawnPos(eUnitRespawnPos lane);   // in that list; -1 when it isn't there
float RESPAWN_POS(eUnitRespawnPos lane);       // its height

int GetUnitSortOrder(const UnitCtrl& unit);

// When the normal attack hits, and when a shot leaves the weapon; null: as the unit's author has set it
const float* WEAPON_HIT_DELAY(SystemIdDefine::eWeaponMotionType weapon);
const float* WEAPON_EFFECT_DELAY(SystemIdDefine::eWeaponMotionType weapon);

}
