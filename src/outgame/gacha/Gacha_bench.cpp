// The pictures of a draw: ten rainbow posters on the wall, and every kind of entrance. A frame has 33 ms and 60 draw calls.
#include "TestDrawnGame.h"
#include "data/GachaResult.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "ui/dialog/DialogManager.h"

#include <benchmark/benchmark.h>

// Advances the game by a thirtieth of a second per iteration, so the time of an iteration is the
// time of a frame.
static void Draw(benchmark::State& state, DrawnGame& game)
{
    int calls = 0;
    for (auto _ : state) {
        game.world.Frames(1, 1 / 30.0f);
        // The worst frame counts, not the mean: frames of 40, 70 and 50 calls give 70, which shows
        // a limit that was broken just once.
        calls = std::max(calls, Renderer::DrawCallCount());
    }
    state.counters["draw_calls"] = calls;
}

static void GachaPoster(benchmark::State& state)
{
    // Built before the loop starts, so the set-up is no part of the measured time.
    DrawnGame game;
    game.Go(eViewId::HOME);
    GachaResult result;
    for (int i = 0; i < 10; i++)
        result.GachaResultList.Add(
            GachaRewardInfo({.ExchangeData = MakeShared<DuplicateUnitInfo>(DuplicateUnitInfo{100101, 3, 50})}));
    auto dialog = static_cast<DialogVexelPlayer*>(DialogManager::Instance()->Open(eDialogId::VEXEL_PLAYER).Get());
    dialog->PreSetGachaInfo(result, nullptr, nullptr, nullptr);
    dialog->Initialize(VexelType::GACHA_POSTER);
    Draw(state, game);
}

static void GachaEntrance(benchmark::State& state, int unitId)
{
    DrawnGame game;
    game.Go(eViewId::HOME);
    Dialogs::OpenAlbumGachaAnimation(unitId, nullptr);
    Draw(state, game);
}

// 300 frames of 1/30 s cover the first ten seconds of the picture, the same stretch however fast
// the machine is.
#define GACHA_FRAMES ->Unit(benchmark::kMillisecond)->Iterations(300)->MeasureProcessCPUTime()->UseRealTime()
BENCHMARK(GachaPoster) GACHA_FRAMES;
BENCHMARK_CAPTURE(GachaEntrance, OneStar, 100201) GACHA_FRAMES;
BENCHMARK_CAPTURE(GachaEntrance, TwoStars, 100401) GACHA_FRAMES;
BENCHMARK_CAPTURE(GachaEntrance, ThreeStars, 100101) GACHA_FRAMES;
BENCHMARK_CAPTURE(GachaEntrance, Movie, 101401) GACHA_FRAMES;
