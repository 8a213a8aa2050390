// The dungeon: its map is there in 100 ms beside the fades, a frame has 33 ms and 60 draw calls wherever the player looks,
// and ten whole runs leave nothing behind.
#include "TestDrawnGame.h"
#include "data/DungeonTempData.h"
#include "engine/base/Format.h"
#include "modes/dungeon/DungeonRequests.h"
#include "modes/dungeon/battle/DungeonBattleRequests.h"
#include "modes/dungeon/course/DungeonCourse.h"
#include "network/ApiManager.h"
#include "server/TestGameServer.h"
#include "ui/screen/ViewBase.h"

#include <benchmark/benchmark.h>

// Puts a game and its server into one process. The server is declared first, so it is there before
// the game and outlives it.
struct WayDown {
    WayDown()
    {
        // Has to come before the login, so that the player's data is loaded with the dungeon open.
        server.Obey("quest 11001008");   // which opens it
        game.LogIn();
        Ask<LoadIndexPostParam>(&ApiManager::AddLoadIndexPostParam, {.carrier = "Debian"});
    }

    // Sends one request and lets frames pass until its answer has arrived, so callers can read the
    // shared data right after it.
    template <class Request>
    void Ask(void (ApiManager::*add)(const Request&), const Request& request)
    {
        // Static, so that both lambdas reach it without a capture. There is one for each type of
        // request, and it is cleared before each use.
        static bool isDone;
        isDone = false;
        auto api = ApiManager::Instance();
        (api.Get()->*add)(request);
        api->Exec([] { isDone = true; });
        game.FramesUntil([] { return isDone; }, 3600);
    }
    void Enter(int areaId)
    {
        Ask<DungeonEnterAreaPostParam>(&ApiManager::AddDungeonEnterAreaPostParam, {areaId});
        // The benchmarks go to the map without ChangeDungeonMapView, which would set this.
        DungeonTempData::CreateInstance()->EnterAreaId = areaId;
    }

    TestGameServer server;
    DrawnGame game;
};

static void DungeonMapOpens(benchmark::State& state)
{
    WayDown way;
    // What is drawn stays out of this measurement, and the handler is put back at the end.
    auto drawing = std::exchange(way.game.world.onDraw, nullptr);
    // Each visit starts from the menu, and the way there isn't timed. For the map the request to
    // enter the area counts too; NONE costs the change of view alone.
    auto timeFor = [&](eViewId view) {
        way.game.Go(eViewId::MENU);
        return CpuTime([&] {
            if (view == eViewId::DUNGEON_MAP)
                way.Enter(31001);
            way.game.Go(view);
        });
    };
    // The first visit is kept apart, so that what is loaded just once doesn't raise the mean.
    double first = timeFor(eViewId::DUNGEON_MAP), whole = 0, fades = 0;
    for (auto _ : state) {
        fades += timeFor(eViewId::NONE);
        whole += timeFor(eViewId::DUNGEON_MAP);
    }
    // If ten visits take 900 ms and ten empty changes 200 ms, open_ms is 70. The first visit has
    // the mean of the fades taken off.
    double visits = double(state.iterations());
    state.counters["first_ms"] = first - fades / visits;
    state.counters["open_ms"] = (whole - fades) / visits;
    way.game.world.onDraw = drawing;
}
BENCHMARK(DungeonMapOpens)->Unit(benchmark::kMillisecond)->Iterations(10);

