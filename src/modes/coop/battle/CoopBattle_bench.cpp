// How long it takes to catch up with the others.
#include "TestDrawnGame.h"
#include "battle/unit/UnitCtrl.h"
#include "modes/coop/battle/TestSharedWave.h"

#include <benchmark/benchmark.h>

// Into a minute of battle on its screen, with a helper every ten seconds. It has 1,000 ms.
static void ComingBackAfterAMinute(benchmark::State& state)
{
    constexpr int MINUTE = 60 * 60;
    double slowest = 0;
    for (auto _ : state) {
        state.PauseTiming();
        DrawnGame game;
        SharedWave wave("unit 100101 level=45\nunit 100401 level=45\nunit 100801 level=45\nunit 101601 level=45\n"
                        "unit 100701 level=45\nwave 2007008 2004007 2005007 2007008 2003005\n",
                        "unit 101701 level=5\nunit 102001 level=5\nunit 100201 level=5\nunit 100601 level=5\nunit 101001 "
                        "level=5\nwave 2001003\n");
        int step = 0;
        for (int unit : {101701, 102001, 100201, 100601, 101001})
            wave.store.CoopSkillHistoryRecordList.Add({unit, SharedWave::OTHER, step += 600});
        wave.ComeBack(MINUTE);
        ViewBattle::Open(OpenCoopBattle(), nullptr);
        auto battle = [] {
            auto* view = dynamic_cast<ViewBattle*>(ViewManager::Instance()->CurrentView().Get());
            return view ? view->Battle() : nullptr;
        };
        game.FramesUntil([&] { return battle() && battle()->BattleReady(); }, 3600);
        for (const List<Ref<UnitCtrl>>* side : {&battle()->UnitList, &battle()->EnemyList})
            for (const Ref<UnitCtrl>& unit : *side)
                unit->Hp = unit->MaxHp = 1'000'000'000;   // nobody falls
        state.ResumeTiming();
        slowest = std::max(slowest, CpuTime([&] {
            game.FramesUntil([&] { return battle()->FrameCount >= MINUTE; }, 600);
        }));
        if (battle()->FrameCount < MINUTE)
            state.SkipWithError("it never catches up");
    }
    state.counters["ms"] = slowest;
}
BENCHMARK(ComingBackAfterAMinute)->Unit(benchmark::kMillisecond)->Iterations(3);
