// The boxes of prizes: a hundred draws are on the screen as a list in 50 ms, and a lineup of 300 prizes scrolls at the
// full frame rate with no more lines than fit.
#include "TestDrawnGame.h"
#include "data/master/event/MasterEventGachaData.h"
#include "engine/app/ScriptNames.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/box/BoxDialogs.h"
#include "modes/rizuzuz/box/PartsRizuzuzGachaRemainRewardPlate.h"
#include "modes/rizuzuz/box/RizuzuzBoxes.h"
#include "player/TempData.h"
#include "server/TestGameServer.h"
#include "ui/screen/ViewBase.h"

#include <benchmark/benchmark.h>

using namespace RizuzuzUtility;

// A box with so many kinds of prizes
struct FullBox {
    static constexpr int FAIR = 10023;

    // Logs in, selects the event and fills both the current box and the lineup, since the result
    // screen and the lineup dialog read different ones.
    explicit FullBox(int kinds)
    {
        game.LogIn();
        SelectedEvent().InitializeRizuzuzData(FAIR);
        List<EventBoxGachaSet> prizes;
        // The ids run through 56 different rewards and then repeat: i = 0 gives 100011, i = 7
        // gives 100018, i = 8 gives 100021, i = 55 gives 100078, and i = 56 is back at 100011.
        // Everything lies in step 1, so a single tab holds the whole number.
        for (int i = 0; i < kinds; i++)
            prizes.Add({.BoxSetId = i + 1,
                        .Step = 1,
                        .RewardType = eInventoryType::Equip,
                        .RewardId = 100011 + i % 8 + i % 56 / 8 * 10,
                        .RewardCount = 1,
                        .InboxCount = 2,
                        .RemainInboxCount = 2});
        SelectedEvent().SetNowBoxGachaData(*GetEventGachaData(FAIR), {1, prizes});
        SelectedEvent().SetBoxGachaLineupData(*GetEventGachaData(FAIR), prizes);
    }

    // Declared before the game, so it is there when the game starts and outlives it at the end.
    TestGameServer server;
    DrawnGame game;
};

// From the moment at which the screen is there
static void BoxDrawsListed(benchmark::State& state)
{
    FullBox box(100);
    List<EventBoxGachaHitRewardInfo> hits;
    for (int i = 0; i < 100; i++)
        hits.Add({i + 1, 1});
    // Has to be set before the rewards are handed over, because it decides whether equal hits are
    // gathered while they are taken in.
    SelectedEvent().GachaResultListMode = true;
    SelectedEvent().GachaTreasureBoxEffectEnable = false;
    SelectedEvent().SetBoxGachaRewardData(hits, {});
    box.game.Go(eViewId::RIZUZUZ_GACHA_RESULT);
    double all = 0;
    // The screen is entered once, outside the measured time. A round covers the end of the fade-in
    // and the single frame after it.
    for (auto _ : state)
        all += CpuTime([&] {
            ViewManager::Instance()->CurrentView()->FinishFadeIn();
            box.game.world.Frames(1, 1 / 60.0f);
        });
    state.counters["list_ms"] = all / double(state.iterations());
}
BENCHMARK(BoxDrawsListed)->Unit(benchmark::kMillisecond)->Iterations(50);

static void BoxLineupScrolled(benchmark::State& state)
{
    // LINE has to agree with the height that GetItemHeight gives a prize. END comes to 300 * 80 -
    // 500 = 23500.
    constexpr float LINE = 80, END = 300 * LINE - 500;
    FullBox box(300);
    box.game.Go(eViewId::RIZUZUZ_GACHA);
    Dialogs::OpenRizuzuzGachaLineup(1, nullptr);
    box.game.world.Frames(60);
    auto list = ScriptNames::Find("RIZUZUZ_GACHA_LINEUP/partsRewardListController").object;
    FlyingList flying{list->GetComponentInChildren<UIScrollView>(), LINE, END};
    double all = 0, longest = 0;
    for (auto _ : state) {
        double time = CpuTime([&] {
            flying.GoOn();
            box.game.world.Frames(1, 1 / 60.0f);
        });
        all += time;
        // One slow frame among 300 would hardly show in the average, so the longest is reported
        // beside it.
        longest = std::max(longest, time);
    }
    state.counters["frame_ms"] = all / double(state.iterations());
    state.counters["longest_ms"] = longest;
    state.counters["lines"] = list->GetComponentsInChildren<PartsRizuzuzGachaRemainRewardPlate>(true).Count();
}
BENCHMARK(BoxLineupScrolled)->Unit(benchmark::kMillisecond)->Iterations(300);
