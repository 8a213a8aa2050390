// A clan's first screen: it is there in 100 ms beside the fades, a frame has 80 draw calls, and no visit leaves anything
// behind. A search that finds 200 clans scrolls at the full frame rate, with no more rows than fit.
#include "TestDrawnGame.h"
#include "data/ClanTempData.h"
#include "data/UnitDataForView.h"
#include "engine/app/ScriptNames.h"
#include "network/ApiManager.h"
#include "outgame/clan/ClanInfomationController.h"
#include "outgame/home/ViewUtil.h"
#include "server/TestGameServer.h"

#include <benchmark/benchmark.h>

namespace {

// The server is declared before the game, so it is built first and torn down last, and the game
// has it for as long as it lives. The clan command goes out before the login, so that what is
// loaded then has the clan in it already.
struct Visitor {
    explicit Visitor(int clanId)
    {
        server.Obey("clan " + std::to_string(clanId));
        game.LogInAndLoad();
    }
    double VisitClan()
    {
        return game.TimeFor(eViewId::CLAN_TOP, [] { ViewUtil::ChangeToClanTop(); });
    }
    double VisitNothing()
    {
        return game.TimeFor(eViewId::NONE,
                     [] { ViewManager::Instance()->ChangeView(eViewId::NONE); });
    }

    TestGameServer server;
    DrawnGame game;
};

}

// From both results, those of a change to a screen with nothing on it are taken off.
static void ClanOpens(benchmark::State& state)
{
    Visitor visitor(1);
    // Nothing is drawn while the visits are timed. The handler is kept and put back after the
    // loop, since the draw calls are counted from real frames.
    auto drawing = std::exchange(visitor.game.world.onDraw, nullptr);
    double first = 0, clan = 0, fades = 0;
    for (auto _ : state) {
        // The empty screen comes before each visit, so every visit to the clan starts from there
        // and has a fade of its own to take off.
        fades += visitor.VisitNothing();
        double time = visitor.VisitClan();
        // Keeps the time of the first visit, which is all that first_ms is made from; later ones
        // go into the sum alone.
        first = first > 0 ? first : time;
        clan += time;
    }
    double visits = double(state.iterations());
    // The mean empty change is taken off. If the first visit took 140 ms and ten empty changes 300
    // ms together, first_ms is 140 - 30 = 110.
    state.counters["first_ms"] = first - fades / visits;
    state.counters["open_ms"] = (clan - fades) / visits;
    visitor.game.world.onDraw = drawing;
    visitor.game.world.Frames(2, 1 / 30.0f);
    state.counters["draw_calls"] = Renderer::DrawCallCount();
}
BENCHMARK(ClanOpens)->Unit(benchmark::kMillisecond)->Iterations(10);

// Takes the visit as a pointer to a member, so that both kinds run through the same loops and
// their results can be subtracted.
static double BytesLeft(Visitor& visitor, double (Visitor::*visit)())
{
    constexpr int VISITS = 50;
    for (int i = 0; i < 10; i++)   // until all is there that stays
        (visitor.*visit)();
    auto before = static_cast<double>(HeldMemory());
    for (int i = 0; i < VISITS; i++)
        (visitor.*visit)();
    // Both readings are doubles, so memory that shrank gives a negative number. A growth of 5000
    // bytes over the 50 visits is 100 for each.
    return (static_cast<double>(HeldMemory()) - before) / VISITS;
}

static void ClanVisited(benchmark::State& state)
{
    Visitor visitor(1);
    visitor.game.world.onDraw = nullptr;
    for (auto _ : state)
        state.counters["bytes_left_per_visit"] =
            BytesLeft(visitor, &Visitor::VisitClan) - BytesLeft(visitor, &Visitor::VisitNothing);
}
// One iteration is enough, as it makes 120 visits by itself: 10 and then 50 of each kind.
BENCHMARK(ClanVisited)->Unit(benchmark::kMillisecond)->Iterations(1);

static List<Shared<ClanInfo>> ManyClans()
{
    List<Shared<ClanInfo>> clans;
    for (int i = 0; i < 200; i++) {
        auto clan = MakeShared<ClanInfo>();
        clan->ClanId = i + 1;
        clan->ClanName = "Clan " + std::to_string(i);
        clan->Description = "We have met " + std::to_string(i) + " others, and like them all.";
        clan->JoinCondition = eClanJoinCondition(1 + i % 3);
        clan->Activity = eClanActivityGuideline(1 + i % 5);
        clan->MemberNum = 1 + i % 30;
        clan->LeaderFavoriteUnit = MakeShared<UnitDataForView>();
        // Twenty units take turns, from 100101 to 102001; clan 21 has 100201 again. As 20 is a
        // multiple of 5, a unit has the same rarity wherever it comes up.
        clan->LeaderFavoriteUnit->Id = 100101 + i % 20 * 100;
        clan->LeaderFavoriteUnit->UnitRarity = 1 + i % 5;
        clans.Add(clan);
    }
    return clans;
}

// They fly past by two lines each frame, which has 16 ms.
static void ClansScrolled(benchmark::State& state)
{
    // END comes to 200 * 122 - 600 = 23800. The 200 has to match the number of clans that
    // ManyClans makes.
    constexpr float LINE = 122, END = 200 * LINE - 600;
    Visitor visitor(0);
    visitor.game.Go(eViewId::CLAN_JOIN);
    visitor.game.world.Frames(60);
    auto list = ScriptNames::Find("infomationController").object;
    // The made-up clans are put into the list directly, so its length doesn't depend on what the
    // search found.
    list->GetComponent<ClanInfomationController>()->Initialize(ManyClans(), nullptr);
    FlyingList flying{list->GetComponentInChildren<UIScrollView>(), LINE, END};
    double all = 0, longest = 0;
    int calls = 0;
    for (auto _ : state) {
        // The scroll step and the frame after it are timed together, so rows that are filled by
        // either count. Drawing stays on here, unlike in the other two.
        double time = CpuTime([&] {
            flying.GoOn();
            visitor.game.world.Frames(1, 1 / 60.0f);
        });
        all += time;
        longest = std::max(longest, time);
        calls = std::max(calls, Renderer::DrawCallCount());
    }
    state.counters["frame_ms"] = all / double(state.iterations());
    state.counters["longest_ms"] = longest;
    state.counters["draw_calls"] = calls;
    state.counters["rows"] = list->GetComponentsInChildren<ClanInfomationContentObject>(true).Count();
}
BENCHMARK(ClansScrolled)->Unit(benchmark::kMillisecond)->Iterations(300);
