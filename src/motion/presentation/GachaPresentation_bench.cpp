// Draws of ten, from the wall to the last one who comes. A frame has 33 ms and 60 draw calls, the creation of the next
// entrance 30 ms, and ten draws leave nothing behind.
#include "TestDrawnGame.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "motion/presentation/TestDraws.h"
#include "motion/presentation/VexelPlayer.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUIButton.h"

#include <benchmark/benchmark.h>
#include <ctime>

static double MillisecondsOf(clockid_t clock)
{
    timespec time;
    clock_gettime(clock, &time);
    // Seconds and nanoseconds become one number: 2 s and 5,000,000 ns give 2005.
    return static_cast<double>(time.tv_sec) * 1000 + static_cast<double>(time.tv_nsec) / 1e6;
}

namespace {

// What frames of one kind take.
struct FrameCost {
    void Add(double time)
    {
        all += time;
        // The draw calls are kept as a maximum and the time as a sum, since the limit of calls
        // holds for each frame and the time is averaged later.
        calls = std::max(calls, Renderer::DrawCallCount());
        frames++;
    }
    double all = 0;
    int calls = 0, frames = 0;
};

struct DrawRun : DrawnGame {
    static const DialogVexelPlayer::PlayData* Shown()
    {
        auto object = DialogManager::Instance()->ObjectOf(eDialogId::VEXEL_PLAYER);
        return object ? &object->GetComponent<DialogVexelPlayer>()->CurrentPlayData() : nullptr;
    }

    // Somebody who looks at it waits for the end of everything, and one frame in ten is drawn.
    void Play(bool looksAtIt)
    {
        BringDraw({{100201, 1}, {100401, 2}, {100501, 3}, {100301, 1, false}, {101401, 3}, {100601, 2, false},
                   {101101, 1}, {100701, 3, false}, {101501, 1}, {102401, 3}});
        auto views = ViewManager::Instance();
        views->ChangeView(eViewId::GACHA_ANIMATION);
        // The result has to be the current view and its change has to be over, so the frames of
        // the transition belong to the run.
        for (int i = 0; views->CurrentViewId() != eViewId::GACHA_RESULT_PREMIUM || views->IsChanging(); i++) {
            Frame(looksAtIt && i % 10 == 0);
            const auto* shown = Shown();
            // Who looks taps only at a label that begins with "wait"; who doesn't taps in each
            // frame in which a player exists.
            if (shown && shown->player && (!looksAtIt || shown->player->GetCurrentLabel().starts_with("wait")))
                RunHandlers(DialogManager::Instance()
                                ->ObjectOf(eDialogId::VEXEL_PLAYER)
                                ->GetComponent<DialogVexelPlayer>()
                                ->CurUiButton()
                                ->onClick);
        }
        Go(eViewId::HOME);
    }

    void Frame(bool isDrawn)
    {
        const auto* before = Shown();
        // Held before the frame, as the frame may replace the dialog's playInfo. Comparing the two
        // afterwards tells whether the next presentation has come.
        auto playing = before ? before->playInfo : nullptr;
        world.onDraw = isDrawn && before ? drawing : nullptr;
        // Two clocks: the time that passes counts for a drawn frame, the thread's own time for a
        // creation, so waiting for others isn't charged to it.
        double passed = MillisecondsOf(CLOCK_MONOTONIC), own = MillisecondsOf(CLOCK_THREAD_CPUTIME_ID);
        world.Frames(1, 1 / 30.0f);
        passed = MillisecondsOf(CLOCK_MONOTONIC) - passed;
        own = MillisecondsOf(CLOCK_THREAD_CPUTIME_ID) - own;
        const auto* now = Shown();
        // A frame that changes playInfo counts as a creation and not as a drawn frame, which keeps
        // its cost out of the averages.
        if (playing && now && now->playInfo != playing)
            longestCreation = std::max(longestCreation, own);
        else if (world.onDraw && now && now->info)
            (now->info->type == VexelType::GACHA_POSTER ? wall : entrances).Add(passed);
        world.onDraw = nullptr;
    }

    // Takes the drawing away from the world, so that a frame draws only when Frame() lends it
    // back.
    Action<> drawing = std::exchange(world.onDraw, nullptr);
    FrameCost wall, entrances;
    double longestCreation = 0;
};

}

static void Draws(benchmark::State& state)
{
    DrawRun run;
    run.Play(true);   // which loads everything, the card's part as well
    run.Play(false);
    // Measured after both kinds of run, so what they load once isn't counted as left behind.
    size_t memory = HeldMemory();
    for (auto _ : state)
        run.Play(false);
    // These figures come from the first run alone, as the others draw nothing and add no frames.
    state.counters["wall_calls"] = run.wall.calls;
    state.counters["wall_ms"] = run.wall.all / run.wall.frames;
    state.counters["entrance_calls"] = run.entrances.calls;
    state.counters["entrance_ms"] = run.entrances.all / run.entrances.frames;
    state.counters["creation_ms"] = run.longestCreation;
    // Both are converted before the subtraction: the unsigned difference would wrap if less memory
    // is held than before.
    state.counters["kept_bytes"] = static_cast<double>(HeldMemory()) - static_cast<double>(memory);
}
// The number is fixed, so kept_bytes is the sum of exactly ten draws.
BENCHMARK(Draws)->Unit(benchmark::kMillisecond)->Iterations(10);
