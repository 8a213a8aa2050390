/*
 * Measures three things in a running game: sorting a long unit list, scrolling through it, and
 * changing a unit's figure over and over. ManyCharacters enlarges the master data and the player's
 * collection for the first two, while the third uses the plain game and counts heap bytes. Each
 * benchmark builds its game before the timed loop, so the setup isn't part of the result.
 */
#include "TestPlayingGame.h"
#include "data/UnitParameter.h"
#include "data/UnitUtility.h"
#include "data/master/unit/MasterUnitData.h"
#include "data/master/unit/MasterUnlockUnitCondition.h"
#include "engine/ui/scroll/UIScrollView.h"
#include "outgame/unit/PartsUnitPlateController.h"
#include "outgame/unit/UnitListPlate.h"
#include "player/UserData.h"
#include "rules/TestPlayer.h"
#include "ui/figure/PartsUnitSkeleton.h"
#include "ui/screen/ViewManager.h"

#include <benchmark/benchmark.h>
#include <malloc.h>

// 500 characters, of whom the player has 300. They look like the 24 that there are.
struct ManyCharacters : PlayingGame {
    // The number table has to come first, as every copy joins with it. Each row in the id range is
    // thus copied 20 times.
    ManyCharacters()
        : PlayingGame("CREATE TEMP TABLE number AS WITH RECURSIVE n(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n WHERE i < 20)"
                      " SELECT i FROM n;" +
                      Copies("unit_data") + Copies("unlock_unit_condition") + Copies("unit_rarity") +
                      Copies("unit_promotion") + Copies("unit_promotion_status") + Copies("unit_skill_data"))
    {
        auto user = UserData::Instance();
        // Starts from what the player already has. Because count++ stands last in the condition,
        // only copies are counted, and none are added once 300 is reached. With 20 owned, the
        // first copy makes it 21 and gets 1 + 21 % 12 = 10 and 1 + 21 % 5 = 2.
        int count = user->UnitParameterDictionary.Count();
        for (auto master : MasterDataManager::Instance()->masterUnitData->dictionary())
            if (master->UnitId > 110000 && master->UnitId < 200000 && count++ < 300)
                user->UpdateUnitParameter(MakeShared<UnitData>(TestUnit(master->UnitId, 1 + count % 12, 1 + count % 5)));
        Go(eViewId::UNIT_TOP);
        list = world.Find("units")->GetComponent<PartsUnitPlateController>();
    }

    // A character's copies have the ids 111001, 112001 and so on.
    static std::string Copies(const std::string& table)
    {
        // The range is narrower than the step of 3000, so copies never meet: 100101 becomes 103101
        // up to 160101. The column i must go before the insert, or the columns wouldn't match, and
        // the table copy must go so that the next call can create it again.
        return "CREATE TEMP TABLE copy AS SELECT * FROM " + table + " JOIN number WHERE unit_id BETWEEN 100100 AND 102499;" +
               "UPDATE copy SET unit_id = unit_id + i * 3000; ALTER TABLE copy DROP COLUMN i;" + "INSERT INTO " + table +
               " SELECT * FROM copy; DROP TABLE copy;";
    }

    Ref<PartsUnitPlateController> list;
};

// Must stay below 20 ms.
static void SortUnitList(benchmark::State& state)
{
    ManyCharacters game;
    for (auto _ : state)
        game.list->Sort();
    state.counters["lines"] = game.list->CurUIScrollContent()->CacheContentNum();
    state.counters["characters"] = MasterDataManager::Instance()->masterUnlockUnitCondition->dictionary().Count();
    state.counters["owned"] = UserData::Instance()->UnitParameterDictionary.Count();
}
BENCHMARK(SortUnitList)->Unit(benchmark::kMillisecond);

// A frame in which the list moves on by a third of a line, down and up again; it has 33 ms.
static void ScrollUnitList(benchmark::State& state)
{
    ManyCharacters game;
    auto view = game.list->CurUIScrollContent()->CurUIScrollView();
    int frame = 0;
    for (auto _ : state) {
        // Whole-number division gives 0 for frames 0 to 199 and 1 for 200 to 399, so the direction
        // turns every 200 frames.
        view->MoveRelative({0, frame++ / 200 % 2 ? -60.0f : 60.0f});
        game.world.Frames(1, 1 / 30.0f);
    }
}
BENCHMARK(ScrollUnitList)->Unit(benchmark::kMillisecond);

// A unit changes its looks. Nothing may be left behind.
static void ChangeLooks(benchmark::State& state)
{
    PlayingGame game;
    game.Go(eViewId::UNIT_DETAIL);
    auto figure = ViewManager::Instance()->UnitSkeleton();
    auto change = [&](int look) {
        figure->LoadCreateImmidiate(100101, look, true, nullptr, nullptr, {1.5f, 1.5f});
        game.world.Frames(10);
    };
    // The looks alternate between 1 and 3. These ten changes come before the first reading, so
    // that what is loaded once and kept isn't counted as left behind.
    for (int i = 0; i < 10; i++)
        change(1 + i % 2 * 2);
    size_t before = mallinfo2().uordblks, changes = 0;
    for (auto _ : state)
        change(1 + ++changes % 2 * 2);
    // Converted before subtracting: if the heap has shrunk, unsigned numbers would wrap round to a
    // huge value instead of going below zero.
    state.counters["bytes_left_per_change"] =
        (static_cast<double>(mallinfo2().uordblks) - static_cast<double>(before)) / static_cast<double>(changes);
}
// A fixed number of changes makes the average per change comparable between runs.
BENCHMARK(ChangeLooks)->Unit(benchmark::kMillisecond)->Iterations(100);
