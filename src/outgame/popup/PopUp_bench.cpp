// From the held icon to the filled sheet. It has 5 ms.
#include "TestDrawnGame.h"
#include "data/UnitParameter.h"
#include "data/eInventoryType.h"
#include "outgame/item/ItemIcon.h"
#include "outgame/popup/PopUpDialogs.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"

#include <benchmark/benchmark.h>

// Fits the odd and even units below: PIECE is worn by the even ones, PIECE + 1 by the odd ones.
static constexpr int PIECE = 100011;

// Each second unit can wear the piece.
static void AddManyUnitsAndGoods()
{
    constexpr int UNITS = 500, GOODS = 1000;
    UserData& user = *UserData::Instance();
    Shared<UnitParameter> model;
    // The last unit of the dictionary becomes the model, so there must be at least one before this
    // runs.
    for (const auto& [id, unit] : user.UnitParameterDictionary)
        model = unit;
    for (int i = 0; i < UNITS; i++) {
        auto unit = MakeShared<UnitParameter>(*model);
        // The copied unit still points to the model's UniqueData. Without a copy of its own, the
        // slots set below would change the model and every other unit.
        unit->UniqueData = MakeShared<UnitData>(*model->UniqueData);
        unit->UniqueData->EquipSlot = List<EquipSlot>(6, {.Id = PIECE + 10 + i % 2});
        // Only the last of six slots can match, so a search has to pass five others first. For i =
        // 4 it holds 100011, for i = 5 it holds 100012.
        unit->UniqueData->EquipSlot[5].Id = PIECE + i % 2;
        user.UnitParameterDictionary.Add(900000 + i, unit);
    }
    for (int i = 0; i < GOODS; i++)
        user.updateUserInventory(eInventoryType::Equip, 700000 + i, i);
}

static void PopUpFilled(benchmark::State& state)
{
    DrawnGame game;
    game.world.onInput = &Input::BeginFrame;
    AddManyUnitsAndGoods();
    Ref<SceneObject> list = SceneObject::Create("list");
    auto icon = ResourceManager::Instance()->InstantiateAndGetComponent<ItemIcon>(eResourceId::PARTS_ITEM_ICON, list);
    for (auto _ : state) {
        // The press and its two frames stay outside the measured time, which covers the opening
        // call alone.
        state.PauseTiming();
        Input::FingerDown(0, {640, 360});
        game.world.Frames(2);
        state.ResumeTiming();
        Dialogs::OpenDialogPopUpItem(*icon, PIECE, eInventoryType::Equip);
        state.PauseTiming();
        if (!DialogManager::Instance()->IsUse(eDialogId::POP_UP))
            return state.SkipWithError("nothing has opened");
        game.world.Frames(10);
        Input::FingerUp(0, {640, 360});
        // The next round must start with the pop-up closed, or its call would meet one that is
        // still open.
        game.FramesUntil([] { return !DialogManager::Instance()->IsUse(eDialogId::POP_UP); });
        state.ResumeTiming();
    }
}
BENCHMARK(PopUpFilled)->Iterations(100)->Unit(benchmark::kMillisecond);
BENCHMARK(PopUpFilled)->Name("PopUpFilledFirst")->Iterations(1)->Unit(benchmark::kMillisecond);
