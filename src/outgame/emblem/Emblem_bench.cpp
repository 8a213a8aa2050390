// Somebody with 500 emblems, as far as there are pictures
#include "TestDrawnGame.h"
#include "engine/ui/scroll/UIScrollView.h"
#include "outgame/emblem/EmblemDialogs.h"
#include "outgame/emblem/PartsEmblemContent.h"
#include "outgame/emblem/PartsEmblemListScrollController.h"

#include <benchmark/benchmark.h>

// A frame, drawn, while the list flies past by two lines each frame. It has 16 ms.
static void EmblemsScrolled(benchmark::State& state)
{
    constexpr int EMBLEMS = 500, COLUMNS_OF_LIST = 3;
    constexpr float LINE = 84, END = EMBLEMS / COLUMNS_OF_LIST * LINE - 400;
    DrawnGame game;
    PartsEmblemListScrollController::Emblems emblems;
    List<int> owned;
    auto all = MasterDataManager::Instance()->masterEmblemData->dictionary();
    for (int i = 0; i < EMBLEMS; i++) {
        emblems.Add(all[i % all.Count()]);
        owned.Add(EMBLEMS - i);   // the ones that are looked for come last
    }
    for (auto emblem : all)
        owned.Add(emblem->emblem_id);
    Dialogs::OpenSelectEmblem({}, 0, nullptr);
    game.world.Frames(60);
    auto list = game.world.Find("emblemList")->GetComponent<PartsEmblemListScrollController>();
    list->InitEmblemList(emblems, owned, 0, 0, SortDefine::eSortOrder::DESC, SortDefine::eSortFilterType::NONE, nullptr);
    game.world.Frames(60);
    FlyingList flying{list->sceneObject->GetComponentInChildren<UIScrollView>(), LINE, END};
    for (auto _ : state) {
        flying.GoOn();
        game.world.Frames(1, 1 / 60.0f);
    }
    state.counters["cells"] = list->sceneObject->GetComponentsInChildren<PartsEmblemContent>(true).Count();
}
BENCHMARK(EmblemsScrolled)->Unit(benchmark::kMillisecond);