// All the way down and up again
static void DungeonMapIsSeen(benchmark::State& state)
{
    constexpr float TOP = 790, BOTTOM = -880, STEP = 10;
    WayDown way;
    way.Enter(31001);
    way.game.Go(eViewId::DUNGEON_MAP);
    auto course = ViewManager::Instance()->CurrentView()->sceneObject->GetComponentInChildren<DungeonCourse>();
    float place = TOP, step = -STEP;
    double longest = 0, all = 0;
    int calls = 0;
    for (auto _ : state) {
        std::clock_t before = std::clock();   // also of those who draw
        // Turns round before a step would leave the range. From 790 down to -880 are 167 steps, so
        // 600 frames cover the whole way more than three times.
        if (place + step > TOP || place + step < BOTTOM)
            step = -step;
        course->CameraPosition = {0, place += step};
        course->isPositionSet = true;
        // The slowest frame counts, since a mean would hide a single one over the limit.
        longest = std::max(longest, CpuTime([&] { way.game.world.Frames(1, 1 / 30.0f); }));
        calls = std::max(calls, Renderer::DrawCallCount());
        all += 1000.0 * double(std::clock() - before) / CLOCKS_PER_SEC;
    }
    state.counters["all_ms"] = all / double(state.iterations());
    state.counters["longest_ms"] = longest;
    state.counters["draw_calls"] = calls;
}
BENCHMARK(DungeonMapIsSeen)->Unit(benchmark::kMillisecond)->Iterations(600);

// Each floor is seen, and its fight told of without a battle: what battles leave behind others measure.
struct Runs : WayDown {
    static Shared<DungeonTempData> Dungeon() { return DungeonTempData::CreateInstance(); }

    // Sets the server's clock first, then the game's next change of day, and loads the player's
    // data anew. The day is written into a date, so it has to be one that the month has.
    void BeginDay(int day)
    {
        server.Obey(Format("time 2018/05/{0:D2} 14:00:00", day));
        UserData::Instance()->TimeData.InitNextDayTime();   // or the new day would lead to the title
        Ask<LoadIndexPostParam>(&ApiManager::AddLoadIndexPostParam, {.carrier = "Debian"});
    }
    // Starts the current floor's battle with one unit and reports it won right away. The answer
    // moves the shared data on to the next floor or completes the area.
    void Win()
    {
        constexpr int LISSEL = 100101;
        int self = UserData::Instance()->UserInfo->ViewerId, questId = Dungeon()->CurrentQuestId;
        Ask<DungeonBattleStartPostParam>(&ApiManager::AddDungeonBattleStartPostParam, {questId, {{self, LISSEL}}});
        List<DungeonQueryUnit> beaten;
        // Every enemy of the floor is reported as retired and without life.
        for (const Shared<DungeonUnit>& unit : Dungeon()->QuestDic[questId]->VersusUnitList)
            beaten.Add({0, unit->UnitId, 1, 0, 0, {}});
        Dungeon()->DungeonEnemyUnitList = beaten;
        Ask<DungeonBattleFinishPostParam>(&ApiManager::AddDungeonBattleFinishPostParam, {questId, {{self, LISSEL, 0, 50, 500, {}}}, beaten, 1000});
        // So that no rewards of this floor wait for the next view.
        Dungeon()->RewardInfoList.Clear();
    }
    void GoDown()
    {
        Enter(31001);
        // The map is seen before each win, so the last floor is included. The reset afterwards
        // ends the run, and the next day can enter again.
        while (!Dungeon()->IsCompleted) {
            See(eViewId::DUNGEON_MAP);
            Win();
        }
        Ask<DungeonResetPostParam>(&ApiManager::AddDungeonResetPostParam, {31001});
        See(eViewId::DUNGEON_TOP);
    }
    void See(eViewId view)
    {
        size_t before = HeldMemory();
        game.Go(view);
        game.Go(eViewId::MENU);
        // Both are made double first: if less memory is held than before, the unsigned difference
        // would wrap round.
        left += double(HeldMemory()) - double(before);
    }

    double left = 0;   // without what the server keeps in this process. An empty screen leaves a kilobyte each time, too.
};

static void DungeonRuns(benchmark::State& state)
{
    constexpr int UNTIL_ALL_IS_LOADED = 2;
    Runs runs;
    runs.game.world.onDraw = nullptr;
    int day = 0;
    for (auto _ : state) {
        runs.BeginDay(++day);
        runs.GoDown();
        // The first two days also load what stays loaded. Of the 12 runs the last 10 count.
        if (day == UNTIL_ALL_IS_LOADED)
            runs.left = 0;
    }
    state.counters["left_bytes"] = runs.left;
}
BENCHMARK(DungeonRuns)->Unit(benchmark::kMillisecond)->Iterations(12);
