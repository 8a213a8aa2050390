// An item box with a thousand kinds
#include "TestDrawnGame.h"
#include "engine/ui/scroll/UIScrollView.h"
#include "outgame/item/ItemInventoryList.h"
#include "outgame/item/ItemListIcon.h"
#include "rules/UnitSort.h"
#include "ui/util/RewardIcons.h"

#include <benchmark/benchmark.h>

static constexpr int KINDS = 1000;

static const char* const THOUSAND_KINDS =
    "WITH RECURSIVE more(n) AS (SELECT 0 UNION ALL SELECT n + 1 FROM more WHERE n < 999)"
    " INSERT INTO item_data (item_id, item_name, description, item_type, price, limit_num)"
    " SELECT 500000 + n, 'Kind ' || (n * 7919 % 1000), '', 2, 5, 99 FROM more";

struct FullBox : DrawnGame {
    FullBox() : DrawnGame(THOUSAND_KINDS)
    {
        for (int i = 0; i < KINDS; i++)
            UserData::Instance()->updateUserInventory(eInventoryType::Item, 500000 + i, 1 + i * 31 % 99);
    }
};

// Both must stay below 5 ms.
static void ItemBoxListed(benchmark::State& state)
{
    FullBox game;
    for (auto _ : state)
        benchmark::DoNotOptimize(ItemListSort::CreateInventoryList(ItemListSort::eTabIndex::ITEM, false, 0));
}
BENCHMARK(ItemBoxListed)->Unit(benchmark::kMillisecond);

static void ItemBoxSorted(benchmark::State& state)
{
    FullBox game;
    auto items = ItemListSort::CreateInventoryList(ItemListSort::eTabIndex::ITEM, false, 0);
    for (ItemListSort::SortItemParam& item : items)
        item.FilterType = ItemListSort::eItemFilterType::UNIT_MATERIAL;
    auto type = static_cast<ItemListSort::eSortType>(state.range(0));
    for (auto _ : state)
        benchmark::DoNotOptimize(
            ItemListSort::SortItemList(type, UnitSort::eSortOrderType::ASC, items, ItemListSort::eTabIndex::EQUIP));
    state.counters["kinds"] = items.Count();
}
BENCHMARK(ItemBoxSorted)->DenseRange(0, 3)->Unit(benchmark::kMillisecond);

// Each kind's is loaded when it comes into sight for the first time.
static void ItemPicture(benchmark::State& state)
{
    DrawnGame game;
    int next = 0;
    for (auto _ : state) {
        benchmark::DoNotOptimize(ResourceDefine::GetRewardIconTexture(100011 + next % 8 + next / 8 * 10, eInventoryType::Equip));
        next++;
    }
}
BENCHMARK(ItemPicture)->Iterations(56)->Unit(benchmark::kMillisecond);

// A frame, drawn, while the list flies past: two lines each frame, with pictures that are missing. It has 16 ms.
static void ItemBoxScrolled(benchmark::State& state)
{
    FullBox game;
    game.Go(eViewId::MENU_ITEM_LIST);
    game.world.Frames(60);
    auto view = game.world.Find("itemListController")->GetComponentInChildren<UIScrollView>();
    float step = 216, travelled = 0;
    for (auto _ : state) {
        travelled += step;
        if (travelled < 0 || travelled > KINDS / 7 * 108 - 600)
            step = -step;
        view->MoveRelative({0, step});
        game.world.Frames(1, 1 / 60.0f);
    }
    state.counters["cells"] =
        game.world.Find("itemListController")->GetComponentsInChildren<ItemListIcon>(true).Count();
}
BENCHMARK(ItemBoxScrolled)->Unit(benchmark::kMillisecond);
