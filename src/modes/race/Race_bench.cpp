// What the race costs: foreseen without a picture, and watched.
#include "TestDrawnGame.h"
#include "data/LoginBonusRecords.h"
#include "engine/ui/input/UIDispatcher.h"
#include "modes/race/TestRace.h"
#include "modes/race/rules/RaceOutcome.h"
#include "server/TestGameServer.h"

#include <benchmark/benchmark.h>

// Set-up stands before the loop, so reading the race's data files isn't timed. DoNotOptimize keeps
// the ranks alive, as the compiler might otherwise drop the work whose cost is asked.
static void ForeseeingTheRace(benchmark::State& state)
{
    TestRace race;
    for (auto _ : state)
        benchmark::DoNotOptimize(RaceOutcome::PreCalcRanks(race.course));
}
BENCHMARK(ForeseeingTheRace)->Unit(benchmark::kMillisecond);

// From the choice to the award, drawn without a graphics card
static void WatchingTheRace(benchmark::State& state)
{
    TestGameServer server;
    server.Obey(R"(piece race_ticket {"race_began": 1, "chosen_unit": 0, "info":
        {"fortune_id": 1, "rank": 1, "seed": 1, "unit_list": [100301, 100601, 100701, 101401]}})");
    DrawnGame game;
    game.LogIn();
    game.world.onInput = [] {
        Input::BeginFrame();
        UIDispatcher::Dispatch();
    };
    AnniversaryLoginBonusInfo info;
    info.FortuneId = info.Rank = info.Seed = 1;
    info.UnitList = {100301, 100601, 100701, 101401};
    // The same fortune, rank, seed and units as in the server's piece above, so that both sides
    // tell of one race.
    TempData::Instance()->LoginBonusTemp.AnniversaryLoginBonusInfo = MakeShared<AnniversaryLoginBonusInfo>(info);
    game.Go(eViewId::ANNIVERSARY_LOGIN_BONUS);
    game.Play("tap runnerUiRootTrans/1/selectedBtn\npass 0.3\ntap runButton");

    double longest = 0;
    int calls = 0;
    // 33 * 30 = 990 frames of 1/30 second each, which makes 33 seconds of play.
    constexpr int HALF_A_MINUTE = 33 * 30;
    for (auto _ : state)
        for (int i = 0; i < HALF_A_MINUTE; i++) {
            // The benchmark's own time is the sum of all frames. The slowest single frame is kept
            // apart, since one long frame would vanish in that sum.
            longest = std::max(longest, CpuTime([&] { game.world.Frames(1, 1.0f / 30); }));
            calls = std::max(calls, Renderer::DrawCallCount());
        }
    // If another view has taken over by now, the frames above measured something else and the
    // numbers would mislead.
    if (ViewManager::Instance()->CurrentViewId() != eViewId::ANNIVERSARY_LOGIN_BONUS)
        state.SkipWithError("there was no race");
    state.counters["longest ms"] = longest;
    state.counters["draw calls"] = calls;
}
// One iteration is already the whole stretch of 990 frames. A second would go on from where the
// first ended instead of starting the race again.
BENCHMARK(WatchingTheRace)->Unit(benchmark::kMillisecond)->Iterations(1);
