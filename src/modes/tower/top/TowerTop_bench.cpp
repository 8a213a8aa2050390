// The tower's first screen with 500 floors: it is there in 100 ms beside the fades, a frame has 80 draw calls at most
// and takes 33 ms while the column flies past, and a hundred floors later nothing is left of them.
#include "TestDrawnGame.h"
#include "modes/tower/TowerEntry.h"
#include "modes/tower/top/PartsTowerFloorObject.h"
#include "modes/tower/top/ViewTowerTop.h"
#include "network/ApiManager.h"
#include "server/TestGameServer.h"
#include "ui/widget/TouchControllerPanel.h"

#include <benchmark/benchmark.h>

static std::string ManyFloors()
{
    std::string sql = "CREATE TEMP TABLE more AS SELECT * FROM tower_quest_data;";
    for (int i = 0; i < 5; i++)
        sql += "UPDATE more SET floor_num = floor_num + 90, tower_quest_id = tower_quest_id + 90;"
               "INSERT INTO tower_quest_data SELECT * FROM more;";
    return sql + "DELETE FROM tower_quest_data WHERE floor_num > 500; UPDATE tower_schedule SET max_tower_area_id = 99";
}

struct HighTower {
    HighTower()
    {
        game.LogInAndLoad();
        static bool isDone;
        isDone = false;
        TowerUtility::RequestTowerTop([] { isDone = true; });
        game.FramesUntil([] { return isDone; }, 100'000);
    }

    TestGameServer server;
    DrawnGame game{ManyFloors()};
};

static void TowerOpens(benchmark::State& state)
{
    HighTower tower;
    auto drawing = std::exchange(tower.game.world.onDraw, nullptr);
    double first = tower.game.TimeFor(eViewId::TOWER_TOP), whole = 0, fades = 0;
    for (auto _ : state) {
        fades += tower.game.TimeFor(eViewId::NONE);
        whole += tower.game.TimeFor(eViewId::TOWER_TOP);
    }
    double visits = double(state.iterations());
    state.counters["first_ms"] = first - fades / visits;
    state.counters["open_ms"] = (whole - fades) / visits;
    tower.game.world.onDraw = drawing;
    tower.game.world.Frames(2, 1 / 30.0f);
    state.counters["draw_calls"] = Renderer::DrawCallCount();
}
BENCHMARK(TowerOpens)->Unit(benchmark::kMillisecond)->Iterations(10);

// A floor every other frame, as nobody's finger can do it: up a hundred floors and down again, twice
static void TowerFliesPast(benchmark::State& state)
{
    constexpr int WAY = 200, FLOORS = 500;
    HighTower tower;
    tower.game.Go(eViewId::TOWER_TOP);
    SceneObject& view = *ViewManager::Instance()->CurrentView()->sceneObject;
    auto panel = view.GetComponentInChildren<TouchControllerPanel>();
    int frame = 0, calls = 0;
    double longest = 0;
    size_t before = 0;
    for (auto _ : state) {
        int place = frame % (2 * WAY);
        panel->TeleportByVerticalRate(float(place < WAY ? place : 2 * WAY - place) / 2 / FLOORS);
        longest = std::max(longest, CpuTime([&] { tower.game.world.Frames(1, 1 / 30.0f); }));
        calls = std::max(calls, Renderer::DrawCallCount());
        if (++frame == 2 * WAY)
            before = HeldMemory();
    }
    state.counters["left_bytes"] = double(HeldMemory()) - double(before);
    state.counters["longest_ms"] = longest;
    state.counters["draw_calls"] = calls;
    state.counters["plates"] = view.GetComponentsInChildren<PartsTowerFloorObject>(true).Count();
}
BENCHMARK(TowerFliesPast)->Unit(benchmark::kMillisecond)->Iterations(800);
