/*
 * Gives scripts three prints about the arenas, each built as text from UserData and TempData. The
 * replay print is the one with a check in it: it describes the recorded damages and those of the
 * battle just replayed in the same form, then compares the two strings.
 */
#include "modes/arena/battle/ArenaScript.h"

#include "data/ArenaParameters.h"
#include "engine/app/ScriptRunner.h"
#include "engine/base/Format.h"
#include "modes/arena/ArenaHistoryRecords.h"
#include "player/TempData.h"
#include "player/UserData.h"

#include <algorithm>

static std::string Describe(const char* arena, const ArenaStanding& standing)
{
    return Format("{0} rank {1}, best {2}, {3} fights left, group {4}", arena, standing.Rank, standing.HighestRank,
                  standing.BattleNumber, standing.Group);
}

static std::string PrintArena(const std::string&)
{
    auto user = UserData::Instance();
    return Describe("arena", *user->ArenaParameters->ArenaInfo) + "; " +
           Describe("grand arena", *user->GrandArenaParameters->Info);
}

static std::string PrintRanking(const std::string&)
{
    auto user = UserData::Instance();
    return Format("{0} players of the arena, {1} of the grand arena", user->ArenaParameters->RankingList.Count(),
                  user->GrandArenaParameters->RankingList.Count());
}

// The player's units and the others, each with its damage
static std::string Describe(List<Shared<UnitDamageInfo>> damages)
{
    // Whoever hasn't the player's own viewer id is an opponent, which also covers the 0 that
    // replays write.
    auto isOther = [](const UnitDamageInfo& unit) { return unit.viewerId != UserData::Instance()->UserInfo->ViewerId; };
    // The player's units come first, as false sorts before true, and then by unit id. Without a
    // fixed order, equal damages listed differently would look like a changed battle.
    damages.Sort([isOther](const auto& one, const auto& other) {
        return std::pair(isOther(*one), one->unitId) < std::pair(isOther(*other), other->unitId);
    });
    std::string text;
    for (const Shared<UnitDamageInfo>& unit : damages)
        text += Format(" {0}{1}:{2}", isOther(*unit) ? "-" : "", unit->unitId, unit->damage);
    return text;
}

static std::string PrintReplay(const std::string&)
{
    auto temp = TempData::Instance();
    std::string was;
    if (temp->BattleStageData->CurrentBattleCategory == eBattleCategory::ARENA_REPLAY) {
        was = Describe(temp->ArenaHistoryDetail->DamageList);
    } else if (temp->BattleStageData->CurrentBattleCategory == eBattleCategory::GRAND_ARENA_REPLAY) {
        const GrandArenaDamageInfo& damages = *temp->GrandArenaHistoryDetail->DamageList;
        const List<Shared<UnitDamageInfo>>* battles[] = {&damages.FirstResult, &damages.SecondResult,
                                                         &damages.ThirdResult};
        // The chosen wave counts from 1 and must lie between 1 and 3: wave 2 takes index 1, the
        // second result.
        was = Describe(*battles[temp->SelectedReplayWave - 1]);
    } else {
        return "there was none";
    }
    List<Shared<UnitDamageInfo>> damages = temp->UnitDamageInfoList;
    // The battle keeps the two sides apart while the record has them in one list, so they are
    // joined before comparing.
    damages.AddRange(temp->EnemyDamageInfoList);
    std::string now = Describe(damages);
    // Both descriptions begin with a space of their own, hence none after the colons. A difference
    // prints the recorded damages first, then the new ones.
    return (now == was ? "as it was:" : "otherwise than" + was + ":") + now;
}

void AddArenaPrint()
{
    ScriptRunner::AddPrint("arena", &PrintArena);
    ScriptRunner::AddPrint("ranking", &PrintRanking);
    ScriptRunner::AddPrint("replay", &PrintReplay);
}
