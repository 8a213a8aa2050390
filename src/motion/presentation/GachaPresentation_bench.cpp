// Ten draws of ten, looked at from the wall to the last one who comes, with 30 frames a second.
#include "TestDrawnGame.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "motion/presentation/TestDraws.h"
#include "motion/presentation/VexelPlayer.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUIButton.h"

#include <benchmark/benchmark.h>
#include <ctime>

static double SpentOn(clockid_t clock)
{
    timespec time;
    clock_gettime(clock, &time);
    return static_cast<double>(time.tv_sec) * 1000 + static_cast<double>(time.tv_nsec) / 1e6;
}

// What frames of one kind take: of the processors' time, and of that the part that doesn't draw.
struct FrameCost {
    void Add(double time, double own)
    {
        all += time;
        longestOwn = std::max(longestOwn, own);
        calls = std::max(calls, Renderer::DrawCallCount());
        frames++;
    }
    double all = 0, longestOwn = 0;
    int calls = 0, frames = 0;
};

static void Draws(benchmark::State& state)
{
    constexpr int ROUNDS_UNTIL_ALL_IS_LOADED = 3;
    DrawnGame game;
    auto drawing = std::exchange(game.world.onDraw, nullptr);
    auto shown = [] {
        auto dialog = DialogManager::Instance()->ObjectOf(eDialogId::VEXEL_PLAYER);
        return dialog ? dialog->GetComponent<DialogVexelPlayer>() : nullptr;
    };
    FrameCost wall, entrances;
    int rounds = 0;
    size_t memory = 0;
    for (auto _ : state) {
        BringDraw({{100201, 1}, {100401, 2}, {100501, 3}, {100301, 1, false}, {101401, 3}, {100601, 2, false},
                   {101101, 1}, {100701, 3, false}, {101501, 1}, {102401, 3}});
        auto views = ViewManager::Instance();
        views->ChangeView(eViewId::GACHA_ANIMATION);
        while (views->CurrentViewId() != eViewId::GACHA_RESULT_PREMIUM || views->IsChanging()) {
            auto dialog = shown();
            bool isShown = dialog && dialog->CurrentPlayData().player;
            game.world.onDraw = isShown ? drawing : nullptr;
            double before = SpentOn(CLOCK_PROCESS_CPUTIME_ID), ownBefore = SpentOn(CLOCK_THREAD_CPUTIME_ID);
            game.world.Frames(1, 1 / 30.0f);
            double time = SpentOn(CLOCK_PROCESS_CPUTIME_ID) - before, own = SpentOn(CLOCK_THREAD_CPUTIME_ID) - ownBefore;
            if (!isShown || !shown() || !dialog->CurrentPlayData().player)
                continue;
            bool isWall = dialog->CurrentPlayData().info->type == VexelType::GACHA_POSTER;
            if (rounds >= ROUNDS_UNTIL_ALL_IS_LOADED)
                (isWall ? wall : entrances).Add(time, own);
            if (dialog->CurrentPlayData().player->GetCurrentLabel().starts_with("wait"))
                RunHandlers(dialog->CurUiButton()->onClick);
        }
        game.world.onDraw = nullptr;
        game.Go(eViewId::HOME);
        if (++rounds == ROUNDS_UNTIL_ALL_IS_LOADED)
            memory = HeldMemory();
    }
    state.counters["wall_calls"] = wall.calls;
    state.counters["wall_ms"] = wall.all / wall.frames;
    state.counters["entrance_calls"] = entrances.calls;
    state.counters["entrance_ms"] = entrances.all / entrances.frames;
    state.counters["longest_own_ms"] = entrances.longestOwn;   // the next one is created in it
    state.counters["kept_bytes"] = static_cast<double>(HeldMemory()) - static_cast<double>(memory);
}
BENCHMARK(Draws)->Unit(benchmark::kMillisecond)->Iterations(13);
