// Travelling over the quest map, without drawing it: what a change asks of the processor, and what it leaves behind.
#include "TestPlayingGame.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterQuestData.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "player/SaveDataManager.h"

#include <benchmark/benchmark.h>

// Somebody who has been everywhere.
struct Traveller : PlayingGame {
    Traveller()
    {
        Application::Connect(world);
        auto user = UserData::Instance();
        user->TimeData.Set(TimeUtil::ToUnixTime("2018/04/02 13:00:00"));
        user->UserInfo->TeamLevel = 100;
        for (auto quest : MasterDataManager::Instance()->masterQuestData->dictionary())
            user->QuestMapParameterDictionary.Add(quest->quest_id, {quest->quest_id, 3});
        TutorialUtility::UpdateContentReleaseList(false);   // nothing is new to him
        SaveDataManager::Instance()->SetTutorialStepWorldMap2(99);
        Go(eViewId::QUEST_MAP);
    }

    void Play(const char* steps)
    {
        ScriptRunner([this] {
            std::clock_t start = std::clock();
            world.Frames(1);
            longest = std::max(longest, 1000.0 * static_cast<double>(std::clock() - start) / CLOCKS_PER_SEC);
            return true;
        }).Play("travel", steps);
    }

    double longest = 0;   // frame, in milliseconds of the processor
};

// Two changes a round. A new area has 50 ms.
static void Travel(benchmark::State& state, const char* steps)
{
    constexpr int UNTIL_ALL_IS_LOADED = 5;
    Traveller game;
    size_t memory = 0;
    int rounds = 0;
    for (auto _ : state) {
        game.Play(steps);
        if (++rounds == UNTIL_ALL_IS_LOADED)
            memory = HeldMemory();
    }
    state.counters["longest_ms"] = game.longest;
    state.counters["kept_bytes"] = static_cast<double>(HeldMemory()) - static_cast<double>(memory);
}
BENCHMARK_CAPTURE(Travel, BetweenAreas, "tap leftArrowButton\nexpect areaNameLabel Pincushion Hills\n"
                                        "tap rightArrowButton\nexpect areaNameLabel The Long Selvage\npass 3")
    ->Unit(benchmark::kMillisecond)->Iterations(30);
BENCHMARK_CAPTURE(Travel, BetweenWorlds, "tap changeMapButton\ntap changeWorldMapButton\ntap changeMapButton\npass 3\n"
                                         "tap changeMapButton\ntap changeWorldMapButton\ntap changeMapButton\npass 3")
    ->Unit(benchmark::kMillisecond)->Iterations(30);
