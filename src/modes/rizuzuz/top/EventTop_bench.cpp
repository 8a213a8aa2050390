// The first screen of a story event: it is there in 100 ms beside the fades, a frame has 70 draw calls at most, and twenty
// visits leave nothing behind.
#include "TestDrawnGame.h"
#include "modes/rizuzuz/RizuzuzRequests.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "network/ApiManager.h"
#include "rules/RizuzuzReserves.h"
#include "server/TestGameServer.h"

#include <benchmark/benchmark.h>

using namespace RizuzuzUtility;

// Nothing is new to him.
static void EnterFair(DrawnGame& game)
{
    constexpr int FAIR = 10023;
    game.LogInAndLoad();
    SelectedEvent().InitializeRizuzuzData(FAIR);
    ApiManager::Instance()->AddRizuzuzTopPostParam({FAIR});
    game.Exec();
    SelectedEvent().TopReceiveParam->LoginBonus->Rewards.Clear();   // he has seen them
    for (eSaveType mark : {eSaveType::FIRST_TRANSITION_RESERVE, eSaveType::MAP_BOSS_UNLOCK_RESERVE,
                           eSaveType::TOP_NORMAL_BOSS_UNLOCK_RESERVE, eSaveType::TOP_QUEST_UNLOCK_RESERVE})
        ResetRizuzuzSave(mark);
    DeleteAllEventTopAdvReserves();
}

static void EventTopOpens(benchmark::State& state)
{
    TestGameServer server;
    server.Obey("time 2019/04/06 12:00:00");
    DrawnGame game;
    EnterFair(game);
    auto drawing = std::exchange(game.world.onDraw, nullptr);
    double first = game.TimeFor(eViewId::RIZUZUZ_TOP), whole = 0, fades = 0;
    for (int i = 0; i < 10; i++) {   // until all is there that stays
        game.TimeFor(eViewId::NONE);
        game.TimeFor(eViewId::RIZUZUZ_TOP);
    }
    size_t before = HeldMemory();
    for (auto _ : state) {
        fades += game.TimeFor(eViewId::NONE);
        whole += game.TimeFor(eViewId::RIZUZUZ_TOP);
    }
    double visits = double(state.iterations());
    state.counters["left_bytes"] = double(HeldMemory()) - double(before);
    state.counters["first_ms"] = first - fades / visits;
    state.counters["open_ms"] = (whole - fades) / visits;
    game.world.onDraw = drawing;
    game.world.Frames(2, 1 / 30.0f);
    state.counters["draw_calls"] = Renderer::DrawCallCount();
}
BENCHMARK(EventTopOpens)->Unit(benchmark::kMillisecond)->Iterations(20);
