// The world raid's screen, with a boss that fills it: it is there in 100 ms beside the fades, and a frame has 60 draw calls.
#include "TestDrawnGame.h"
#include "network/ApiManager.h"
#include "player/SaveDataManager.h"
#include "server/TestGameServer.h"

#include <benchmark/benchmark.h>

static double Visit(DrawnGame& game, eViewId view)
{
    game.Go(eViewId::MENU);
    return CpuTime([&] { game.Go(view); });
}

// From both results, those of a change to a screen with nothing on it are taken off.
static void WorldRaidOpens(benchmark::State& state)
{
    TestGameServer server;
    DrawnGame game;
    game.LogInAndLoad();
    SaveDataManager::Instance()->SetTutorialSekaiHowToPlay(true);
    SaveDataManager::Instance()->SetSekaiLastLoginTopId(4);
    SaveDataManager::Instance()->SetSekaiViewedTimeStoryId(9999999);

    auto drawing = std::exchange(game.world.onDraw, nullptr);
    double first = 0, longest = 0, whole = 0, fades = 0;
    for (auto _ : state) {
        fades += Visit(game, eViewId::COOP_TOP);
        double time = Visit(game, eViewId::EVENT_ROBO_LLAMA);
        first = first ? first : time;
        longest = std::max(longest, time);
        whole += time;
    }
    if (ViewManager::Instance()->CurrentViewId() != eViewId::EVENT_ROBO_LLAMA)
        state.SkipWithError("the raid isn't there");
    double visits = double(state.iterations());
    state.counters["first_ms"] = first - fades / visits;
    state.counters["longest_ms"] = longest - fades / visits;
    state.counters["open_ms"] = (whole - fades) / visits;
    game.world.onDraw = drawing;
    state.counters["frame_ms"] = CpuTime([&] { game.world.Frames(30, 1 / 30.0f); }) / 30;
    state.counters["draw_calls"] = Renderer::DrawCallCount();
}
BENCHMARK(WorldRaidOpens)->Unit(benchmark::kMillisecond)->Iterations(10);
