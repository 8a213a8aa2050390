#include "data/UnitStatus.h"

#include "data/UnitDataForView.h"
#include "data/UnitParameter.h"
#include "data/master/TestMaster.h"
#include "data/master/unit/MasterUnitData.h"
#include "data/master/unit/MasterUnitStatusCoefficient.h"
#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

using namespace UnitUtility;

// All numbers expected here were worked out by hand.

TEST(UnitStatus, RoundsHalvesUpAndForgivesTheLastDigit)
{
    struct Case {
        float value;
        int rounded;
    };
    for (auto [value, rounded] : {Case{10.5f, 11}, {10.49999f, 11}, {10.49f, 10}, {10, 10}, {-1.5f, -1}, {-0.4f, 0}})
        EXPECT_EQ(rounded, UnitUtility::round(value)) << value;
    EXPECT_EQ(600001, UnitUtility::round(600000));   // there the tolerance is more than a half
}

TEST(UnitStatus, GrowsWithLevelStarsAndRank)
{
    TestWorld world;
    TestMaster(R"(
        unit_rarity
        unit_id| rarity| hp   | hp_growth| atk | atk_growth| dodge| dodge_growth| life_steal| life_steal_growth| ...
        100101 | 3     | 500.5| 52.25    | 20.1| 3.3       | 1    | 0.5         | 1         | 16777216

        unit_promotion_status
        unit_id | promotion_level | hp     | atk | dodge | life_steal | ...
        100101  | 4               | 120.25 | 7   | 2     | 1
    )");
    struct Case {
        eParamType type;
        int level, rarity, rank, value;
    };
    for (const Case& is : {
             // 10 x 52.25 + 500.5 + 120.25, and once more 4 x 52.25 for the rank: 1352.25
             Case{eParamType::HP, 10, 3, 4, 1352},
             // 10 x 3.3 + 20.1 + 7 + 4 x 3.3 = 73.3
             {eParamType::ATK, 10, 3, 4, 73},
             // 10 x 0.5 + 1 + 2 = 8: the rank counts only for the first six
             {eParamType::DODGE, 10, 3, 4, 8},
             // rank 1 has no row: 52.25 + 500.5 + 52.25 = 605
             {eParamType::HP, 1, 3, 1, 605},
             // Single precision loses each 1 beside 2^24 = 16777216. Added the other way round it would be 2 more.
             {eParamType::LIFE_STEAL, 1, 3, 4, 16777216 + 1},
             // without a row for its stars only the rank is left
             {eParamType::HP, 10, 2, 4, 120},
             {eParamType::NONE, 10, 3, 4, 0},
             {eParamType::INVALID_VALUE, 10, 3, 4, 0},
         })
        EXPECT_EQ(is.value, CalcUnitBaseParameter(is.type, 100101, is.level, is.rarity, is.rank)) << NameOf(is.type);
    EXPECT_THROW(CalcUnitBaseParameter(eParamType::HP, 100101, 1, 3, 5), ReferenceError);   // no such rank
}

TEST(UnitStatus, AddsWhatIsWornEachPieceRoundedUp)
{
    TestWorld world;
    TestMaster(R"(
        equipment_data
        equipment_id | hp    | atk | ...
        101          | 10.25 | 3
        102          | 20.25 | 0
        999999       | 1000  | 0

        equipment_enhance_rate
        equipment_id | hp  | ...
        101          | 2.3

        unique_equipment_data
        equipment_id | hp | ...
        130011       | 7

        unique_equipment_enhance_rate
        equipment_id | hp  | ...
        130011       | 1.1
    )");
    // 10.25 + 5 (2 x 2.3 = 4.6) + 20.25 = 35.5, so 36. The others aren't worn, unknown, or exist nowhere.
    List<EquipSlot> slots{{101, true, 2}, {102, true, 5}, {101, false, 5}, {999999, true}, {103, true}};
    EXPECT_EQ(36, CalcEquipParameter(eParamType::HP, slots, {}));
    EXPECT_EQ(3, CalcEquipParameter(eParamType::ATK, slots, {}));
    // Unique equipment begins with level 1, which adds nothing; level 3 adds 3 (2 x 1.1 = 2.2).
    EXPECT_EQ(7, CalcEquipParameter(eParamType::HP, {}, {{130011, true, 1}}));
    EXPECT_EQ(10, CalcEquipParameter(eParamType::HP, {}, {{130011, true, 3}}));
}

