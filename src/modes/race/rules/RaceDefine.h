// What all of the race agrees on. Lengths are in units of the field, times in steps, 30 a second.
#pragma once

#include "engine/base/Fields.h"

// What has a picture on the field
enum class eRaceObjectKind { Runner, Enemy, Trap, JumpOverTrap, WarpGate, WarpGateExit, AccelBoard, SpeedTerritory };
enum class eEffectKind { Hit, StoneCrush, Warp, Slash };

NAMED_ENUM(eHurdleKind, Enemy, Trap, JumpOverTrap, WarpGate, AccelBoard, SpeedTerritory)
NAMED_ENUM(eCompKind, Equal, Greater, Less)

namespace RaceDefine {

constexpr float SKELETON_SCALE = 0.595f;

// What lies before what on the same rail
constexpr int ENEMY_DEPTH_OFFSET = 99, RUNNER_DEPTH_OFFSET = 100, STONE_CRUSH_EFF_DEPTH_OFFSET = 101,
              HIT_EFF_DEPTH_OFFSET = 121, SLASH_EFF_DEPTH_OFFSET = 122;

constexpr char BUFF_CODE_MAX_MOVE_SPD_UP[] = "MaxMoveSpdUp", BUFF_CODE_MAX_MOVE_SPD_DOWN[] = "MaxMoveSpdDown";
constexpr int OBJECT_FADE_OUT_TIME = 15;   // of what stays behind when the winner is honoured
constexpr int VOICE_IDXS[] = {1, 2, 3};    // of all that a runner says in several ways

}
