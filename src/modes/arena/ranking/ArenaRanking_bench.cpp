// The ranks of an arena scroll at the full frame rate, and replays of its fights leave nothing behind.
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

namespace {

struct ArenaVisitor {
    ArenaVisitor()
    {
        game.LogIn();
        ApiManager::Instance()->AddLoadIndexPostParam({.carrier = "Debian"});
        Exec();
        SaveDataManager::Instance()->SetTutorialNormalArena(true);
        game.Go(eViewId::NORMAL_ARENA_TOP);
    }
    void Exec()
    {
        static bool isDone;
        isDone = false;
        ApiManager::Instance()->Exec([] { isDone = true; });
        game.FramesUntil([] { return isDone; });
    }
    void WinOnce()
    {
        auto requests = ApiManager::Instance();
        ArenaParameters& arena = *UserData::Instance()->ArenaParameters;
        arena.SelectedEnemyIndex = arena.SearchOpponent.Count() - 1;
        const SearchOpponent rival = *arena.GetSelectedSearchOpponent();
        requests->AddArenaApplyPostParam({rival.ViewerId, rival.Rank});
        requests->AddArenaStartPostParam({"a", rival.ViewerId, arena.ArenaInfo->BattleNumber});
        Exec();
        requests->AddArenaFinishPostParam({TempData::Instance()->BattleStageData->ArenaBattleId,
                                           {{{}, {{rival.ViewerId, rival.ArenaDeck[0]->Id, 0}}, 1, 0}}});
        requests->AddArenaHistoryPostParam({});
        Exec();
    }
    void Watch(int logId)
    {
        ApiManager::Instance()->AddArenaReplayPostParam({logId});
        Exec();
        TempData::Instance()->IsReplayArenaBattle = true;
        TempData::Instance()->ReplayBattleId = logId;
        ArenaBattle::Open();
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
};

}

// They fly past by two lines each frame, which has 16 ms.
static void ArenaRankingScrolled(benchmark::State& state)
{
    constexpr float LINE = 98, END = 100 * LINE - 450;
    ArenaVisitor visitor;
    Dialogs::OpenArenaRanking(false, nullptr);
    visitor.game.world.Frames(120, 1 / 60.0f);
    auto list = ScriptNames::Find("partsRankingListController").object->GetComponent<PartsRankingListController>();
    FlyingList flying{list->CurUIScrollContent()->CurUIScrollView(), LINE, END};
    for (int i = 0; i < 100; i++) {   // until all pages are there
        flying.view->MoveRelative({0, LINE});
        flying.view->RestrictWithinBounds(true);
        visitor.game.world.Frames(10, 1 / 60.0f);
    }
    flying.travelled = END;
    double all = 0, longest = 0;
    for (auto _ : state) {
        double time = CpuTime([&] {
            flying.GoOn();
            visitor.game.world.Frames(1, 1 / 60.0f);
        });
        all += time;
        longest = std::max(longest, time);
    }
    state.counters["frame_ms"] = all / double(state.iterations());
    state.counters["longest_ms"] = longest;
    state.counters["ranks"] = UserData::Instance()->ArenaParameters->RankingList.Count();
    state.counters["rows"] = list->CurUIScrollContent()->CacheContentNum();
    state.counters["draw_calls"] = Renderer::DrawCallCount();
}
BENCHMARK(ArenaRankingScrolled)->Unit(benchmark::kMillisecond)->Iterations(300);

static void ArenaReplaysWatched(benchmark::State& state)
{
    constexpr int REPLAYS = 10;
    ArenaVisitor visitor;
    visitor.game.world.onDraw = nullptr;
    visitor.WinOnce();
    int logId = TempData::Instance()->VersusResultList[0]->LogId;
    for (int i = 0; i < 5; i++)   // until all is there that stays
        visitor.Watch(logId);
    for (auto _ : state) {
        auto before = static_cast<double>(HeldMemory());
        for (int i = 0; i < REPLAYS; i++)
            visitor.Watch(logId);
        state.counters["bytes_left_per_replay"] = (static_cast<double>(HeldMemory()) - before) / REPLAYS;
    }
}
BENCHMARK(ArenaReplaysWatched)->Unit(benchmark::kMillisecond)->Iterations(1);
