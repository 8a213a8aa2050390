// The clan battle's map with five bosses that move: it is there in 100 ms beside the fades, and a frame has 80 draw
// calls. A thousand fallen bosses fly past at the full frame rate, with no more rows than fit.
#include "TestDrawnGame.h"
#include "modes/clan_battle/top/PartsClanBattleSubjugation.h"
#include "network/ApiManager.h"
#include "outgame/home/ViewUtil.h"
#include "player/SaveDataManager.h"
#include "server/TestGameServer.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewBase.h"

#include <benchmark/benchmark.h>

namespace {

struct Fighter {
    Fighter()
    {
        server.Obey("clan 1");
        game.LogInAndLoad();
        SaveDataManager::Instance()->SetTutorialClanBattleFirstMove(true);
        game.TimeFor(eViewId::CLAN_BATTLE_TOP, [] { ViewUtil::ChangeToClanBattle(); });
        CloseNews();
    }
    void CloseNews()
    {
        for (int i = 0; i < 3; i++) {
            game.world.Frames(60, 1 / 30.0f);
            DialogManager::Instance()->CloseAll();
        }
        game.world.Frames(60, 1 / 30.0f);
    }

    TestGameServer server;
    DrawnGame game;
};

}

// From both results, those of a change to a screen with nothing on it are taken off.
static void ClanBattleOpens(benchmark::State& state)
{
    Fighter fighter;
    auto drawing = std::exchange(fighter.game.world.onDraw, nullptr);
    double longest = 0, whole = 0, fades = 0;
    for (auto _ : state) {
        fades += fighter.game.TimeFor(eViewId::NONE,
                               [] { ViewManager::Instance()->ChangeView(eViewId::NONE); });
        double time = fighter.game.TimeFor(eViewId::CLAN_BATTLE_TOP, [] { ViewUtil::ChangeToClanBattle(); });
        longest = std::max(longest, time);
        whole += time;
    }
    double visits = double(state.iterations());
    state.counters["longest_ms"] = longest - fades / visits;
    state.counters["open_ms"] = (whole - fades) / visits;
    fighter.game.world.onDraw = drawing;
    fighter.CloseNews();
    state.counters["frame_ms"] = CpuTime([&] { fighter.game.world.Frames(30, 1 / 30.0f); }) / 30;
    state.counters["draw_calls"] = Renderer::DrawCallCount();
}
BENCHMARK(ClanBattleOpens)->Unit(benchmark::kMillisecond)->Iterations(10);

static void FallenBossesFlyPast(benchmark::State& state)
{
    Fighter fighter;
    fighter.game.Go(eViewId::CLAN_BATTLE_SUBJUGATION_INFO);
    auto list = ViewManager::Instance()->CurrentView()->sceneObject->GetComponentInChildren<
        PartsClanBattleSubjugationScrollController>();
    List<BossHistory> bosses;
    for (int i = 0; i < 1000; i++)
        bosses.Add({4010101 + i % 5, 1, 200 - i / 5, 5 - i % 5, 1522670000});
    list->Initialize(bosses, nullptr, nullptr);
    float place = list->GetScrollPosition().y;
    double longest = 0;
    for (auto _ : state) {
        list->SetScrollPosition({0, place += 60});
        longest = std::max(longest, CpuTime([&] { fighter.game.world.Frames(1, 1 / 30.0f); }));
    }
    state.counters["longest_ms"] = longest;
    state.counters["rows"] = list->CurUIScrollContent()->CacheContentNum();
}
BENCHMARK(FallenBossesFlyPast)->Unit(benchmark::kMillisecond)->Iterations(1000);
