// The map of a story event with 15 quests and three bosses who burn: a frame, drawn while a finger drags it, has 33 ms
// and 100 draw calls. To build an area takes 50 ms of the processor at most, and fifty changes leave nothing behind.
#include "TestDrawnGame.h"
#include "modes/rizuzuz/RizuzuzRequests.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/map/PartsRizuzuzMap.h"
#include "modes/rizuzuz/map/ViewRizuzuzMap.h"
#include "network/ApiManager.h"
#include "player/SaveDataManager.h"
#include "rules/RizuzuzReserves.h"
#include "server/TestGameServer.h"

#include <benchmark/benchmark.h>

using namespace RizuzuzUtility;

static constexpr int SQUARE = 10023101, ROOFS = 10023107, BY_NIGHT = 10023201;   // the first quests there

// Somebody who has been everywhere, and to whom nothing is new
struct FairGame : TestGameServer, DrawnGame {
    explicit FairGame(const std::string& changes = "") : DrawnGame(changes)
    {
        constexpr int FAIR = 10023;
        Obey("time 2019/04/06 12:00:00");
        LogInAndLoad();
        SelectedEvent().InitializeRizuzuzData(FAIR);
        ApiManager::Instance()->AddRizuzuzTopPostParam({FAIR});
        Exec();
        SelectedEvent().TopReceiveParam->LoginBonus->Rewards.Clear();
        Go(eViewId::RIZUZUZ_MAP);
        view = world.Find("ViewRizuzuzMap(Clone)")->GetComponent<ViewRizuzuzMap>();
        List<RizuzuzUserEventQuest> quests;
        for (const auto& [questId, quest] : SelectedEvent().MasterRizuzuzQuestDic)
            quests.Add({.QuestId = questId, .ClearFlag = 3, .IsUnlocked = 1});
        SelectedEvent().SetQuests(quests);
        SelectedEvent().SetBosses({{.BossId = 1002301, .IsUnlocked = 1, .AppearNum = 2},
                                   {.BossId = 1002302, .IsUnlocked = 1, .AppearNum = 2},
                                   {.BossId = 1002303, .IsUnlocked = 1, .AppearNum = 2}});
        for (int mark = 0; mark <= static_cast<int>(eSaveType::MAP_QUEST_START_TUTORIAL_RESERVE); mark++)
            ResetRizuzuzSave(eSaveType(mark));
        DeleteAllEventTopAdvReserves();
        world.Frames(300);
    }

    Ref<ViewRizuzuzMap> view;
};

static void EventMapFrame(benchmark::State& state)
{
    FairGame game(
        "UPDATE rizuzuz_quest SET area_id = 10023101; UPDATE rizuzuz_boss SET area_id = 10023101 WHERE difficulty < 4");
    game.view->GoTo(SQUARE);
    game.world.Frames(300);
    DraggingFinger finger(game.world);
    for (auto _ : state)
        finger.GoOn();
    state.counters["quests"] = game.view->QuestMap()->CurQuestIndexList().Count();
    state.counters["bosses"] = game.view->QuestMap()->BossDataList().Count();
    state.counters["draw_calls"] = finger.mostDrawCalls;
}
// What a graphics card would do is done by all processors, so their time counts, too.
BENCHMARK(EventMapFrame)->Unit(benchmark::kMillisecond)->Iterations(240)->MeasureProcessCPUTime()->UseRealTime();

static void EventMapChanges(benchmark::State& state)
{
    constexpr int UNTIL_ALL_IS_LOADED = 9;
    FairGame game;
    game.world.onDraw = nullptr;
    size_t memory = 0;
    double longest = 0, longestFirst = 0;   // when its pictures have to be read, too
    int changes = 0;
    for (auto _ : state) {
        int questId = std::array{SQUARE, ROOFS, BY_NIGHT}[changes % 3];
        double time = CpuTime([&] { game.view->GoTo(questId); });
        double& most = ++changes > UNTIL_ALL_IS_LOADED ? longest : longestFirst;
        most = std::max(most, time);
        game.world.Frames(150, 1 / 30.0f);
        if (game.view->MapResourceIndex() % 100 != 1 + (changes - 1) % 3)
            state.SkipWithError("the map didn't change");
        if (changes == UNTIL_ALL_IS_LOADED)
            memory = HeldMemory();
    }
    state.counters["longest_ms"] = longest;
    state.counters["longest_first_ms"] = longestFirst;
    state.counters["left_bytes"] = static_cast<double>(HeldMemory()) - static_cast<double>(memory);
}
BENCHMARK(EventMapChanges)->Unit(benchmark::kMillisecond)->Iterations(60);
