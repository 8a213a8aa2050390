// A floor on which nothing more fits, with all who can live there, drawn: a frame has 33 ms and 160 draw calls. The change
// to a floor that was shown before has 300 ms beside its fades, and leaves nothing behind. View mode takes at most 2 ms more
// of each frame, also while its window moves. Somebody who chooses what to do, and finds his way there, has 0.2 ms. The
// warehouse opens within 100 ms, however much it holds, and its list flies past at the full frame rate.
#include "TestDrawnGame.h"
#include "engine/base/Log.h"
#include "engine/input/Input.h"
#include "modes/room/camera/PartsViewModeScreen.h"
#include "modes/room/character/RoomCharacterManager.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/event/RoomEventCharaChat.h"
#include "modes/room/event/RoomEventManager.h"
#include "modes/room/item/RoomItemManager.h"
#include "modes/room/trade/PartsDialogRoomWarehouseShop.h"
#include "modes/room/trade/RoomTradeDialogs.h"
#include "modes/room/ui/RoomUIManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/BlockLayerManager.h"

#include <benchmark/benchmark.h>

namespace {

constexpr int PICTURE = 1002, FIGURE = 1008;   // of a single cell: a stool, and a plant that sways
constexpr int CLOUDS_BASKET = 1044;

// A hundred things on each floor, every other one a figure, and six people who walk among them
struct FullHouse : DrawnGame {
    explicit FullHouse(const std::string& changes = "", bool hasPeople = true)
        : DrawnGame("DELETE FROM story_detail; DELETE FROM room_item_announcement;" + changes)   // nothing is told first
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
                int serialId = 100 * (floor + 1) + i, itemId = i == 99 ? CLOUDS_BASKET : i % 2 ? FIGURE : PICTURE;
                items.Add({.SerialId = serialId, .RoomItemId = itemId, .RoomItemLevel = 1});
                places.floor.Add({.serialId = serialId, .x = i / 16, .y = i % 16});
            }
            layout.floorLayout.Add(places);
        }
        room->UpdateRoomItemDataByRoomTask(layout, items, true);
        room->IsConnect = true;
        room->FloorID = 1;
        room->InitMyAppearVudireFloorID();
        room->UpdateMyApperVudireFloorID();
        UserData::Instance()->Room3FReleaseTime = 1;   // the cloud may come
        List<int> people = hasPeople ? List<int>{100101, 100201, 100501, 105801, 106001} : List<int>(5);
        UserData::Instance()->SetPartyUnitIdArray(ePartyType::ROOM_GROUND_FLOOR, people);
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

// Without people, with them, and while three of them chat
static void RoomFrame(benchmark::State& state)
{
    FullHouse game("", state.range(0) > 0);
    RoomEventDataCharaChat chats;
    for (int tries = 0; state.range(0) == 2 && tries < 600 && !chats.makeChatInfo(6); tries++)
        game.world.Frames(1, 1 / 30.0f);
    if (state.range(0) == 2)
        RoomEventManager::Instance()->createEvent(chats.CreateEvent());
    int calls = 0, people = RoomCharacterManager::Instance()->CharacterMax();
    for (auto _ : state) {
        game.world.Frames(1, 1 / 30.0f);
        calls = std::max(calls, Renderer::DrawCallCount());
    }
    state.counters["draw_calls"] = calls;
    state.counters["people"] = people;
}
BENCHMARK(RoomFrame)->DenseRange(0, 2)->Unit(benchmark::kMillisecond)->Iterations(240)->MeasureProcessCPUTime();

// The frame in which somebody sits down, and reads his motions for that
static void RoomSitDown(benchmark::State& state)
{
    FullHouse game;
    RoomCharacter& chara = *RoomCharacterManager::Instance()->CharacterList()[0];
    Ref<RoomItemBase> stool = RoomItemManager::Instance()->GetRoomItemBySerialId(100);
    for (auto _ : state) {
        chara.ChangeItemAnime(stool->ItemIndex(), 0, stool->GetAnimePos(), false);
        chara.ChangeStateNow(chara.NextState());
        state.PauseTiming();
        state.counters["sits"] = chara.IsUseItem();
        chara.ForceWaitAI(true);
        state.ResumeTiming();
    }
}
BENCHMARK(RoomSitDown)->Unit(benchmark::kMillisecond)->Iterations(200);

