// The first screens of both arenas: they are there in 100 ms beside the fades, and a frame has 80 draw calls.
#include "TestDrawnGame.h"
#include "network/ApiManager.h"
#include "player/SaveDataManager.h"
#include "server/TestGameServer.h"

#include <benchmark/benchmark.h>

// From both results, those of a change to a screen with nothing on it are taken off.
static void ArenaOpens(benchmark::State& state, eViewId arena)
{
    TestGameServer server;
    DrawnGame game;
    game.LogInAndLoad();
    SaveDataManager::Instance()->SetTutorialNormalArena(true);
    SaveDataManager::Instance()->SetTutorialGrandArena(true);

    auto drawing = std::exchange(game.world.onDraw, nullptr);
    double first = 0, whole = 0, fades = 0;
    for (auto _ : state) {
        fades += game.TimeFor(eViewId::NONE);
        double time = game.TimeFor(arena);
        first = first > 0 ? first : time;
        whole += time;
    }
    double visits = double(state.iterations());
    state.counters["first_ms"] = first - fades / visits;
    state.counters["open_ms"] = (whole - fades) / visits;
    game.world.onDraw = drawing;
    game.world.Frames(2, 1 / 30.0f);
    state.counters["draw_calls"] = Renderer::DrawCallCount();
}
BENCHMARK_CAPTURE(ArenaOpens, normal, eViewId::NORMAL_ARENA_TOP)->Unit(benchmark::kMillisecond)->Iterations(10);
BENCHMARK_CAPTURE(ArenaOpens, grand, eViewId::GRAND_ARENA_TOP)->Unit(benchmark::kMillisecond)->Iterations(10);
