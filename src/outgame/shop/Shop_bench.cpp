// A market with 300 goods: it scrolls at the full frame rate, with no more plates than fit, and 70 draw calls a frame.
// Another counter is there in 10 ms.
#include "TestDrawnGame.h"
#include "data/ShopRecords.h"
#include "data/eCurrencyId.h"
#include "data/eSystemId.h"
#include "engine/app/ScriptNames.h"
#include "engine/ui/scroll/UIScrollView.h"
#include "outgame/shop/ShopList.h"
#include "player/SaveDataManager.h"
#include "server/TestGameServer.h"
#include "ui/widget/CustomUIButton.h"

#include <benchmark/benchmark.h>

// Prices run from 0 to 29900 in steps of 100, and each good has a slot of its own.
static List<Shared<ShopItem>> ManyGoods()
{
    List<Shared<ShopItem>> goods;
    for (int i = 0; i < 300; i++) {
        auto item = MakeShared<ShopItem>();
        item->Type = eInventoryType::Equip;
        item->SlotId = i;
        // Gives 56 different ids in turn: i = 9 makes 100011 + 1 + 10 = 100022, i = 55 makes
        // 100078, and i = 56 starts again at 100011.
        item->ItemId = 100011 + i % 8 + i % 56 / 8 * 10;
        item->Num = 1;
        item->Price = MakeShared<Price>(Price{static_cast<int>(eCurrencyId::GoldIdAll), 100 * i});
        goods.Add(item);
    }
    return goods;
}

struct BusyMarket {
    BusyMarket()
    {
        game.LogIn();
        auto save = SaveDataManager::Instance();
        // With this flag set, ViewShop doesn't start its first-visit tutorial, which would get
        // into the measurement.
        save->SetTutorialShopFirstTime(true);
        save->SetTutorialShopMemoryPieceCoin(true);
        TempData::Instance()->OpeningShopSystemId = eSystemId::NORMAL_SHOP;
        game.Go(eViewId::SHOP);
        // Comes after the screen is entered, because ViewShop asks for the shop lists on its way
        // in. Pressing the tab then makes it read these goods.
        for (eSystemId shop : {eSystemId::NORMAL_SHOP, eSystemId::ARENA_SHOP})
            UserData::Instance()->findShopInfo(shop)->ItemList = ManyGoods();
        Press("shopTab/tab0");
        game.world.Frames(60);
        list = ScriptNames::Find("shopList").object;
    }
    static void Press(const std::string& name)
    {
        ScriptNames::Find(name).object->GetComponent<CustomUIButton>()->onClick[0]();
    }

    // Members are built in this order and destroyed in reverse, so the server is there before the
    // game and outlives it.
    TestGameServer server;
    DrawnGame game;
    Ref<SceneObject> list;
};

// The goods fly past by two lines each frame, which has 16 ms.
static void ShopScrolled(benchmark::State& state)
{
    // 300 / 4 is 75 lines, 75 * 169 = 12675, and less 600 that leaves 12075.
    constexpr float LINE = 169, END = 300 / 4 * LINE - 600;
    BusyMarket market;
    FlyingList flying{market.list->GetComponentInChildren<UIScrollView>(), LINE, END};
    double all = 0, longest = 0;
    int calls = 0;
    for (auto _ : state) {
        // Both the scrolling and the frame that follows from it are timed.
        double time = CpuTime([&] {
            flying.GoOn();
            market.game.world.Frames(1, 1 / 60.0f);
        });
        all += time;
        longest = std::max(longest, time);
        calls = std::max(calls, Renderer::DrawCallCount());
    }
    state.counters["frame_ms"] = all / double(state.iterations());
    state.counters["longest_ms"] = longest;
    state.counters["draw_calls"] = calls;
    state.counters["plates"] = market.list->GetComponentsInChildren<ShopList>(true).Count();
}
BENCHMARK(ShopScrolled)->Unit(benchmark::kMillisecond)->Iterations(300);

// With the frame that shows it
static void ShopChanged(benchmark::State& state)
{
    BusyMarket market;
    double all = 0;
    int shown = 0;
    for (auto _ : state)
        all += CpuTime([&] {
            // Tab0 is open from the constructor, so starting with tab2 and alternating makes each
            // press change the counter.
            BusyMarket::Press(++shown % 2 ? "shopTab/tab2" : "shopTab/tab0");
            market.game.world.Frames(1, 1 / 60.0f);
        });
    state.counters["change_ms"] = all / double(state.iterations());
}
BENCHMARK(ShopChanged)->Unit(benchmark::kMillisecond)->Iterations(100);
