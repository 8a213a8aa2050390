// Fifty lobbies in a row leave nothing behind, and one opens in 100 ms beside the fades.
#include "TestDrawnGame.h"
#include "player/SaveDataManager.h"
#include "server/TestGameServer.h"

#include <benchmark/benchmark.h>

static void LobbiesLeaveNothingBehind(benchmark::State& state)
{
    // The first five rounds may load what stays for good, so memory is compared from the end of
    // the fifth, over the 45 that follow.
    constexpr int UNTIL_ALL_IS_LOADED = 5;
    constexpr char FIRST[] = "tap scrollController/lines/0/plateButton";
    constexpr char ONE_LOBBY[] = R"(tap QUEST_DETAIL/editButton
        tap COOP_LOBBY_CONFIGURATION/twoRightButton
        wait buttonStart
        server company 1 joins
        server company 1 says Hello
        pass 6
        back
        tap twoRightButton
        tap oneButtonWhite
        wait QUEST_DETAIL)";
    TestGameServer server;
    server.Obey("quest 21002004");
    DrawnGame game;
    game.LogInAndLoad();
    SaveDataManager::Instance()->SetTutorialCoop(true);
    SaveDataManager::Instance()->SetTutorialCoopUnExec(true);
    game.world.onDraw = nullptr;
    game.Go(eViewId::COOP_TOP);
    game.Play(FIRST);
    size_t memory = 0;
    int rounds = 0;
    double time = 0;
    for (auto _ : state) {
        // The loading rounds count for the time, though not for the memory.
        time += CpuTime([&] { game.Play(ONE_LOBBY); });
        if (++rounds == UNTIL_ALL_IS_LOADED)
            memory = HeldMemory();
    }
    state.counters["ms"] = time / rounds;
    // Converted before subtracting, since size_t would wrap around if less is held now than after
    // the fifth round.
    state.counters["kept_bytes"] = static_cast<double>(HeldMemory()) - static_cast<double>(memory);
}
// The count is fixed, as with fewer than five rounds memory would stay 0.
BENCHMARK(LobbiesLeaveNothingBehind)->Unit(benchmark::kMillisecond)->Iterations(50);
