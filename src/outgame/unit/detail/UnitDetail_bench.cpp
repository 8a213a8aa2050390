// The screen of a unit, for somebody with 500 of them. It opens in 150 ms, a press on what raises a unit has 4 ms with
// all that it changes, and a frame 33 ms and 80 draw calls.
#include "TestDrawnGame.h"
#include "data/UnitParameter.h"
#include "engine/app/ScriptNames.h"
#include "player/SaveDataManager.h"
#include "ui/widget/CustomUIButton.h"

#include <benchmark/benchmark.h>
#include <ctime>

static double Milliseconds(clockid_t clock)
{
    timespec time;
    clock_gettime(clock, &time);
    return static_cast<double>(time.tv_sec) * 1000 + static_cast<double>(time.tv_nsec) / 1e6;
}

struct Trainer : DrawnGame {
    static constexpr int SOLENNE = 102301, UNITS = 500;

    Trainer()
    {
        auto user = UserData::Instance();
        user->TimeData.Set(TimeUtil::ToUnixTime("2018/04/02 13:00:00"));
        user->UserInfo->TeamLevel = 100;
        user->UpdateFreeGold(100'000'000);
        user->QuestMapParameterDictionary.Set(11001005, {11001005, 3});
        SaveDataManager::Instance()->SetTutorialUnitLevelLimit(true);
        SaveDataManager::Instance()->SetTutorialEvolution(true);
        // As many as there will be one day: their copies have ids of their own.
        List<Shared<UnitParameter>> known;
        for (const auto& [id, unit] : user->UnitParameterDictionary)
            known.Add(unit);
        for (int i = 0; user->UnitParameterDictionary.Count() < UNITS; i++) {
            auto copy = MakeShared<UnitData>(*known[i % known.Count()]->UniqueData);
            user->UnitParameterDictionary.Add(300000 + i, MakeShared<UnitParameter>(copy));
        }
        TempData::Instance()->SelectedUnitId = SOLENNE;
    }

    void Press(const std::string& name) { ScriptNames::Find(name).object->GetComponent<CustomUIButton>()->onClick[0](); }
};

// Without drawing
static void UnitScreenOpens(benchmark::State& state)
{
    Trainer game;
    game.world.onDraw = nullptr;
    double first = 0, all = 0;
    for (auto _ : state) {
        game.Go(eViewId::MENU);
        double before = Milliseconds(CLOCK_PROCESS_CPUTIME_ID);
        game.Go(eViewId::UNIT_DETAIL);
        double time = Milliseconds(CLOCK_PROCESS_CPUTIME_ID) - before;
        first = first > 0 ? first : time;
        all += time;
    }
    state.counters["first_ms"] = first;
    state.counters["open_ms"] = all / double(state.iterations());
}
BENCHMARK(UnitScreenOpens)->Unit(benchmark::kMillisecond)->Iterations(10);

// The button is held: eight presses a second. What the same frames ask for without them is taken off.
static void HeldPress(benchmark::State& state, const char* tab, const char* button)
{
    constexpr int FRAMES_A_PRESS = 4;
    Trainer game;
    game.Go(eViewId::UNIT_DETAIL);
    game.Press(tab);
    game.world.Frames(120);
    int calls = 0;
    double frames = 0, pressed = 0, idle = 0;   // of this thread's time: others draw
    auto draw = [&] {
        double before = Milliseconds(CLOCK_THREAD_CPUTIME_ID), all = Milliseconds(CLOCK_PROCESS_CPUTIME_ID);
        for (int i = 0; i < FRAMES_A_PRESS; i++) {
            game.world.Frames(1, 1 / 30.0f);
            calls = std::max(calls, Renderer::DrawCallCount());
        }
        frames += Milliseconds(CLOCK_PROCESS_CPUTIME_ID) - all;
        return Milliseconds(CLOCK_THREAD_CPUTIME_ID) - before;
    };
    for (int i = 0; i < 10; i++)
        idle += draw() / 10;
    frames = 0;
    for (auto _ : state) {
        double before = Milliseconds(CLOCK_THREAD_CPUTIME_ID);
        game.Press(button);
        pressed += Milliseconds(CLOCK_THREAD_CPUTIME_ID) - before;
        pressed += draw();
    }
    state.counters["step_ms"] = pressed / double(state.iterations()) - idle;
    state.counters["frame_ms"] = frames / double(state.iterations()) / FRAMES_A_PRESS;
    state.counters["draw_calls"] = calls;
}
BENCHMARK_CAPTURE(HeldPress, OnASweet, "tabObject/buttons1/button", "lines/0/right/plusButton")
    ->Unit(benchmark::kMillisecond)->Iterations(20);
BENCHMARK_CAPTURE(HeldPress, OnASkill, "tabObject/buttons2/button", "plates/1/button")
    ->Unit(benchmark::kMillisecond)->Iterations(20);
