#include "TestPlayingGame.h"
#include "outgame/equipment/EnchantDialogs.h"
#include "outgame/equipment/PartsEquipmentIconController.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUIButton.h"

#include <benchmark/benchmark.h>
#include <ctime>

// Whoever plays for long has 300 kinds of spare pieces.
struct ManyMaterials : PlayingGame {
    static constexpr int FIRST = 200001, COUNT = 244;

    ManyMaterials()
        : PlayingGame("WITH RECURSIVE more(id) AS (SELECT " + std::to_string(FIRST) +
                      " UNION ALL SELECT id + 1 FROM more LIMIT " + std::to_string(COUNT) +
                      ") INSERT INTO equipment_data (equipment_id, equipment_name, description, promotion_level,"
                      " craft_flg, equipment_enhance_point, sale_price, require_level, enable_donation)"
                      " SELECT id, 'Spare Piece', '', 7, 0, 100, 0, 1, 0 FROM more")
    {
        auto hold = [](int id) { UserData::Instance()->updateUserInventory(eInventoryType::Equip, id, 9); };
        for (int grade = 1; grade <= 7; grade++)   // these come first, and have pictures
            for (int piece = 1; piece <= 8; piece++)
                hold(100000 + 10 * grade + piece);
        for (int i = 0; i < COUNT; i++)
            hold(FIRST + i);
    }
    void Open() { Dialogs::OpenEquipEnchant(100101, 0, nullptr); }
};

// Until it can be touched, with all its frames. Also the first time, when it is made, it must stay below 50 ms.
static void OpenMaterials(benchmark::State& state)
{
    ManyMaterials game;
    auto open = [&] {
        game.Open();
        game.world.Frames(30);
    };
    auto close = [&] {
        DialogManager::Instance()->ForceCloseOne();
        game.world.Frames(30);
    };
    std::clock_t start = std::clock();
    open();
    state.counters["first_ms"] = double(std::clock() - start) * 1000 / CLOCKS_PER_SEC;
    state.counters["plates"] = game.world.Find("materials")->GetComponentsInChildren<PartsEquipmentItemIcon>().Count();
    close();
    for (auto _ : state) {
        open();
        state.PauseTiming();
        close();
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
    auto more = plates[1]->IconButton(),
         less = plates[1]->sceneObject->Find("minusButton")->GetComponent<CustomUIButton>();
    bool isMore = true;
    for (auto _ : state) {
        (isMore ? more : less)->onLongPressBarrage();
        game.world.Frames(1);
        isMore = !isMore;
    }
}
BENCHMARK(HoldMaterial)->Unit(benchmark::kMillisecond);
