// 10,000 pushes are read and applied in 0.3 s of CPU time. Most tell who is ready, every tenth brings the parties.
#include "TestDrawnGame.h"
#include "modes/coop/session/CoopJoinSequence.h"
#include "modes/coop/session/CoopRequests.h"
#include "modes/coop/session/SocketIOManager.h"
#include "server/TestGameServer.h"

#include <benchmark/benchmark.h>

static constexpr int PUSHES = 10'000;

static void Join(DrawnGame& game)
{
    // Static, so that the lambdas reach it without a capture. A static is initialised only once,
    // hence the reset for each join.
    static bool isIn;
    isIn = false;
    // The lobby has to be created first: the answer carries the node server's address, which the
    // join then connects to.
    ApiManager::Instance()->AddCreateLobbyPostParam(
        {.questId = 41001001, .levelLimit = 0, .searchScope = 1, .comment = "", .lobbySearchCode = ""},
        [](const CreateLobbyReceiveParam& lobby) { SocketIOManager::UpdateNodeSetInfo(*lobby.NodeServer); });
    CoopTempData::CreateInstance()->LobbyScope = eCoopLobbyScope::ALL;
    game.Exec();
    CoopJoinSequence(true, false, ViewManager::Instance(), [] { isIn = true; }).StartSequence();
    game.FramesUntil([] { return isIn; });
}

// Of 10,000 messages, 1,000 edit the party (0, 10, 20 and so on), 5,000 odd ones report ready and
// 4,000 take it back.
static void SayMuch()
{
    auto session = SocketIOManager::Instance();
    auto lobby = session->CreateTask<CoopLobbyTask>();
    auto quest = session->CreateTask<CoopQuestTask>();
    for (int i = 0; i < PUSHES; i++)
        if (i % 10 == 0)
            lobby->EmitQuestEditParty(false);
        else if (i % 2)
            quest->EmitWaveReady(eCoopWaveReadyState::QUEST_START_READY);
        else
            quest->EmitWaveCancelReady();
}

static void PushesAreHeard(benchmark::State& state)
{
    TestGameServer server;
    DrawnGame game;
    game.LogInAndLoad();
    Join(game);
    // Without drawing, the measured frames consist mainly of work on the pushes.
    game.world.onDraw = nullptr;
    static int heard;
    // Each message sent is expected to come back as one of these three, so the count ends at
    // PUSHES.
    for (auto uri : {eSocketResponseUri::COOP_QUEST_MULTICAST_PARTY, eSocketResponseUri::COOP_WAVE_READY,
                     eSocketResponseUri::COOP_WAVE_CANCEL_READY})
        SocketIOManager::Instance()->SetUriResponseCallback(uri, [](int, const SocketMessage&) { heard++; });
    double time = 0;
    for (auto _ : state) {
        heard = 0;
        SayMuch();
        Clock::WaitForWork();   // all have come, and nobody has looked at them
        // Sending lies outside the measured stretch.
        time += CpuTime([&] { game.FramesUntil([] { return heard == PUSHES; }, 60); });
    }
    // The mean of the iterations; the benchmark's own time includes the sending too.
    state.counters["ms"] = time / static_cast<double>(state.iterations());
}
BENCHMARK(PushesAreHeard)->Unit(benchmark::kMillisecond)->Iterations(3);