static void RoomDecision(benchmark::State& state)
{
    FullHouse game;
    RoomCharacter& chara = *RoomCharacterManager::Instance()->CharacterList()[0];
    for (auto _ : state) {
        chara.ChangeWaitAINow();
        chara.RunAction();
        chara.ChangeStateNow(chara.NextState());
    }
}
BENCHMARK(RoomDecision)->Unit(benchmark::kMicrosecond)->Iterations(2000);

// After the first minutes nothing more is kept. Nobody looks.
static void RoomHour(benchmark::State& state)
{
    FullHouse game;
    game.world.onDraw = nullptr;
    constexpr int MINUTE = 60 * 30;
    game.world.Frames(10 * MINUTE, 1 / 30.0f);
    size_t before = HeldMemory();
    for (auto _ : state)
        game.world.Frames(MINUTE, 1 / 30.0f);
    state.counters["grown_kb"] = (double(HeldMemory()) - double(before)) / 1024;
}
BENCHMARK(RoomHour)->Unit(benchmark::kMillisecond)->Iterations(60);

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

namespace {

// With 500 kinds of chairs in store
struct FullStore : FullHouse {
    static constexpr int KINDS = 500, FIRST = 60000;

    FullStore()
        : FullHouse("WITH RECURSIVE kind (i) AS (SELECT 0 UNION ALL SELECT i + 1 FROM kind WHERE i < 499)"
                    " INSERT INTO room_item (id, item_type, category, name, max_level, max_possession_num, sold_price)"
                    " SELECT 60000 + i, 1, 102, 'Chair ' || i, 1, 5, 30 FROM kind")
    {
        for (int i = 0; i < KINDS; i++)
            RoomAllDataManager::Instance()->AddWarehouseData(1000 + i, FIRST + i, 1);
        UserData::Instance()->MaxStorageNum = 2 * KINDS;
    }
    void Open()   // and all of it, beside the newest
    {
        Dialogs::OpenRoomWarehouse(false);
        world.Frames(1, 1 / 30.0f);
        FramesUntil([] { return !BlockLayerManager::Instance()->IsColliderEnabled(); });
        list = world.FindComponents<RoomWarehouseShopItemController>()[0];
        list->InitCreateScroll(eRoomDialogType::Warehouse, eRoomItemCategory::LivingWareChair, true);
        world.Frames(1, 1 / 30.0f);
    }

    Ref<RoomWarehouseShopItemController> list;
};

}

// The interface is built, but the graphics card does nothing.
static void RoomWarehouseOpened(benchmark::State& state)
{
    FullStore game;
    game.world.onDraw = [] { UIPanel::UpdateAll(); };
    for (auto _ : state) {
        game.Open();
        state.PauseTiming();
        state.counters["kinds"] = game.list->ItemParamCount();
        game.world.Frames(60);
        DialogManager::Instance()->CloseOne();
        game.world.Frames(60);
        state.ResumeTiming();
    }
}
BENCHMARK(RoomWarehouseOpened)->Unit(benchmark::kMillisecond)->Iterations(20)->MeasureProcessCPUTime();

// What it costs beside the pictures, which the graphics card draws
static void RoomWarehouseScrolled(benchmark::State& state)
{
    FullStore game;
    game.world.onDraw = [] { UIPanel::UpdateAll(); };
    game.Open();
    game.world.Frames(60);
    Ref<CustomUIScrollContent> content = game.list->CurUIScrollContent();
    auto line = static_cast<float>(content->ContentSize() + content->ContentOffset());
    FlyingList flying{content->CurUIScrollView(), line, line * 100};
    for (auto _ : state) {
        flying.GoOn();
        game.world.Frames(1, 1 / 30.0f);
    }
}
BENCHMARK(RoomWarehouseScrolled)->Unit(benchmark::kMillisecond)->Iterations(120)->MeasureProcessCPUTime();
