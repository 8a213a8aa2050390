// The jewel store with 40 packs. It opens in 50 ms, and a frame has 60 draw calls.
#include "TestDrawnGame.h"
#include "core/text/TextId.h"
#include "outgame/store/PartsDialogChargesJewel.h"
#include "outgame/store/PaymentImpl.h"
#include "ui/dialog/DialogManager.h"

#include <benchmark/benchmark.h>
#include <ctime>

// CPU time of the whole process, so time spent asleep isn't counted.
static double Milliseconds()
{
    timespec time;
    clock_gettime(CLOCK_PROCESS_CPUTIME_ID, &time);
    return static_cast<double>(time.tv_sec) * 1000 + static_cast<double>(time.tv_nsec) / 1e6;
}

// The packs differ in a pattern: icons go round from 1 to 11, purchase limits through 0, 1 and 2,
// and every fourth is a period pack. Pack 0 costs "0", which isn't an empty price, so OnSale would
// keep it.
static void FillStore()
{
    constexpr int PACKS = 40, ICONS = 11;
    auto& products = Toolbox::PaymentImpl->Products;
    for (int i = 0; i < PACKS; i++) {
        PaymentProduct product;
        product.storeProductId = product.name = "Pack " + std::to_string(i);
        product.text = "500 jewels, once";
        product.price = std::to_string(120 * i);
        product.iconId = i % ICONS + 1;
        product.endTime = "2099/12/31 23:59:59";
        product.purchaseLimit = i % 3;
        product.periodJewelPack = i % 4 == 0;
        products.Add(product.storeProductId, product);
    }
    Toolbox::PaymentImpl->ProductCurrencyCode = "¤";
}

static void JewelStoreOpens(benchmark::State& state)
{
    DrawnGame game;
    FillStore();
    auto dialogs = DialogManager::Instance();
    // The draw handler is taken off and kept, so the opening is timed without drawing.
    auto drawing = std::exchange(game.world.onDraw, nullptr);
    double first = 0, all = 0;
    int calls = 0;
    for (auto _ : state) {
        double before = Milliseconds();
        auto param = MakeShared<ParamDialogChargesJewel>(nullptr);
        param->SetOneButtonParam(eTextId::CLOSE, false);
        dialogs->OpenFullSizeCommon(eDialogId::CHARGE_JEWEL, param);
        // The clock stops only when no dialog is in process any more, not when the open call
        // returns.
        game.FramesUntil([&] { return !dialogs->IsAnyProcess(); });
        double time = Milliseconds() - before;
        // Only the first round sets this, as its time is above 0 from then on.
        first = first > 0 ? first : time;
        all += time;
        // Two frames are drawn after the clock was read, only to count the draw calls; the highest
        // count of all rounds is kept.
        game.world.onDraw = drawing;
        game.world.Frames(2, 1 / 30.0f);
        calls = std::max(calls, Renderer::DrawCallCount());
        game.world.onDraw = nullptr;
        dialogs->CloseOne();
        // The next round must begin with no dialog open, or it would measure something else.
        game.FramesUntil([&] { return !dialogs->IsOpen(); });
    }
    state.counters["first_ms"] = first;
    state.counters["open_ms"] = all / double(state.iterations());
    state.counters["draw_calls"] = calls;
}
// The benchmark's own time covers the drawing and closing too; open_ms holds the opening alone, as
// the mean of the ten rounds.
BENCHMARK(JewelStoreOpens)->Unit(benchmark::kMillisecond)->Iterations(10);
