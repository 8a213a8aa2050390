/*
 * Checks equipment from its values and recipes to its enhancement and donation limits, each on a
 * small table or a recipe filled by hand. Many cases aim at the edges: empty places, skipped
 * levels, unknown grades and points beyond the highest level.
 */
#include "data/eParamType.h"
#include "data/master/TestMaster.h"
#include "data/master/inventory/MasterEquipmentCraft.h"
#include "data/master/inventory/MasterEquipmentData.h"
#include "data/master/inventory/MasterEquipmentDonation.h"
#include "data/master/inventory/MasterEquipmentEnhanceData.h"
#include "data/master/inventory/MasterUniqueEquipmentCraft.h"
#include "data/master/inventory/MasterUniqueEquipmentData.h"
#include "data/master/inventory/MasterUniqueEquipmentEnhanceData.h"
#include "data/master/inventory/MasterUniqueEquipmentRankup.h"
#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

TEST(Equipment, GivesEachOfItsValuesByKind)
{
    TestWorld world;
    auto master = TestMaster(R"(
        equipment_data
        equipment_id | craft_flg | hp | magic_str | def | accuracy | ...
        101          | 2         | 1  | 2         | 3   | 17.5

        unique_equipment_data
        equipment_id | craft_flg | ...
        130001       | 2
    )");
    auto sword = master->masterEquipmentData->Get(101);
    EXPECT_EQ(3, sword->GetFloatValue(eParamType::DEF));
    EXPECT_EQ(2, sword->GetFloatValue(eParamType::MAGIC_ATK));
    EXPECT_EQ(17.5f, sword->GetFloatValue(eParamType::ACCURACY));
    // Kinds that stand for no value give 0 instead of failing.
    EXPECT_EQ(0, sword->GetFloatValue(eParamType::NONE));
    EXPECT_EQ(0, sword->GetFloatValue(eParamType::INVALID_VALUE));

    Ref<const Master::InterfaceEquipmentData> either = sword;
    EXPECT_TRUE(either->IsEnableCraft());
    // This row has the same craft_flg as the sword, yet can't be crafted: the answer depends on
    // the kind of equipment, not on the flag alone.
    either = master->masterUniqueEquipmentData->Get(130001);
    EXPECT_TRUE(either->IsUnique());
    EXPECT_FALSE(either->IsEnableCraft());
}

TEST(Equipment, IsMadeOfWhatStandsBeforeTheFirstEmptyPlace)
{
    TestWorld world;
    auto master = TestMaster(R"(
        unique_equipment_rankup
        equip_id | unique_equip_rank | reward_type_1 | item_id_1 | consume_num_1 | ...
        130001   | 2                 | 2             | 21        | 6
        130001   | 1                 | 0             | 0         | 6
    )");
    Master::EquipmentCraft recipe;
    // The 0 at index 2 ends the recipe, so item 12 behind it doesn't count, although it has an
    // amount of 3.
    recipe.ConditionEquipmentId = {11, 11, 0, 12, 0, 0, 0, 0, 0, 0};
    recipe.ConsumeNum = {5, 7, 0, 3, 0, 0, 0, 0, 0, 0};
    EXPECT_EQ(2, recipe.GetConditionEquipmentCount());
    // Item 11 stands there twice, with 5 and 7. The first place counts, and the amounts are not
    // added up.
    EXPECT_EQ(5, recipe.GetConsumeNumByItemId(11));
    EXPECT_EQ(0, recipe.GetConsumeNumByItemId(12));
    EXPECT_EQ(0, recipe.GetConditionEquipmentId(3));
    // A negative index is treated as an empty place.
    EXPECT_EQ(0, recipe.GetConditionConsumeNum(-1));

    MasterUniqueEquipmentRankup& rankups = *master->masterUniqueEquipmentRankup;
    // The rows name rank 2 before rank 1, so the highest rank can't depend on which row comes
    // last.
    EXPECT_EQ(2, rankups.GetMaxEquipRank(130001));
    EXPECT_EQ(0, rankups.GetMaxEquipRank(130002));
    EXPECT_EQ(6, rankups.Get(130001, 2)->GetConsumeNumByItemId(21));
    // Rank 1 has an amount but no item, and the item id alone decides whether a place is filled.
    EXPECT_EQ(0, rankups.Get(130001, 1)->GetConditionEquipmentCount());
}

