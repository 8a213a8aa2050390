#include "TestDrawnGame.h"

#include <benchmark/benchmark.h>

// A change of screens, drawn: its longest frame may take 33 ms. What else runs on the machine can only lengthen it, so
// the smoothest change to each of the two counts.
static void ChangeOfScreens(benchmark::State& state, eViewId one, eViewId other)
{
    DrawnGame game;
    auto views = ViewManager::Instance();
    double smoothest[] = {1, 1};
    int frames = 0, changes = 0;
    auto change = [&](eViewId to) {
        double longest = 0;
        views->ChangeView(to);
        while (views->IsChanging()) {
            double start = Clock::RealNow();
            game.world.Frames(1);
            longest = std::max(longest, Clock::RealNow() - start);
            frames++;
        }
        if (changes > 1)   // both were drawn once: their pictures are on the graphics card
            smoothest[changes % 2] = std::min(smoothest[changes % 2], longest);
        changes++;
    };
    change(one);
    change(other);
    for (auto _ : state)
        change(changes % 2 ? other : one);
    state.counters["longest_ms"] = std::max(smoothest[0], smoothest[1]) * 1000;
    state.counters["frames"] = frames / changes;
}
BENCHMARK_CAPTURE(ChangeOfScreens, covered, eViewId::MY_PROFILE_CARD, eViewId::HOME)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(ChangeOfScreens, sliding, eViewId::MENU, eViewId::HOME)
    ->Unit(benchmark::kMillisecond);
