// Finding a hundred things of a saved layout among five hundred has 5 ms.
#include "TestPlayingGame.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/layout/RoomMysetCurrentData.h"

#include <benchmark/benchmark.h>

// Only the matching is timed; the house, its floor and the wanted layout are built once before the
// loop.
static void RoomLayoutMatch(benchmark::State& state)
{
    constexpr int OWNED = 500, STOOL = 1002, PLANT = 1008;
    PlayingGame game;
    RoomAllDataManager::DeleteInstance();
    auto house = RoomAllDataManager::CreateInstance();
    house->Init();
    List<RoomUserItem> items;
    // The kinds alternate, 250 of each: serial 1 is a plant, serial 2 a stool.
    for (int i = 0; i < OWNED; i++)
        items.Add({.SerialId = i + 1, .RoomItemId = i % 2 ? STOOL : PLANT, .RoomItemLevel = 1});
    RoomWholeLayoutForMyset layout;
    layout.floorLayout = MakeShared<RoomFloorLayoutForMyset>();
    RoomFloorLayout floor;
    // The layout wants the opposite kind in a mirrored column: for i = 0 a plant stands at 0, 0
    // and a stool is wanted at 15, 0.
    for (int i = 0; i < RoomDefine::SET_ROOM_ITEM_MAX; i++) {
        floor.floor.Add({.serialId = i + 1, .x = i / 16, .y = i % 16});
        layout.floorLayout->floor.Add({.roomItemId = i % 2 ? PLANT : STOOL, .x = 15 - i / 16, .y = i % 16});
    }
    house->UpdateRoomItemDataByRoomTask({.floorLayout = {floor}}, items, true);
    house->InitCurrentData();
    // The count is checked in each round, so a match that places too little fails instead of
    // looking fast.
    for (auto _ : state)
        if (RoomMysetCurrentData(*house, layout).ItemSetDataDic.Count() != RoomDefine::SET_ROOM_ITEM_MAX)
            state.SkipWithError("not all of it was found");
}
BENCHMARK(RoomLayoutMatch)->Unit(benchmark::kMillisecond);
