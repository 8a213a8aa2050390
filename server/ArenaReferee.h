// Fights battles for the server, which has no world to do it in: there is one in each process, and it may be the
// player's. So the referee is a process of its own, starloom-server with the one word "referee". It begins with the
// first battle.
#pragma once

#include "modes/arena/battle/ArenaJudge.h"
#include "modes/tower/replay/TowerJudge.h"

namespace ArenaReferee {

constexpr const char* WORD = "referee";

void Call(const ArenaCase& practice);          // he comes, and knows these two parties when their battle begins
ArenaVerdict Judge(const ArenaCase& battle);   // an error when nobody can
TowerVerdict Judge(const TowerCase& clear);
int Work();                                    // as that process, until who has begun it ends

}
