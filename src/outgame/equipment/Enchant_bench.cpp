#include "TestPlayingGame.h"
#include "outgame/equipment/EnchantDialogs.h"
#include "outgame/equipment/PartsEquipmentIconController.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUIButton.h"

#include <benchmark/benchmark.h>

// Whoever plays for long has 300 kinds of spare pieces.
struct ManyMaterials : PlayingGame {
    static constexpr int FIRST = 200001, COUNT = 300;

    ManyMaterials()
        : PlayingGame("WITH RECURSIVE more(id) AS (SELECT " + std::to_string(FIRST) +
                      " UNION ALL SELECT id + 1 FROM more LIMIT " + std::to_string(COUNT) +
                      ") INSERT INTO equipment_data (equipment_id, equipment_name, description, promotion_level,"
                      " craft_flg, equipment_enhance_point, sale_price, require_level, enable_donation)"
                      " SELECT id, 'Spare Piece', '', 7, 0, 100, 0, 1, 0 FROM more")
    {
        for (int i = 0; i < COUNT; i++)
            UserData::Instance()->updateUserInventory(eInventoryType::Equip, FIRST + i, 9);
    }
    void Open() { Dialogs::OpenEquipEnchant(100101, 0, nullptr); }
};

// Until it can be touched. It must stay below 50 ms.
static void OpenMaterials(benchmark::State& state)
{
    ManyMaterials game;
    for (auto _ : state) {
        game.Open();
        game.world.Frames(2);
        state.PauseTiming();
        game.world.Frames(30);
        DialogManager::Instance()->ForceCloseOne();
        game.world.Frames(30);
        state.ResumeTiming();
    }
}
BENCHMARK(OpenMaterials)->Unit(benchmark::kMillisecond);

// One more of a material for as long as its picture is held, with the frame that shows it. It must stay below 2 ms.
static void HoldMaterial(benchmark::State& state)
{
    ManyMaterials game;
    UserData::Instance()->updateUserInventory(eInventoryType::Item, 22001, 1 << 30);
    game.Open();
    game.world.Frames(30);
    auto plates = game.world.Find("materials")->GetComponentsInChildren<PartsEquipmentItemIcon>();
    Ref<CustomUIButton> more = plates[1]->IconButton(), less = plates[1]->sceneObject->Find("minusButton")->GetComponent<CustomUIButton>();
    bool isMore = true;
    for (auto _ : state) {
        (isMore ? more : less)->onLongPressBarrage();
        game.world.Frames(1);
        isMore = !isMore;
    }
}
BENCHMARK(HoldMaterial)->Unit(benchmark::kMillisecond);
