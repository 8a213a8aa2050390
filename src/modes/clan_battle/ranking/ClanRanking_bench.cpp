// A thousand clans fly past at the full frame rate, with no more rows than fit. Another list that has come before is there
// in 10 ms, and fifty visits leave nothing behind.
#include "TestDrawnGame.h"
#include "data/UnitDataForView.h"
#include "modes/clan_battle/ranking/PartsClanBattleRankingHub.h"
#include "modes/clan_battle/ranking/PartsClanBattleRankingScrollController.h"
#include "network/ApiManager.h"
#include "server/TestGameServer.h"
#include "ui/screen/ViewBase.h"
#include "ui/widget/CustomUIButton.h"

#include <benchmark/benchmark.h>

namespace {

// A player with a clan, logged in and standing on the ranking screen, ready for a benchmark to act
// on.
struct Member {
    Member()
    {
        server.Obey("clan 1");
        game.LogInAndLoad();
        game.Go(eViewId::CLAN_BATTLE_RANKING);
    }
    static Ref<SceneObject> Find(const char* name)
    {
        return ViewManager::Instance()->CurrentView()->sceneObject->FindDescendant(name);
    }

    // Declared before the game, so the server is built first and destroyed last; the game has it
    // for its whole life.
    TestGameServer server;
    DrawnGame game;
};

}

static void AThousandClansFlyPast(benchmark::State& state)
{
    Member member;
    auto list = Member::Find("normalScrollController")->GetComponent<PartsClanBattleRankingScrollController>();
    // No callback for further pages: the hundred pages are put in by hand below.
    list->Initialize(nullptr);
    list->BeginClans(500, 1004, 1);
    for (int page = 0; page < 100; page++) {
        List<ClanRankingRow> clans;
        for (int i = 1; i <= 10; i++) {
            PeriodRanking clan;
            clan.ClanName = "Clan " + std::to_string(page * 10 + i);
            clan.Rank = page * 10 + i;
            // Falls with the rank, from 3,000,000,000 for the first clan to 3,000,000 for the
            // thousandth.
            clan.Damage = 3'000'000'000 / clan.Rank;
            clan.LeaderFavoriteUnit = MakeShared<UnitDataForView>();
            clan.LeaderFavoriteUnit->Id = 100101 + i * 100;
            clan.LeaderFavoriteUnit->UnitRarity = clan.LeaderFavoriteUnit->PromotionLevel = 1;
            clans.Add(clan);
        }
        // Pages go in by ascending number and with ten clans each, as ClanRankingPages expects
        // neighbours and takes a shorter page for the end.
        list->AddPage(page, clans);
    }
    list->ShowClans(false);
    float place = list->GetScrollPosition().y;
    double longest = 0;
    for (auto _ : state) {
        // 60 units a frame, so the 1000 iterations cover 60,000. The place is counted here and not
        // read back from the list.
        list->SetScrollPosition({0, place += 60});
        // The slowest frame is kept, since an average would hide a single stutter.
        longest = std::max(longest, CpuTime([&] { member.game.world.Frames(1, 1 / 30.0f); }));
    }
    state.counters["longest_ms"] = longest;
    state.counters["rows"] = list->CurUIScrollContent()->CacheContentNum();
}
BENCHMARK(AThousandClansFlyPast)->Unit(benchmark::kMillisecond)->Iterations(1000);

static void AnotherBossIsShown(benchmark::State& state)
{
    Member member;
    Member::Find("rankingKindTab")->Find("buttons1/button")->GetComponent<CustomUIButton>()->onClick[0]();
    // Four seconds at 30 frames a second for the tab's first ranking to come, before any time is
    // taken.
    member.game.world.Frames(120, 1 / 30.0f);
    member.game.world.onDraw = nullptr;
    int boss = 0;
    double longest = 0;
    for (auto _ : state)
        longest = std::max(longest, CpuTime([&] {
                               // Goes round the six tabs, so 60 iterations show each of them ten
                               // times.
                               auto tab = Member::Find("inClanMonsterTab")->Find("buttons" + std::to_string(boss++ % 6));
                               tab->Find("button")->GetComponent<CustomUIButton>()->onClick[0]();
                               // The frame after the click is part of the time, so work put off
                               // until then counts too.
                               member.game.world.Frames(1, 1 / 30.0f);
                           }));
    state.counters["longest_ms"] = longest;
}
BENCHMARK(AnotherBossIsShown)->Unit(benchmark::kMillisecond)->Iterations(60);

static void FiftyVisitsLeaveNothing(benchmark::State& state)
{
    Member member;
    member.game.world.onDraw = nullptr;
    auto visit = [&] {
        member.game.Go(eViewId::MENU);
        member.game.Go(eViewId::CLAN_BATTLE_RANKING);
    };
    // What the first visits load and keep is held before the measurement starts, and so isn't
    // counted as left behind.
    for (int i = 0; i < 5; i++)
        visit();
    auto before = static_cast<double>(HeldMemory());
    for (auto _ : state)
        visit();
    // The growth over all 50 visits together, not per visit.
    state.counters["kept_bytes"] = static_cast<double>(HeldMemory()) - before;
}
BENCHMARK(FiftyVisitsLeaveNothing)->Unit(benchmark::kMillisecond)->Iterations(50);
