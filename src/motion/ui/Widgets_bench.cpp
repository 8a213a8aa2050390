/*
 * Times three costs of the widgets: a frame of a hundred idle buttons, the search for the button
 * under a finger among a thousand, and the scrolling of a long list. The first two build their
 * scene with ButtonsBeside; all let some frames pass before the timed loop, which keeps the setup
 * out of the result.
 */
#include "engine/render/TestScreen.h"
#include "motion/ui/TestLists.h"

#include <benchmark/benchmark.h>

static std::string ButtonsBeside(int count, const char* size)
{
    std::string text = "textures atlas=common\nmotion root\n    label shown frames=0,60 next=shown\n";
    // Places 40 buttons to a row, 30 apart, with rows 27 apart: b41 lands at -570,-313.
    for (int i = 0; i < count; i++)
        text += "    object b" + std::to_string(i) + " motion=button position=" + std::to_string(i % 40 * 30 - 600) +
                "," + std::to_string(i / 40 * 27 - 340) + "\n        ui Button\n";
    return text +
           "motion button\n    label Loop frames=0,2 next=Loop\n    label DownIn frames=2,4 next=DownLoop\n"
           "    label DownLoop frames=4,6 next=DownLoop\n    label DownOut frames=6,8 next=Loop\n"
           "    object hit\n        touch Square scale=" +
           size + "\n    plane plate textures=white size=20,20\n";
}

// The widgets' part of a frame, and all of it.
static void HundredWidgetsAtRest(benchmark::State& state)
{
    WidgetStage stage;
    stage.root = stage.Place(ButtonsBeside(100, "0.2"));
    stage.Frames(10);
    VxUIManager& manager = VxRootManager::Instance()->UIManager();
    for (auto _ : state)
        if (state.range(0))
            stage.Frames(1);
        else
            manager.Update();
}
BENCHMARK(HundredWidgetsAtRest)->ArgName("wholeFrame")->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);

// From the finger to the button
static void PressAmongThousandAreas(benchmark::State& state)
{
    WidgetStage stage;
    stage.root = stage.Place(ButtonsBeside(1000, "0.2"));
    stage.Frames(10);
    VxCollisionManager::HitList hits;
    for (auto _ : state) {
        // The point is where b540 was placed: 540 % 40 * 30 - 600 is 0, and 540 / 40 * 27 - 340 is
        // 11.
        VxCollisionManager::GetHitObjectListWithCameraRay(WidgetStage::Pixel({0, 11}), hits);
        benchmark::DoNotOptimize(VxCollisionManager::GetFirstUI(hits));
    }
    state.counters["hits"] = static_cast<double>(hits.size());
}
BENCHMARK(PressAmongThousandAreas)->Unit(benchmark::kMicrosecond);

// A frame of a list of 1,000 entries that a finger pushes on, as it is drawn
static void ScrollThousandEntries(benchmark::State& state)
{
    TestScreen screen(1280, 720);
    ListStage stage;
    stage.Fill(1000);
    stage.Down({420, 0});
    stage.Frames(2);
    int frame = 0, most = 0;
    for (auto _ : state) {
        frame++;
        // The finger swings between 900 and -300, 2 units a frame: frame 1 gives 898, frame 600
        // the low end and frame 1200 the top again, so it keeps moving however long the run lasts.
        Input::FingerMove(0, WidgetStage::Pixel({420, static_cast<float>(std::abs(frame % 1200 - 600) * 2 - 300)}));
        stage.Frames(1);
        Renderer::DrawFrame();
        most = std::max(most, stage.UsedItems());
    }
    state.counters["items"] = most;
}
BENCHMARK(ScrollThousandEntries)->Unit(benchmark::kMicrosecond);
