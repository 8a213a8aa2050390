#include "modes/arena/battle/ArenaScript.h"

#include "data/ArenaParameters.h"
#include "engine/app/ScriptRunner.h"
#include "engine/base/Format.h"
#include "player/UserData.h"

static std::string Describe(const char* arena, const ArenaStanding& standing)
{
    return Format("{0} rank {1}, best {2}, {3} fights left", arena, standing.Rank, standing.HighestRank,
                  standing.BattleNumber);
}

static std::string PrintArena(const std::string&)
{
    auto user = UserData::Instance();
    return Describe("arena", *user->ArenaParameters->ArenaInfo) + "; " +
           Describe("grand arena", *user->GrandArenaParameters->Info);
}

void AddArenaPrint() { ScriptRunner::AddPrint("arena", &PrintArena); }
