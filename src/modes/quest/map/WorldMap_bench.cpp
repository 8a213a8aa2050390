// A frame of each landscape, drawn while a finger drags it. It has 33 ms and 60 draw calls.
#include "TestDrawnGame.h"
#include "engine/input/Input.h"
#include "modes/quest/map/PartsWorldMap.h"
#include "rules/QuestUtility.h"
#include "ui/widget/CustomUIButton.h"

#include <benchmark/benchmark.h>

static void MapFrame(benchmark::State& state, int areaId, bool isAllOfIt)
{
    DrawnGame game;
    TempData::Instance()->SelectedAreaId = areaId;
    TempData::Instance()->SelectedAreaType = QuestUtility::GetQuestDiffStateAreaId(areaId);
    game.Go(eViewId::QUEST_MAP);
    game.world.Frames(120);
    if (isAllOfIt) {
        game.world.Find("changeMapButton")->GetComponent<CustomUIButton>()->OnClick();
        game.world.Frames(120);
    }

    int calls = 0, frames = 0;
    float x = 0;
    Input::FingerDown(0, {640, 300});
    for (auto _ : state) {
        x = frames / 60 % 2 == 0 ? x + 4 : x - 4;
        Input::FingerMove(0, {640 + x, 300});
        frames++;
        game.world.Frames(1, 1 / 30.0f);
        calls = std::max(calls, Renderer::DrawCallCount());
    }
    Input::FingerUp(0, {640 + x, 300});
    state.counters["draw_calls"] = calls;
}
// What a graphics card would do is done by all processors, so their time counts, too.
#define MAP_FRAME(NAME, ...) BENCHMARK_CAPTURE(MapFrame, NAME, __VA_ARGS__)\
    ->Unit(benchmark::kMillisecond)->Iterations(240)->MeasureProcessCPUTime()->UseRealTime()
MAP_FRAME(Orchard, 11001, false);
MAP_FRAME(Harbour, 11002, false);
MAP_FRAME(Hills, 11018, false);
MAP_FRAME(Selvage, 11019, false);
MAP_FRAME(OrchardByNight, 12001, false);
MAP_FRAME(HillsByNight, 12018, false);
MAP_FRAME(LooseThreads, 11001, true);
MAP_FRAME(Lining, 11018, true);
