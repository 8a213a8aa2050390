// A page of an arena's ranking is there in 300 ms, also when nobody has met these rivals yet. The ranks scroll at the
// full frame rate, and replays of fights leave nothing behind.
#include "TestDrawnGame.h"
#include "data/ArenaParameters.h"
#include "data/BattleStage.h"
#include "engine/app/ScriptNames.h"
#include "modes/arena/ArenaRequests.h"
#include "modes/arena/battle/ArenaBattle.h"
#include "modes/arena/ranking/PartsDialogArenaRanking.h"
#include "modes/arena/ranking/PartsRankingListController.h"
#include "network/ApiManager.h"
#include "player/SaveDataManager.h"
#include "rules/UnitDamageInfo.h"
#include "server/TestGameServer.h"
#include "ui/dialog/DialogManager.h"

#include <benchmark/benchmark.h>
#include <chrono>

namespace {

// A fresh server and a logged-in game that stands in the arena's top view, one for each benchmark
// run. The server is declared before the game, so it is built first and destroyed last.
struct ArenaVisitor {
    ArenaVisitor()
    {
        game.LogInAndLoad();
        SaveDataManager::Instance()->SetTutorialNormalArena(true);
        // The draw callback is moved out and null stays in its place, so what leads up to a
        // measurement runs without it. Only ArenaRankingScrolled puts it back.
        drawing = std::exchange(game.world.onDraw, nullptr);
        game.Go(eViewId::NORMAL_ARENA_TOP);
    }
    void WinOnce()
    {
        auto requests = ApiManager::Instance();
        ArenaParameters& arena = *UserData::Instance()->ArenaParameters;
        // The last of the rivals on offer is chosen, so the search must have found at least one;
        // with none the index would be -1.
        arena.SelectedEnemyIndex = arena.SearchOpponent.Count() - 1;
        const SearchOpponent rival = *arena.GetSelectedSearchOpponent();
        requests->AddArenaApplyPostParam({rival.ViewerId, rival.Rank});
        requests->AddArenaStartPostParam({"a", rival.ViewerId, arena.ArenaInfo->BattleNumber});
        game.Exec();
        // ArenaBattleId is read only after the first Exec, as the start of the battle has to be
        // answered before the battle can be finished.
        requests->AddArenaFinishPostParam({TempData::Instance()->BattleStageData->ArenaBattleId,
                                           {{{}, {{rival.ViewerId, rival.ArenaDeck[0]->Id, 0}}, 1, 0}}});
        requests->AddArenaHistoryPostParam({});
        game.Exec();
    }
    void Watch(int logId)
    {
        ApiManager::Instance()->AddArenaReplayPostParam({logId});
        game.Exec();
        TempData::Instance()->IsReplayArenaBattle = true;
        TempData::Instance()->ReplayBattleId = logId;
        ArenaBattle::Open();
        // First the battle has to come up: the visitor starts in the arena's top view, so the
        // second wait alone could end before the replay has begun.
        game.FramesUntil([] { return ViewManager::Instance()->CurrentViewId() == eViewId::BATTLE; }, 3600);
        game.FramesUntil(
            [] {
                auto views = ViewManager::Instance();
                return views->CurrentViewId() == eViewId::NORMAL_ARENA_TOP && !views->IsChanging();
            },
            9000);
    }

    TestGameServer server;
    DrawnGame game;
    Action<> drawing;   // of whole frames, once they are measured
};

}

static void ArenaRankingAnswered(benchmark::State& state)
{
    ArenaVisitor visitor;
    int page = 0;
    for (auto _ : state) {
        auto begin = std::chrono::steady_clock::now();
        // Five iterations ask for pages 1 to 5, which at 20 ranks each are the 100 that the list
        // shows.
        ApiManager::Instance()->AddArenaRankingPostParam({ArenaDefine::RANKING_REQUEST_NUM_PER_ONCE, ++page});
        visitor.game.Exec();
        std::chrono::duration<double> time = std::chrono::steady_clock::now() - begin;
        // Seconds are expected here, and duration<double> counts in seconds; the milliseconds are
        // just for the report.
        state.SetIterationTime(time.count());
    }
}
BENCHMARK(ArenaRankingAnswered)->Unit(benchmark::kMillisecond)->UseManualTime()->Iterations(5);

// They fly past by two lines each frame, which has 16 ms.
static void ArenaRankingScrolled(benchmark::State& state)
{
    constexpr float LINE = 98, END = 100 * LINE - 450;
    ArenaVisitor visitor;
    Dialogs::OpenArenaRanking(false, nullptr);
    visitor.game.world.Frames(120, 1 / 60.0f);
    auto list = ScriptNames::Find("partsRankingListController").object->GetComponent<PartsRankingListController>();
    FlyingList flying{list->CurUIScrollContent()->CurUIScrollView(), LINE, END};
    // Each step moves by one line and is held within the rows loaded so far. The ten frames after
    // it give a page that was asked for on the way time to arrive.
    for (int i = 0; i < 100; i++) {   // until all pages are there
        flying.view->MoveRelative({0, LINE});
        flying.view->RestrictWithinBounds(true);
        visitor.game.world.Frames(10, 1 / 60.0f);
    }
    flying.travelled = END;
    visitor.game.world.onDraw = visitor.drawing;
    double all = 0, longest = 0;
    for (auto _ : state) {
        double time = CpuTime([&] {
            flying.GoOn();
            visitor.game.world.Frames(1, 1 / 60.0f);
        });
        all += time;
        // The mean would hide a single slow frame, so the longest is kept beside it.
        longest = std::max(longest, time);
    }
    state.counters["frame_ms"] = all / double(state.iterations());
    state.counters["longest_ms"] = longest;
    state.counters["ranks"] = UserData::Instance()->ArenaParameters->RankingList.Count();
    state.counters["rows"] = list->CurUIScrollContent()->CacheContentNum();
    state.counters["draw_calls"] = Renderer::DrawCallCount();
}
BENCHMARK(ArenaRankingScrolled)->Unit(benchmark::kMillisecond)->Iterations(300);

// Mean growth of the held memory per visit, over the second ten rounds: 4000 bytes more after them
// give 400. It is negative if the memory shrank.
static double BytesLeft(const std::function<void()>& visit)
{
    constexpr int VISITS = 10;
    for (int i = 0; i < VISITS; i++)   // until all is there that stays
        visit();
    auto before = static_cast<double>(HeldMemory());
    for (int i = 0; i < VISITS; i++)
        visit();
    return (static_cast<double>(HeldMemory()) - before) / VISITS;
}

// What two changes of the screen leave anyway is taken off.
static void ArenaReplaysWatched(benchmark::State& state)
{
    ArenaVisitor visitor;
    visitor.WinOnce();
    int logId = TempData::Instance()->VersusResultList[0]->LogId;
    for (auto _ : state) {
        double replay = BytesLeft([&] { visitor.Watch(logId); });
        double visit = BytesLeft([&] {
            visitor.game.Go(eViewId::MENU);
            visitor.game.Go(eViewId::NORMAL_ARENA_TOP);
        });
        state.counters["bytes_left_per_replay"] = replay - visit;
        state.counters["bytes_left_per_visit"] = visit;
    }
}
// One iteration is 40 rounds already, 20 replays and 20 visits, and the counters are assigned and
// not added up, so a second one would overwrite them.
BENCHMARK(ArenaReplaysWatched)->Unit(benchmark::kMillisecond)->Iterations(1);
