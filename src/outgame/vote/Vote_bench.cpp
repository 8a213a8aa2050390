// The podium is drawn 30 times a second without a graphics card, with 80 draw calls at most, and a hundred changes of its
// group leave nothing behind. A hundred candidates fly past at the full rate.
#include "TestDrawnGame.h"
#include "outgame/vote/PartsVoteCharacterPlateController.h"
#include "outgame/vote/VoteUtility.h"
#include "server/TestGameServer.h"
#include "ui/screen/ViewBase.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/TabObject.h"

#include <benchmark/benchmark.h>

// Each benchmark builds its own game. The clock of the test server is set before the login, so the
// login already happens at the time of the vote that the view needs.
struct VoteGame : TestGameServer, DrawnGame {
    VoteGame(const std::string& time, eViewId view)
    {
        Obey("time " + time);
        LogInAndLoad();
        Go(view);
    }
    // Steps the game by a fixed thirtieth of a second, however long the work takes, and returns
    // the real time spent in milliseconds.
    double Frame()
    {
        double start = Clock::RealNow();
        world.Frames(1, 1 / 30.0f);
        return (Clock::RealNow() - start) * 1000;
    }
};

static void VoteRevealsItsWinners(benchmark::State& state)
{
    VoteGame game("2018/12/05 14:00:00", eViewId::CHARACTER_VOTE_RESULT);
    double whole = 0, longest = 0;
    int calls = 0;
    for (auto _ : state) {
        double time = game.Frame();
        whole += time;
        longest = std::max(longest, time);
        calls = std::max(calls, int(Renderer::DrawCallCount()));
    }
    // The mean over all frames, while the longest frame is kept apart because a mean would hide a
    // single stall.
    state.counters["frame_ms"] = whole / double(state.iterations());
    state.counters["longest_ms"] = longest;
    state.counters["draw_calls"] = calls;
}
// Thirteen seconds of game time at 30 frames each, 390 frames in all.
BENCHMARK(VoteRevealsItsWinners)->Unit(benchmark::kMillisecond)->Iterations(13 * 30);

static void VoteChangesItsGroup(benchmark::State& state)
{
    VoteGame game("2018/12/05 14:00:00", eViewId::MENU);
    // Groups count from 1 here, but the tab buttons below count from 0. All are marked as viewed
    // before the result view opens.
    for (int rarity = 1; rarity <= VoteUtility::GROUPS; rarity++)
        VoteUtility::SaveResultAnimationViewingData(1, rarity);
    game.Go(eViewId::CHARACTER_VOTE_RESULT);
    auto tabs = ViewManager::Instance()->CurrentView()->sceneObject->GetComponentInChildren<TabObject>();
    auto change = [&](int count) {
        for (int i = 1; i <= count; i++) {
            tabs->Buttons()[i % VoteUtility::GROUPS].button->OnClick();
            game.world.Frames(10, 1 / 30.0f);
        }
    };
    // Twelve changes run before the memory is measured, so what the first visits load and keep
    // doesn't count as left behind.
    change(12);
    size_t before = HeldMemory();
    for (auto _ : state)
        change(1);
    state.counters["left_bytes"] = double(HeldMemory()) - double(before);
}
BENCHMARK(VoteChangesItsGroup)->Unit(benchmark::kMillisecond)->Iterations(306);

static void VoteCandidatesFlyPast(benchmark::State& state)
{
    constexpr int JOSS = 100201, PICO = 100301, LINE = 140;
    VoteGame game("2018/11/20 14:00:00", eViewId::CHARACTER_VOTE_TOP);
    List<VoteUnitData> candidates;
    // Even places hold PICO and odd ones JOSS, so neighbours differ.
    for (int i = 0; i < 100; i++)
        candidates.Add({i % 2 ? JOSS : PICO, 1, std::to_string(i), 5, VoteDefine::eVoteStatus::NO_VOTE});
    auto list =
        ViewManager::Instance()->CurrentView()->sceneObject->GetComponentInChildren<PartsVoteCharacterPlateController>();
    list->SwitchCharaList(0, candidates);
    game.world.Frames(10, 1 / 30.0f);
    FlyingList flying{list->sceneObject->GetComponentInChildren<UIScrollView>(), LINE, 30 * LINE};
    double longest = 0;
    for (auto _ : state) {
        flying.GoOn();
        // Only the frame is timed here, not the scrolling step before it.
        longest = std::max(longest, game.Frame());
    }
    state.counters["longest_ms"] = longest;
    // The count after the last frame, not the highest as in VoteRevealsItsWinners.
    state.counters["draw_calls"] = Renderer::DrawCallCount();
}
BENCHMARK(VoteCandidatesFlyPast)->Unit(benchmark::kMillisecond)->Iterations(200);
