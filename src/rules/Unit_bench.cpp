// What the units' rules cost for 200 units with all their equipment.
#include "data/UnitStatus.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitPromotion.h"
#include "engine/scene/TestWorld.h"
#include "outgame/title/DataUtility.h"
#include "rules/TestPlayer.h"
#include "rules/UnitNotification.h"

#include <benchmark/benchmark.h>

struct ManyUnits {
    ManyUnits()
    {
        master->CreateInstance();
        DataUtility::OpenMasterData();
    }

    // The content has 24 units; what is worn is theirs.
    UnitData Make(int id, int i) const
    {
        int knownId = 100101 + i % 24 * 100, rank = 1 + i % 4;
        UnitData unit = TestUnit(id, 1 + i / 2, 1 + i % 5, id == knownId ? rank : 1);
        for (int equipmentId : master->masterUnitPromotion->Get(knownId, rank)->equip_slot)
            unit.EquipSlot.Add({equipmentId, (equipmentId + i) % 3 != 0, i % 2});
        unit.UnionBurst = {{1, 10}};
        unit.MainSkill = {{2, 10}, {3, 10}};
        return unit;
    }

    TestWorld world;
    Ref<MasterDataManager> master = SceneObject::Create("MasterDataManager")->AddComponent<MasterDataManager>();
};

// Must stay below 5 ms.
static void StatusAndPower(benchmark::State& state)
{
    ManyUnits units;
    List<UnitData> list;
    for (int i = 0; i < 200; i++)
        list.Add(units.Make(100101 + i % 24 * 100, i));
    for (auto _ : state)
        for (UnitData& unit : list)
            UnitUtility::CalcParamAndSkill(unit, nullptr, true);
}
BENCHMARK(StatusAndPower)->Unit(benchmark::kMillisecond);

// After every answer that changes what the player has: here 2000 kinds of items and 40 of equipment
static void UnitBadges(benchmark::State& state)
{
    ManyUnits units;
    TestPlayer player(100, 100000);
    for (int i = 0; i < 200; i++)
        player.AddUnit(units.Make(100101 + i * 100, i));
    for (int i = 0; i < 2000; i++)
        player.HoldItems(i < 3 ? 20001 + i : 500000 + i, 5);
    for (int i = 0; i < 40; i++)
        player.HoldEquipment(100011 + i % 8 + i / 8 * 10, i % 3);
    for (auto _ : state)
        UnitUtility::UpdateUnitNotification(UnitDefine::UnitNotificationType::ALL, 0, -1, true);
}
BENCHMARK(UnitBadges)->Unit(benchmark::kMillisecond);
