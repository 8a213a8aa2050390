// An item box with a thousand kinds, as far as there are pictures
#include "TestDrawnGame.h"
#include "engine/ui/scroll/UIScrollView.h"
#include "outgame/item/ItemListIcon.h"
#include "outgame/item/PartsItemListScrollController.h"
#include "rules/UnitSort.h"
#include "ui/util/RewardIcons.h"

#include <benchmark/benchmark.h>

using namespace ItemListSort;

// Piece needs 56 to be 7 times 8: seven tens with eight last digits each.
static constexpr int KINDS = 1000, PICTURES = 56;

// Counts through 56 ids and then starts again. For i = 9 it is 100011 + 1 + 1 * 10 = 100022, and i
// = 56 gives 100011 once more.
static int Piece(int i) { return 100011 + i % 8 + i % PICTURES / 8 * 10; }

// Ids repeat, since there are fewer of them than kinds. The factor 31 mixes the values so that the
// list does not come sorted: i = 1 gives memory 31008 and a possession of 32.
static List<SortItemParam> Thousand(eItemFilterType type = eItemFilterType::EQUIPMENT)
{
    List<SortItemParam> items;
    for (int i = 0; i < KINDS; i++)
        items.Add({.ItemId = type == eItemFilterType::EQUIPMENT ? Piece(i) : 31001 + i * 31 % 24,
                   .Possession = 1 + i * 31 % 99,
                   .Rarity = i % 11,
                   .FilterType = type,
                   .Entry = true});
    return items;
}

// Must stay below 5 ms.
static void ItemBoxSorted(benchmark::State& state)
{
    DrawnGame game;
    auto type = static_cast<eSortType>(state.range(0));
    // The sort by name gets memories and their tab, the other sorts get equipment.
    bool isByName = type == eSortType::JAPANESE_SYLLABARY;
    auto items = Thousand(isByName ? eItemFilterType::UNIT_MATERIAL : eItemFilterType::EQUIPMENT);
    for (auto _ : state)
        benchmark::DoNotOptimize(SortItemList(type, UnitSort::eSortOrderType::ASC, items,
                                              isByName ? eTabIndex::MEMORY_PIECE : eTabIndex::EQUIP));
}
// Runs once for each of the values 0 to 3, which are cast to eSortType.
BENCHMARK(ItemBoxSorted)->DenseRange(0, 3)->Unit(benchmark::kMillisecond);

// Each is loaded when it comes into sight for the first time.
static void ItemPicture(benchmark::State& state)
{
    DrawnGame game;
    int next = 0;
    for (auto _ : state)
        benchmark::DoNotOptimize(ResourceDefine::GetRewardIconTexture(Piece(next++), eInventoryType::Equip));
}
// The number of rounds is fixed so that next runs from 0 to 55 and no picture is asked for twice.
BENCHMARK(ItemPicture)->Iterations(PICTURES)->Unit(benchmark::kMillisecond);

// A frame, drawn, while the list flies past by two lines each frame. It has 16 ms.
static void ItemBoxScrolled(benchmark::State& state)
{
    // KINDS / 7 is a whole division: 142 lines * 108 - 600 = 14736.
    constexpr float LINE = 108, END = KINDS / 7 * LINE - 600;
    DrawnGame game;
    game.Go(eViewId::MENU_ITEM_LIST);
    auto list = game.world.Find("itemListController")->GetComponent<PartsItemListScrollController>();
    list->Reload(Thousand());
    game.world.Frames(60);
    FlyingList flying{list->sceneObject->GetComponentInChildren<UIScrollView>(), LINE, END};
    for (auto _ : state) {
        flying.GoOn();
        game.world.Frames(1, 1 / 60.0f);
    }
    // Reported beside the time, to show how many cells serve the thousand entries.
    state.counters["cells"] = list->sceneObject->GetComponentsInChildren<ItemListIcon>(true).Count();
}
BENCHMARK(ItemBoxScrolled)->Unit(benchmark::kMillisecond);