TEST(Enhancement, CountsThePointsFromLevelToLevel)
{
    TestWorld world;
    auto master = TestMaster(R"(
        equipment_enhance_data
        promotion_level | equipment_enhance_level | needed_point | total_point
        1 | 1 | 10 | 10
        1 | 2 | 20 | 30
        1 | 3 | 30 | 60
        1 | 4 | 40 | 100
        1 | 5 | 50 | 150
        3 | 1 | 10 | 10
        3 | 3 | 30 | 40
    )");
    // Grade 1 of the table is grade 0 here, and grade 3 is grade 2.
    const InterfaceEquipmentEnhanceData& data = *master->masterEquipmentEnhanceData;
    EXPECT_EQ((List<int>{10, 20, 30, 40, 50}), data[0]);
    EXPECT_EQ(5, data.LevelMax(0));
    // The totals 10, 30, 60, 100 and 150 less 25, with the first raised from -15 to 0. The target
    // of 2 doesn't shorten the list of ordinary equipment.
    EXPECT_EQ((List<int>{0, 5, 35, 75, 125}), data.RequirePtList(0, 25, 2));
    EXPECT_EQ(125, data.RequirePt(0, 25, -1));
    // 150 - 200: the surplus shows as a negative number here, unlike in the list.
    EXPECT_EQ(-50, data.RequirePt(0, 200, -1));
    // There is no level 6, which gives 0 just as if nothing were missing.
    EXPECT_EQ(0, data.RequirePt(0, 0, 6));
    EXPECT_EQ(0, data.ResultLevel(0, 9));
    EXPECT_EQ(1, data.ResultLevel(0, 29));
    EXPECT_EQ(2, data.ResultLevel(0, 30));

    EXPECT_EQ(0, data.ResultLevel(1, 50)) << "nothing of this grade can be enhanced";
    EXPECT_EQ(0, data.RequirePt(1, 0, 1));
    EXPECT_TRUE(data[1].IsEmpty());
    // Unlike the other queries, this one needs the grade to exist.
    EXPECT_THROW(data.LevelMax(1), ReferenceError);

    // Level 3 needs 40 points, so 39 leave the equipment at level 1.
    EXPECT_EQ(1, data.ResultLevel(2, 39));   // there is no second level
    EXPECT_EQ(0, data.RequirePt(2, 0, 2));
}

TEST(Enhancement, OfUniqueEquipmentBeginsWithLevelOneAndCostsGold)
{
    TestWorld world;
    auto master = TestMaster(R"(
        unique_equipment_enhance_data
        equip_slot | enhance_level | needed_point | total_point | needed_mana | rank
        1 | 1 | 0  | 0   | 0 | 1
        1 | 2 | 10 | 10  | 5 | 1
        1 | 3 | 20 | 30  | 6 | 1
        1 | 4 | 30 | 60  | 7 | 2
        1 | 5 | 40 | 100 | 8 | 2
    )");
    MasterUniqueEquipmentEnhanceData& data = *master->masterUniqueEquipmentEnhanceData;
    EXPECT_EQ(5, data.LevelMax(0));
    // The last level of rank 1 is 3 and that of rank 2 is 5. A rank without rows falls back to
    // level 1.
    EXPECT_EQ(3, data.LimitLevel(0, 1));
    EXPECT_EQ(5, data.LimitLevel(0, 2));
    EXPECT_EQ(1, data.LimitLevel(0, 3));
    EXPECT_EQ(1, data.ResultLevel(0, 0));
    EXPECT_EQ(3, data.ResultLevel(0, 30));
    // The leading 0 is for the present level. Levels 1 to 3 follow, with totals 0, 10 and 30 less
    // the 15 points at hand.
    EXPECT_EQ((List<int>{0, 0, 0, 15}), data.RequirePtList(0, 15, 3));
    EXPECT_EQ((List<int>{0, 0, 0, 15, 45, 85}), data.RequirePtList(0, 15, -1));
    // These are the plain steps of the levels of rank 1, again behind a leading 0.
    EXPECT_EQ((List<int>{0, 0, 10, 20}), data.RequireNeededPtListLessThenRank(0, 1));
    // Going from 15 to 35 points, 15 of them fall into the step to level 3 at 6 gold each, and 5
    // into the step to level 4 at 7 each.
    EXPECT_EQ(15 * 6 + 5 * 7, data.RequireCost(0, 15, 20));
    // 100 points are already the highest level, so further points cost nothing.
    EXPECT_EQ(0, data.RequireCost(0, 100, 10));
}

TEST(EquipmentDonation, IsLimitedByTheNextLevelThatTheTableNames)
{
    TestWorld world;
    auto master = TestMaster("equipment_donation\nteam_level | ...\n10\n20\n30");
    // A row applies up to and including its own level, so 10 still gets row 10, while 11 moves on
    // to row 20.
    for (auto [level, row] : {std::pair{1, 10}, {10, 10}, {11, 20}, {30, 30}})
        EXPECT_EQ(row, master->masterEquipmentDonation->GetFromTeamLevel(level)->TeamLevel);
    EXPECT_FALSE(master->masterEquipmentDonation->GetFromTeamLevel(31));
}
