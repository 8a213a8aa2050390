// On an extra floor the next party enters 150 ms after the last one has fallen, beside the waits and fades.
#include "TestDrawnGame.h"
#include "battle/BattleManager.h"
#include "battle/unit/UnitCtrl.h"
#include "core/SingletonTree.h"
#include "data/ePartyType.h"
#include "modes/battle/ViewBattle.h"
#include "modes/tower/TowerTempData.h"
#include "modes/tower/extra/TowerExBattle.h"
#include "modes/tower/extra/TowerExRequests.h"
#include "server/TestGameServer.h"
#include "server/TowerClears.h"

#include <benchmark/benchmark.h>

// Null as long as the current view isn't a battle, as it may be between two parties, so whoever
// calls this has to check.
static Ref<BattleManager> CurrentBattle()
{
    auto view = dynamic_cast<ViewBattle*>(ViewManager::Instance()->CurrentView().Get());
    return view ? view->Battle() : nullptr;
}

// A battle without any units counts as one where nobody is left.
static bool IsAnyoneLeft(const BattleManager& battle)
{
    for (const Ref<UnitCtrl>& unit : battle.UnitList)
        if (unit->Hp > 0)
            return true;
    return false;
}

// Measures the processor time from the fall of the first party until the second one's battle has
// run its first frame. The benchmark's own time also covers the start and the first fight, so the
// figure to look at is the counter enter_ms.
static void NextPartyEnters(benchmark::State& state)
{
    constexpr int EXTRA = 71101003;
    constexpr double WAITING = 2;   // in milliseconds: no more happens in a frame of a wait or a fade
    TestGameServer server;
    DrawnGame game;
    game.LogInAndLoad();
    auto user = UserData::Instance();
    // A single unit, so that this party is soon beaten; the second has all five places filled.
    user->SetPartyUnitIdArray(ePartyType::TOWER_EX_1, {100101, 0, 0, 0, 0});
    user->SetPartyUnitIdArray(ePartyType::TOWER_EX_2, {100801, 101001, 101601, 101901, 100401});
    CreateSingletonTree<BattleManager>().Get<TowerTempData>()->CurrentExQuestId = EXTRA;
    double longest = 0;
    for (auto _ : state) {
        // The answer is filled in and applied directly, without a request. It needs a log and a
        // seed for each party, or Apply throws.
        TowerExBattleStartReceiveParam answer;
        answer.BattleLogIds = answer.SeedList = {1, 2, 3};
        answer.VersusUserUnit = TowerClears::EnemiesOf(EXTRA);
        answer.Apply();
        TowerExBattle::Open();
        auto isFighting = [] { return CurrentBattle() && CurrentBattle()->FrameCount > 0; };
        game.FramesUntil(isFighting, 3600);
        Ref<BattleManager> first = CurrentBattle();
        // With 1 Hp each the units fall at the first hit that does damage, which shortens the
        // fight before the part that is measured.
        for (const Ref<UnitCtrl>& unit : first->UnitList)
            unit->Hp = 1;
        game.FramesUntil([&] { return !IsAnyoneLeft(*first); }, 3600);
        double working = 0;
        // The first battle can still be the current one for a while, so it isn't enough that some
        // battle is running: it must be another one.
        while (!isFighting() || CurrentBattle() == first) {
            double time = CpuTime([&] { game.world.Frames(1, 1 / 30.0f); });
            // Frames up to the limit count as waiting: one of 1.5 ms adds nothing, one of 12 ms
            // adds all 12.
            working += time > WAITING ? time : 0;
        }
        // The slowest of the rounds is reported, not their average.
        longest = std::max(longest, working);
        game.Go(eViewId::MENU);
    }
    state.counters["enter_ms"] = longest;
}
BENCHMARK(NextPartyEnters)->Unit(benchmark::kMillisecond)->Iterations(2);
