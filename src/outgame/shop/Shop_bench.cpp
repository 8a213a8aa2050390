// A shop with 300 goods
#include "TestDrawnGame.h"
#include "data/ShopRecords.h"
#include "data/eCurrencyId.h"
#include "data/eSystemId.h"
#include "engine/ui/scroll/UIScrollView.h"
#include "outgame/shop/ShopList.h"
#include "outgame/shop/ViewShop.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"

#include <benchmark/benchmark.h>

static List<Shared<ShopItem>> Goods()
{
    List<Shared<ShopItem>> goods;
    for (int i = 0; i < 300; i++) {
        auto item = MakeShared<ShopItem>();
        item->Type = eInventoryType::Equip;
        item->SlotId = i;
        item->ItemId = 100011 + i % 8 + i % 56 / 8 * 10;
        item->Num = 1;
        item->Price = MakeShared<Price>(Price{static_cast<int>(eCurrencyId::GoldIdAll), 100 * i});
        goods.Add(item);
    }
    return goods;
}

struct Market : DrawnGame {
    Market()
    {
        Go(eViewId::MENU_ITEM_LIST);
        Ref<SceneObject> place = world.Find("itemListController")->Parent();
        list = ResourceManager::Instance()
                   ->InstantiateAndGetComponent<ViewShop>(eResourceId::VIEW_SHOP, place)
                   ->sceneObject->GetComponentInChildren<ShopListController>();
        list->ShopListCreate(goods, eSystemId::NORMAL_SHOP, false);
        world.Frames(60);
    }

    List<Shared<ShopItem>> goods = Goods();
    Ref<ShopListController> list;
};

// A frame, drawn, while the goods fly past by two lines each frame. It has 16 ms.
static void ShopScrolled(benchmark::State& state)
{
    constexpr float LINE = 169, END = 300 / 4 * LINE - 600;
    Market market;
    auto view = market.list->sceneObject->GetComponentInChildren<UIScrollView>();
    float step = 2 * LINE, travelled = 0;
    for (auto _ : state) {
        if (travelled + step < 0 || travelled + step > END)
            step = -step;
        travelled += step;
        view->MoveRelative({0, step});
        market.world.Frames(1, 1 / 60.0f);
    }
    state.counters["plates"] = market.list->sceneObject->GetComponentsInChildren<ShopList>(true).Count();
}
BENCHMARK(ShopScrolled)->Unit(benchmark::kMillisecond);

// Another counter: must stay below 10 ms.
static void ShopChanged(benchmark::State& state)
{
    Market market;
    List<Shared<ShopItem>> others = market.goods;
    others.RemoveAll([](const Shared<ShopItem>& item) { return item->SlotId % 8 < 4; });
    for (auto _ : state) {
        std::swap(others, market.goods);
        market.list->ShopListCreate(market.goods, eSystemId::NORMAL_SHOP, false);
    }
}
BENCHMARK(ShopChanged)->Unit(benchmark::kMillisecond);