TEST(UnitStatus, OfAUnitNotOwnedCountsAllEquipmentUpToItsRank)
{
    TestWorld world;
    TestMaster(R"(
        unit_rarity
        unit_id | rarity | hp  | hp_growth | ...
        100101  | 3      | 100 | 10

        unit_promotion
        unit_id | promotion_level | equip_slot_1 | equip_slot_2 | equip_slot_3 | ...
        100101  | 1               | 101          | 102          | 999999
        100101  | 2               | 101          | 103          | 0
        100101  | 3               | 102          | 102          | 102

        equipment_data
        equipment_id | promotion_level | hp | atk | ...
        101          | 1               | 20 | 0
        102          | 1               | 5  | 0
        103          | 2               | 50 | 0

        equipment_enhance_rate
        equipment_id | hp  | ...
        101          | 2
        102          | 1
        103          | 3.3

        equipment_enhance_data
        promotion_level | equipment_enhance_level | needed_point | total_point
        1 | 1 | 10 | 10
        2 | 1 | 10 | 10
        2 | 2 | 10 | 20
    )");
    // 5 x 10 + 100 and 2 x 10 for the rank, then 20 + 5 of rank 1 as it is, and of rank 2 with all enhancements:
    // 20 + 1 x 2, and 50 + 7 (2 x 3.3 = 6.6)
    EXPECT_EQ(150 + 20 + 25 + 22 + 57, CalcParameterNotHaveUnit(eParamType::HP, 100101, 5, 3, 2));
}

TEST(UnitStatus, ValuesAreFoundByTheirKindNotByTheirPlace)
{
    StatusParam status{1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17};
    StatusParamShort bonus{1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14, 15, 16, 17};
    using enum eParamType;
    struct Case {
        eParamType type;
        int status, bonus;
    };
    for (auto [type, inStatus, inBonus] :
         {Case{HP, 1, 1}, {ATK, 2, 2}, {DEF, 3, 3}, {MAGIC_ATK, 4, 4}, {MAGIC_DEF, 5, 5}, {PHYSICAL_CRITICAL, 6, 6},
          {MAGIC_CRITICAL, 7, 7}, {WAVE_HP_RECOVERY, 8, 8}, {WAVE_ENERGY_RECOVERY, 9, 9}, {HP_RECOVERY_RATE, 10, 10},
          {PHYSICAL_PENETRATE, 11, 11}, {MAGIC_PENETRATE, 12, 12}, {LIFE_STEAL, 13, 13}, {DODGE, 14, 14},
          {ENERGY_REDUCE_RATE, 15, 16}, {ENERGY_RECOVERY_RATE, 16, 15}, {ACCURACY, 17, 17}, {NONE, 0, 0},
          {INVALID_VALUE, 0, 0}, {eParamType(18), 0, 0}}) {
        EXPECT_EQ(inStatus, status.GetParam(type)) << NameOf(type);
        EXPECT_EQ(inBonus, bonus.GetParam(type)) << NameOf(type);
    }
}

// A unit with four or five stars, and how much each value counts
static Ref<MasterDataManager> PowerMaster(const std::string& more = "")
{
    auto master = TestMaster(R"(
        unit_rarity
        unit_id | rarity | hp  | hp_growth | atk | atk_growth | ...
        100101  | 4      | 100 | 20        | 8   | 2
        100101  | 5      | 100 | 20        | 8   | 2
    )" + more);
    Master::UnitStatusCoefficient row;
    row.coefficient_id = 1;
    row.hp_coefficient = 0.5;
    row.atk_coefficient = 2;
    row.skill_lv_coefficient = 3.5;
    row.exskill_evolution_coefficient = 2;
    row.skill1_evolution_coefficient = 4;
    row.skill1_evolution_slv_coefficient = 1.5;
    row.overall_coefficient = 1.5;
    master->masterUnitStatusCoefficient->Add(row);
    return master;
}

TEST(UnitPower, SumsUpStatusAndSkills)
{
    TestWorld world;
    PowerMaster();
    UnitData unit;
    unit.UnitParam = MakeShared<UnitParam>();
    unit.UnitParam->EquipParam.Hp = 30;
    unit.BonusParam = MakeShared<StatusParamShort>();
    unit.BonusParam->Hp = 50;
    unit.UnionBurst = {{1001001, 10}};
    unit.MainSkill = {{1001002, 8}, {1001012, 6}};   // a 1 in the tens: the evolved form
    unit.ExSkill = {{1001501, 3}, {1001502, 0}};
    unit.FreeSkill = {{1001601, 4}};
    // HP 10 x 20 + 100 + 20 + 30 + 50 = 400, half of it: 200. Attack 10 x 2 + 8 + 2 = 30, twice: 60.
    // Skills 10 + 8 + (6 x 1.5 + 4) + (3 + 2) + 0 + 4 = 40, times 3.5: 140. Together 400, and 400 ^ 1.5 = 8000.
    EXPECT_EQ(8000, CalcOverall(100101, 10, 5, 1, unit));
    // With four stars the special skill lacks its 2: 393 ^ 1.5 = 393 x 19.8242 = 7790.9
    EXPECT_EQ(7791, CalcOverall(100101, 10, 4, 1, unit));
}

