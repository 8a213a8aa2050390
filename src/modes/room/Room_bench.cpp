// A floor on which nothing more fits, drawn: a frame has 33 ms and 160 draw calls. The change to a floor that was shown
// before has 300 ms beside its fades, and leaves nothing behind. View mode takes at most 2 ms more of each frame, also
// while its window moves.
#include "TestDrawnGame.h"
#include "engine/base/Log.h"
#include "engine/input/Input.h"
#include "modes/room/camera/PartsViewModeScreen.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/ui/RoomUIManager.h"

#include <benchmark/benchmark.h>

namespace {

constexpr int PICTURE = 1002, FIGURE = 1008;   // of a single cell: a stool, and a plant that sways

// A hundred things on each floor, every other one a figure
struct FullHouse : DrawnGame {
    FullHouse() : DrawnGame("DELETE FROM story_detail; DELETE FROM room_item_announcement")   // nothing is told first
    {
        auto room = RoomAllDataManager::CreateInstance();
        room->Init();
        RoomWholeLayout layout;
        layout.backgroundTheme = 1;
        List<RoomUserItem> items{{.SerialId = 1, .RoomItemId = 3, .RoomItemLevel = 1}};
        for (int floor = 0; floor < 3; floor++) {
            RoomFloorLayout places;
            places.theme = MakeShared<RoomTheme>();
            for (int i = 0; i < RoomDefine::SET_ROOM_ITEM_MAX; i++) {
                int serialId = 100 * (floor + 1) + i, cell = i * 2 + i / 8 % 2;
                items.Add({.SerialId = serialId, .RoomItemId = i % 2 ? FIGURE : PICTURE, .RoomItemLevel = 1});
                places.floor.Add({.serialId = serialId, .x = cell / 16, .y = cell % 16});
            }
            layout.floorLayout.Add(places);
        }
        room->UpdateRoomItemDataByRoomTask(layout, items, true);
        room->IsConnect = true;
        Go(eViewId::ROOM_TOP);
        world.Frames(60);
    }

    void ChangeFloor(eRoomFloor floor)
    {
        RoomUIManager::Instance()->FloorChange(floor, true, false);
        FramesUntil([] { return !ViewManager::Instance()->IsChanging(); }, 3600);
    }
};

}

static void RoomFrame(benchmark::State& state)
{
    FullHouse game;
    int calls = 0;
    for (auto _ : state) {
        game.world.Frames(1, 1 / 30.0f);
        calls = std::max(calls, Renderer::DrawCallCount());
    }
    state.counters["draw_calls"] = calls;
}
BENCHMARK(RoomFrame)->Unit(benchmark::kMillisecond)->Iterations(240)->MeasureProcessCPUTime()->UseRealTime();

static void RoomViewModeFrame(benchmark::State& state)
{
    FullHouse game;
    RoomUIManager::Instance()->ChangeViewMode();
    game.world.Frames(10);
    Ref<PartsViewModeScreen> map = game.world.FindComponents<PartsViewModeScreen>()[0];
    float angle = 0;
    for (auto _ : state) {
        map->onTouch(Vector2{std::cos(angle), std::sin(angle)} * 200);
        angle += 0.1f;
        game.world.Frames(1, 1 / 30.0f);
    }
}
BENCHMARK(RoomViewModeFrame)->Unit(benchmark::kMillisecond)->Iterations(240)->MeasureProcessCPUTime()->UseRealTime();

static void RoomFloorChange(benchmark::State& state)
{
    FullHouse game;
    for (eRoomFloor floor : {eRoomFloor::SECOND, eRoomFloor::THIRD, eRoomFloor::FIRST, eRoomFloor::SECOND})
        game.ChangeFloor(floor);
    size_t before = HeldMemory();
    int changes = 0;
    for (auto _ : state)
        game.ChangeFloor(++changes % 2 ? eRoomFloor::FIRST : eRoomFloor::SECOND);
    state.counters["grown_kb"] = (double(HeldMemory()) - double(before)) / 1024;
}
BENCHMARK(RoomFloorChange)->Unit(benchmark::kMillisecond)->Iterations(50);
