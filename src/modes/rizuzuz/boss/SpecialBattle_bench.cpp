// The special boss of a story event, fought through all his rounds ten times in a row: nothing stays behind.
#include "TestDrawnGame.h"
#include "data/ePartyType.h"
#include "modes/rizuzuz/RizuzuzRequests.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/boss/BossFight.h"
#include "outgame/party/DeckRequests.h"
#include "server/TestGameServer.h"
#include "ui/dialog/DialogManager.h"

#include <benchmark/benchmark.h>

// The server's page of the fights, emptied
struct NoFights {
    void Fields(FieldList& list);
    List<int> eventBosses;
};
FIELDS(NoFights, eventBosses)

struct Court {
    // The orders in the constructor repeat both numbers as text, so they have to change together.
    static constexpr int FAIR = 10023, KING = 1002304;
    static constexpr const char* DAY = "time 2019/04/09 12:00:00";

    Court()
    {
        // The server is prepared before the login, so that what is loaded there already has the
        // quest and the visit to the event.
        for (const char* order :
             {DAY, "quest 11019005",
              R"(piece event_visits [{"event_id": 10023, "days": 0, "last": 0, "received": [], "told": [],
                                                          "received_today": [], "bosses_out": [1002304]}])"})
            server.Obey(order);
        game.LogInAndLoad();
        const List<int> PARTY{100701, 100101, 101001, 100501, 100201};
        UserData::Instance()->SetPartyUnitIdArray(ePartyType::RIZUZUZ, PARTY);
        // The party set above is the game's own copy; this sends the server the same one with the
        // next Exec.
        ApiManager::Instance()->AddDeckUpdatePostParam(
            {static_cast<int>(ePartyType::RIZUZUZ), PARTY[0], PARTY[1], PARTY[2], PARTY[3], PARTY[4]});
        game.Exec();
        game.world.onDraw = nullptr;
    }
    // Each fight starts from the same point: the server's page of fights is emptied, its clock is
    // set to the same hour, and the event data is set up anew before round 1.
    void Fight()
    {
        server.Write(UserData::Instance()->UserInfo->ViewerId, NoFights());
        server.Obey(DAY);
        RizuzuzTempData& event = TempData::Instance()->RizuzuzTemp;
        event.InitializeRizuzuzData(FAIR);
        ApiManager::Instance()->AddRizuzuzTopPostParam({FAIR});
        game.Exec();
        event.SetSelectedBoss(KING);
        event.CurrentSpecialBattleMode = 1;
        RizuzuzUtility::StartBossBattle();
        game.FramesUntil([] { return DialogManager::Instance()->IsUse(eDialogId::RIZUZUZ_BOSS_RESULT); }, 60000);
        // Each round that starts writes its number into the event data, so this is the last one
        // fought.
        lastRound = event.CurrentSpecialBattleMode;
        game.Go(eViewId::MENU);
    }

    // Declared before the game, so it is built first and destroyed last.
    TestGameServer server;
    DrawnGame game;
    int lastRound = 0;
};

static void SpecialBattles(benchmark::State& state)
{
    constexpr int UNTIL_ALL_IS_LOADED = 2;
    Court court;
    size_t before = 0;
    int fights = 0;
    for (auto _ : state) {
        court.Fight();
        if (court.lastRound != 3)
            state.SkipWithError("the party has lost too soon");
        // The first two fights may still load things that stay. The ten after them, out of 12
        // iterations, are what grown_kb measures.
        if (++fights == UNTIL_ALL_IS_LOADED)
            before = HeldMemory();
    }
    state.counters["grown_kb"] = (double(HeldMemory()) - double(before)) / 1024;
}
BENCHMARK(SpecialBattles)->Unit(benchmark::kMillisecond)->Iterations(12);
