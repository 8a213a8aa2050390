// How long it takes to catch up with the others, and what a frame costs.
#include "TestDrawnGame.h"
#include "battle/unit/UnitCtrl.h"
#include "modes/coop/battle/TestSharedWave.h"

#include <benchmark/benchmark.h>

struct WaveOfTen : SharedWave {
    WaveOfTen()
        : SharedWave("unit 100101 level=45\nunit 100401 level=45\nunit 100801 level=45\nunit 101601 level=45\n"
                     "unit 100701 level=45\nwave 2007008 2004007 2005007 2007008 2003005\n",
                     "unit 101701 level=5\nunit 102001 level=5\nunit 100201 level=5\nunit 100601 level=5\nunit 101001 "
                     "level=5\nwave 2001003\n")
    {
    }
    static Ref<BattleManager> Battle()
    {
        auto* view = dynamic_cast<ViewBattle*>(ViewManager::Instance()->CurrentView().Get());
        return view ? view->Battle() : nullptr;
    }
    static void Begin(DrawnGame& game)
    {
        ViewBattle::Open(OpenCoopBattle(), nullptr);
        game.FramesUntil([] { return Battle() && Battle()->BattleReady(); }, 3600);
        for (const List<Ref<UnitCtrl>>* side : {&Battle()->UnitList, &Battle()->EnemyList})
            for (const Ref<UnitCtrl>& unit : *side)
                unit->Hp = unit->MaxHp = 1'000'000'000;   // nobody falls
    }
};

// Into a minute of battle on its screen, with a helper every ten seconds. It has 1,000 ms.
static void ComingBackAfterAMinute(benchmark::State& state)
{
    constexpr int MINUTE = 60 * 60;
    double slowest = 0;
    for (auto _ : state) {
        state.PauseTiming();
        DrawnGame game;
        WaveOfTen wave;
        int step = 0;
        for (int unit : {101701, 102001, 100201, 100601, 101001})
            wave.store.CoopSkillHistoryRecordList.Add({unit, SharedWave::OTHER, step += 600});
        wave.ComeBack(MINUTE);
        WaveOfTen::Begin(game);
        state.ResumeTiming();
        slowest = std::max(slowest, CpuTime([&] {
            game.FramesUntil([&] { return WaveOfTen::Battle()->FrameCount >= MINUTE; }, 600);
        }));
        if (WaveOfTen::Battle()->FrameCount < MINUTE)
            state.SkipWithError("it never catches up");
    }
    state.counters["ms"] = slowest;
}
BENCHMARK(ComingBackAfterAMinute)->Unit(benchmark::kMillisecond)->Iterations(3);

// Of ten and the plates of two players. Two windows on one machine have 33 ms each.
static void SharedBattleFrame(benchmark::State& state)
{
    DrawnGame game;
    WaveOfTen wave;
    WaveOfTen::Begin(game);
    for (auto _ : state)
        game.world.Frames(1, 1 / 30.0f);
}
BENCHMARK(SharedBattleFrame)->Unit(benchmark::kMillisecond)->Iterations(900);
