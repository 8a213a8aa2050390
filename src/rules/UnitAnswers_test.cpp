/*
 * Checks that putting on the last held piece also refreshes the slot of another unit that wants
 * the same one.
 */
#include "rules/UnitAnswers.h"

#include "data/UnitDefine.h"
#include "data/master/TestMaster.h"
#include "engine/scene/TestWorld.h"
#include "rules/TestPlayer.h"

#include <gtest/gtest.h>

TEST(UnitEquip, TakesThePieceFromAllWhoWantedIt)
{
    TestWorld world;
    TestMaster(R"(
        equipment_data
        equipment_id | craft_flg | require_level | ...
        101          | 0         | 1
    )");
    TestPlayer player(10, 0);
    // One piece for two units: once 100101 wears it, nothing is left for 100201.
    player.HoldEquipment(101, 1);
    for (int id : {100101, 100201})
        player.AddUnit(TestUnit(id, 1)).EquipSlot = {{101}};

    auto dressed = MakeShared<UnitData>(TestUnit(100101, 1));
    dressed->EquipSlot = {{101, true}};
    TaskImplUtility::CommonUnitEquipTask({dressed, {.Id = 101, .Stock = 0}});

    auto status = [&](int unitId) {
        const UnitData& unit = *player.user->UnitParameterDictionary[unitId]->UniqueData;
        return UnitDefine::UnitEquipmentStatus(unit.EquipSlot[0].Status);
    };
    using enum UnitDefine::UnitEquipmentStatus;
    EXPECT_EQ(0, player.user->SearchPossession(eInventoryType::Equip, 101));
    EXPECT_EQ(EQUIPPED, status(100101));
    // None is held and crafting is off, so getRecipe stops at the piece itself, before anything is
    // made.
    EXPECT_EQ(NO_POSSESION_CANNOT_CRAFT, status(100201));
}
