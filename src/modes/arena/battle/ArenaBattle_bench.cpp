// What the server's referee needs for a battle, and how long the player waits for a fight to begin and to end: an
// answer has 300 ms.
#include "TestPlayingGame.h"
#include "data/ArenaParameters.h"
#include "data/BattleStage.h"
#include "data/UnitParameter.h"
#include "data/master/unit/MasterUnitSkillData.h"
#include "modes/arena/ArenaRequests.h"
#include "modes/arena/battle/ArenaJudge.h"
#include "network/ApiManager.h"
#include "player/TempData.h"
#include "rules/UnitDamageInfo.h"
#include "server/TestGameServer.h"

#include <benchmark/benchmark.h>
#include <chrono>
#include <thread>

// Five who only heal and shield against five others, to the last second
static void ArenaBattleIsJudged(benchmark::State& state)
{
    PlayingGame game;
    auto party = [](const List<int>& ids) {
        List<Shared<UnitData>> units;
        for (int id : ids) {
            // All ten start from the data of one unit and get only their id and skills changed, so
            // the rest of their data is the same throughout.
            auto unit = MakeShared<UnitData>(*UserData::Instance()->UnitParameterDictionary[100101]->UniqueData);
            auto skills = MasterDataManager::Instance()->masterUnitSkillData->Get(id);
            unit->Id = id;
            // The copy would otherwise still refer to the parameters of the unit it was taken
            // from.
            unit->UnitParam = nullptr;
            unit->UnionBurst = {{skills->UnionBurstIds()[0], 30}};
            unit->MainSkill = {{skills->MainSkillIds[0], 30}, {skills->MainSkillIds[1], 30}};
            units.Add(unit);
        }
        return units;
    };
    ArenaCase battle{7, 1, 2, party({100401, 101201, 101001, 100101, 101901}),
                     party({100601, 102101, 102301, 100101, 101901})};
    // Kept outside the loop, so that the counter below can read the last verdict; the case is the
    // same in each round.
    ArenaVerdict verdict;
    for (auto _ : state)
        verdict = JudgeArenaBattle(battle);
    // Length of the battle, counted from a limit of 90 seconds: 0 ms left gives 90, 12500 ms left
    // gives 77.5.
    state.counters["seconds"] = 90 - verdict.RemainTime / 1000.0;
}
BENCHMARK(ArenaBattleIsJudged)->Unit(benchmark::kMillisecond);

static double AnswerTime(PlayingGame& game)
{
    // Static, so that the lambdas reach it without capturing; it must therefore be reset at each
    // call.
    static bool isDone;
    isDone = false;
    auto begin = std::chrono::steady_clock::now();
    // An error ends the wait just as an answer does, so a refused request is timed as well.
    ApiManager::Instance()->Exec([] { isDone = true; }, [](int) { isDone = true; });
    game.FramesUntil([] { return isDone; });
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - begin).count();
}

// The referee comes while the player chooses his party for the first one.
static void ArenaFightIsAnswered(benchmark::State& state)
{
    TestGameServer server;
    PlayingGame game;
    game.LogIn();
    auto requests = ApiManager::Instance();
    requests->AddLoadIndexPostParam({.carrier = "Debian"});
    AnswerTime(game);
    // The three are kept differently: the first start by itself, the latest start, and the slowest
    // finish. Zero in the first means that it hasn't been measured yet.
    double first = 0, start = 0, finish = 0;
    for (auto _ : state) {
        requests->AddArenaInfoPostParam({});
        // The Add calls only gather requests; both go out with the Exec in AnswerTime and are
        // timed as one.
        requests->AddArenaIntervalCancelPostParam({});
        AnswerTime(game);
        ArenaParameters& arena = *UserData::Instance()->ArenaParameters;
        // The last opponent offered. The list mustn't be empty, or the index would be -1.
        arena.SelectedEnemyIndex = arena.SearchOpponent.Count() - 1;
        // A copy, as the answers that follow may change the list it comes from.
        const SearchOpponent rival = *arena.GetSelectedSearchOpponent();
        requests->AddArenaApplyPostParam({rival.ViewerId, rival.Rank});
        AnswerTime(game);
        // Only the first round waits, to give the referee the time that a choosing player would.
        // Later rounds show a start without that pause.
        if (first == 0)
            std::this_thread::sleep_for(std::chrono::seconds(3));
        requests->AddArenaStartPostParam({"a", rival.ViewerId, arena.ArenaInfo->BattleNumber});
        start = AnswerTime(game);
        first = first > 0 ? first : start;
        // The least a finish can tell: no damages, one unit of the opponent with no hit points
        // left, wave 1 and no time remaining.
        requests->AddArenaFinishPostParam({TempData::Instance()->BattleStageData->ArenaBattleId,
                                           {{{}, {{rival.ViewerId, rival.ArenaDeck[0]->Id, 0}}, 1, 0}}});
        finish = std::max(finish, AnswerTime(game));
    }
    state.counters["first_start_ms"] = first;
    state.counters["start_ms"] = start;
    state.counters["finish_ms"] = finish;
}
// The benchmark's own time includes the three seconds of sleep, so the counters are the figures to
// read.
BENCHMARK(ArenaFightIsAnswered)->Unit(benchmark::kMillisecond)->Iterations(4);
