// A frame of each landscape, drawn while a finger drags it. It has 33 ms and 60 draw calls.
#include "TestDrawnGame.h"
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

    DraggingFinger finger(game.world);
    for (auto _ : state)
        finger.GoOn();
    state.counters["draw_calls"] = finger.mostDrawCalls;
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
