// A whole round of the game of timing, drawn without a graphics card: 30 frames a second, at most 70 draw calls.
#include "TestDrawnGame.h"
#include "modes/pct/PartsMinigamePct.h"
#include "player/TempData.h"
#include "ui/screen/ViewBase.h"
#include "ui/widget/CustomUIButton.h"

#include <benchmark/benchmark.h>

#include <cmath>

// The unit goes in through TempData, where a story's choice leaves it, so the view creates its
// field without asking for a start.
static void BakingACake(benchmark::State& state, int unitId)
{
    DrawnGame game;
    TempData::Instance()->AdvChoiceButtonAffectParam = unitId;
    game.Go(eViewId::MINIGAME_PCT);
    Ref<SceneObject> view = ViewManager::Instance()->CurrentView()->sceneObject;
    auto field = view->GetComponentInChildren<PartsMinigamePct>();
    Ref<CustomUIButton> button = view->FindDescendant("tapButton")->GetComponent<CustomUIButton>();
    // Loading and everything before the phase GAME stay out of the measured loop.
    game.FramesUntil([field] { return field->GamePhase() == eGamePhase::GAME; }, 600);

    double longest = 0, longestOfTap = 0;
    int calls = 0;
    // One pass is a whole round. A second pass would find the phase GAME over and measure nothing,
    // hence the single iteration below.
    for (auto _ : state)
        while (field && field->GamePhase() == eGamePhase::GAME) {
            const PctPlay& play = field->Play();
            // Chosen before the clock starts. A fever is tapped in every frame; otherwise the
            // heart must be within half the range, so nearer than 30 for a range of 60.
            bool isTapped = play.inFever || (play.canTap && 2 * std::abs(play.iconPos) < play.Rules().judgmentRange[1]);
            double time = CpuTime([&] {
                if (isTapped)
                    button->OnPressDown();
                game.world.Frames(1, 1 / 30.0f);
            });
            longest = std::max(longest, time);
            // Frames with a tap are also kept apart, so that their cost shows beside the longest
            // frame of all.
            longestOfTap = isTapped ? std::max(longestOfTap, time) : longestOfTap;
            calls = std::max(calls, Renderer::DrawCallCount());
        }
    state.counters["longest ms"] = longest;
    state.counters["longest ms of a tap"] = longestOfTap;
    state.counters["draw calls"] = calls;
}
BENCHMARK_CAPTURE(BakingACake, bar, 100401)->Unit(benchmark::kMillisecond)->Iterations(1);
BENCHMARK_CAPTURE(BakingACake, ring, 100901)->Unit(benchmark::kMillisecond)->Iterations(1);