TEST(UnitPower, OfEnemiesCountsSkillsPlainly)
{
    TestWorld world;
    PowerMaster();
    StatusParam status;
    status.Hp = 145;
    status.Atk = 50;
    UnitData enemy;
    enemy.UnitRarity = 5;
    enemy.UnionBurst = {{1, 5}};
    enemy.MainSkill = {{1001012, 6}};
    enemy.ExSkill = {{2, 2}};
    // 145 / 2 + 2 x 50 + 3.5 x (5 + 6 + 2 + 2) = 72.5 + 100 + 52.5 = 225, and 225 ^ 1.5 = 3375
    EXPECT_EQ(3375, calcOverallEnemy(status, enemy));
}

// 2^24 + 1 + 1 is 2^24 in single precision, and 1 + 1 + 2^24 is 2 more. (Numbers of this size are rounded up by 1.)
TEST(UnitPower, AddsAccuracyLastForUnitsAndEarlyForEnemies)
{
    TestWorld world;
    Master::UnitStatusCoefficient row;
    row.coefficient_id = 1;
    row.life_steal_coefficient = row.wave_hp_recovery_coefficient = row.accuracy_coefficient = 1;
    row.overall_coefficient = 1;
    TestMaster()->masterUnitStatusCoefficient->Add(row);
    StatusParam status;
    status.LifeSteal = status.WaveHpRecovery = 1;
    status.Accuracy = 16777216;
    UnitData unit;
    unit.UnitParam = MakeShared<UnitParam>(UnitParam{{}, status});
    EXPECT_EQ(16777218 + 1, CalcOverall(100101, 1, 1, 1, unit));
    EXPECT_EQ(16777216 + 1, calcOverallEnemy(status, unit));
}

TEST(UnitStatus, IsWorkedOutOnceAUnitMeetsItsMasterData)
{
    TestWorld world;
    PowerMaster(R"(
        unit_data
        unit_id | unit_name | ...
        100101  | Lissel
        200101  | Fluffit

        enemy_parameter
        enemy_id | unit_id | hp  | atk | level | resist_status_id | ...
        2001003  | 200101  | 800 | 0   | 3     | 7

        sekai_enemy_parameter
        sekai_enemy_id | unit_id | hp         | ...
        9001001        | 200101  | 9000000000
    )");
    auto unit = MakeShared<UnitData>();
    unit->Id = 100101;
    unit->UnitLevel = 10;
    unit->UnitRarity = 5;
    unit->PromotionLevel = 1;
    UnitParameter parameter(unit);
    EXPECT_EQ("Lissel", parameter.MasterData->UnitName);
    EXPECT_EQ(320, unit->TotalHp());   // 10 x 20 + 100 + 20
    EXPECT_EQ(30, unit->TotalAtk());
    EXPECT_EQ(3263, unit->Power);   // (160 + 60) ^ 1.5 = 220 x 14.8324 = 3263.1
    unit->Power = 12345;
    parameter.CalcUnitData();
    EXPECT_EQ(12345, unit->Power);   // as the server told it

    // As it would be with one star less, or summoned by a skill of level 1: 20 + 100 + 20
    EXPECT_EQ(4, unit->CreateRarityUpUnitDataForView(4)->UnitRarity);
    EXPECT_EQ(5, unit->UnitRarity);
    SummonSkillData summon{1, 1, 4, 1, 100101};
    CalcParamAndSkill(*unit, &summon, false);
    EXPECT_EQ(140, unit->TotalHp());
    EXPECT_EQ(10, unit->UnitLevel);

    auto enemy = MakeShared<UnitData>();
    enemy->Id = 2001003;
    UnitParameter slime(enemy);
    EXPECT_EQ("Fluffit", slime.MasterData->UnitName);
    EXPECT_EQ(800, enemy->TotalHp());
    EXPECT_EQ(7, enemy->ResistStatusId);
    EXPECT_EQ(8000, enemy->Power);   // (800 / 2) ^ 1.5

    auto boss = MakeShared<UnitData>();
    boss->Id = 9001001;
    UnitParameter raid(boss);
    EXPECT_EQ(9000000000, boss->TotalHp());

    auto nobody = MakeShared<UnitData>();
    nobody->Id = 8000000;
    EXPECT_THROW(UnitParameter{nobody}, std::runtime_error);
}
