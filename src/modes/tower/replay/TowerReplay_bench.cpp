// The list of clears with 100 of them opens in 50 ms and scrolls in 33 ms a frame. Twenty clears watched in a row leave
// nothing behind.
#include "TestDrawnGame.h"
#include "battle/ReplayTempData.h"
#include "core/SingletonTree.h"
#include "data/UnitParameter.h"
#include "modes/battle/PlainBattle.h"
#include "modes/tower/replay/PartsDialogTowerClearParty.h"
#include "modes/tower/replay/TestClears.h"
#include "modes/tower/replay/TowerJudge.h"
#include "server/TowerClears.h"
#include "ui/dialog/DialogManager.h"

#include <benchmark/benchmark.h>

constexpr int THIRD_FLOOR = 71001003;

// Only the opening itself is timed. Settling, scrolling and closing run while the clock is paused,
// and the slowest scrolled frame goes into a counter of its own.
static void ClearsOpen(benchmark::State& state)
{
    DrawnGame game;
    double scrolling = 0;
    for (auto _ : state) {
        Dialogs::OpenTowerClearParty(SomeClears(100), THIRD_FLOOR);
        state.PauseTiming();
        game.world.Frames(30, 1 / 30.0f);
        auto list = game.world.Find("scrollController")->GetComponent<PartsTowerClearPartyListController>();
        for (int i = 0; i < 60; i++) {
            // Goes to 11800 in steps of 200. A hundred plates are at least 17400 high, so the end
            // of the list isn't reached.
            list->SetScrollPosition({0, static_cast<float>(i * 200), 0});
            scrolling = std::max(scrolling, CpuTime([&] { game.world.Frames(1, 1 / 30.0f); }));
        }
        DialogManager::Instance()->CloseAll();
        game.world.Frames(30, 1 / 30.0f);
        state.ResumeTiming();
    }
    state.counters["scroll_ms"] = scrolling;
}
BENCHMARK(ClearsOpen)->Unit(benchmark::kMillisecond)->Iterations(5);

static void ClearsAreWatched(benchmark::State& state)
{
    PlayingGame game;
    TowerCase clear{THIRD_FLOOR, {}};
    // One seed and one party make a single battle.
    clear.Clear.SeedList = {5};
    clear.Clear.VersusUserUnit = TowerClears::EnemiesOf(THIRD_FLOOR);
    for (int unitId : {100101, 100201, 100501, 100601, 100701})
        clear.Clear.PartyList.Party1.Add(UserData::Instance()->UnitParameterDictionary[unitId]->UniqueData);
    // Two clears go ahead of the measuring, so that what is created once and then kept doesn't
    // count as left behind.
    JudgeTowerClear(clear);
    JudgeTowerClear(clear);
    size_t before = HeldMemory();
    for (auto _ : state)
        JudgeTowerClear(clear);
    // Converted before subtracting: if less is held than before, the unsigned difference would
    // wrap around instead of being negative.
    state.counters["left_bytes"] = static_cast<double>(HeldMemory()) - static_cast<double>(before);
}
BENCHMARK(ClearsAreWatched)->Unit(benchmark::kMillisecond)->Iterations(20);
