/*
 * Makes enemies, raid bosses and summoned units from a small set of master tables written out as
 * text, and compares their levels, skills and HP with what the rows should give. The tables are
 * set up first, since the functions under test read them. One summoner then calls two units
 * through two actions of the same skill, which covers both ways of reading an action.
 */
#include "battle/unit/CreateUnitParameter.h"

#include "data/UnitParameter.h"
#include "data/master/TestMaster.h"
#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

// Keeps the order of the skills and also those at level 0, so a comparison notices a skill that is
// missing, added or moved.
static std::vector<std::pair<int, int>> LevelsOf(const List<SkillLevelInfo>& skills)
{
    std::vector<std::pair<int, int>> levels;
    for (const SkillLevelInfo& skill : skills)
        levels.emplace_back(skill.SkillId, skill.SkillLevel);
    return levels;
}
using Levels = std::vector<std::pair<int, int>>;

TEST(UnitsOfNobody, AreMadeOfTheMasterData)
{
    TestWorld world;
    TestMaster(R"(
        unit_data
        unit_id | unit_name | ...
        100101  | Lissel
        200101  | Fluffit
        400101  | Moth
        400201  | Half

        unit_status_coefficient
        coefficient_id | overall_coefficient | ...
        1              | 1

        unit_rarity
        unit_id | rarity | hp | hp_growth | ...
        400101  | 3      | 30 | 1
        400101  | 5      | 50 | 1
        400201  | 3      | 40 | 1

        unit_skill_data
        unit_id | union_burst | main_skill_1 | main_skill_2 | main_skill_3 | ...
        100101  | 11          | 12           | 0            | 0
        200101  | 21          | 22           | 0            | 23
        400101  | 41          | 42           | 43           | 0
        400201  | 0           | 0            | 0            | 0

        skill_data
        skill_id | action_1 | action_2 | ...
        12       | 1201     | 1202

        skill_action
        action_id | action_type | action_detail_1 | action_detail_2 | action_value_4 | ...
        1201      | 15          | 0               | 400101          | 500
        1202      | 51          | 400201          | 0               | 1004

        unlock_skill_data
        unlock_skill | promotion_level
        201          | 1
        202          | 4

        enemy_parameter
        enemy_id | unit_id | level | hp  | union_burst_level | main_skill_lv_1 | main_skill_lv_2 | main_skill_lv_3 | ...
        2001003  | 200101  | 3     | 800 | 6                 | 7               | 8               | 9

        sekai_enemy_parameter
        sekai_enemy_id | unit_id | level | hp         | ...
        9001001        | 200101  | 90    | 9000000000
        9001002        | 200101  | 90    | plenty
    )");
    using namespace UnitUtility;
    Shared<UnitData> enemy = CreateUnitParameterFromEnemyParameter(2001003)->UniqueData;
    EXPECT_EQ(3, enemy->UnitLevel);
    EXPECT_EQ(800, enemy->TotalHp());
    EXPECT_EQ((Levels{{21, 6}}), LevelsOf(enemy->UnionBurst));
    // The second place has no skill, so its level 8 goes unused and 23 keeps the 9 of the third
    // place.
    EXPECT_EQ((Levels{{22, 7}, {23, 9}}), LevelsOf(enemy->MainSkill));
    // Nine billion doesn't fit into 32 bits, whose signed limit is 2,147,483,647, so this fails if
    // the HP pass through an int on their way.
    EXPECT_EQ(9'000'000'000, CreateUnitParameterFromEnemyParameterForSekai(9001001)->UniqueData->TotalHp());
    // This row exists, but its HP are the word "plenty"; the enemy 5 below has no row at all.
    EXPECT_THROW(CreateUnitParameterFromEnemyParameterForSekai(9001002), std::runtime_error);
    EXPECT_THROW(CreateUnitParameterFromEnemyParameter(5), std::runtime_error);

    // Five stars by the skill, the rank of its summoner, and the values of the skill's level: 50 + 20 + 1
    auto lissel = MakeShared<UnitData>();
    lissel->Id = 100101;
    lissel->UnitRarity = 3;
    // Rank 1 opens the first main skill of a summoned unit but not the second, which asks for rank
    // 4.
    lissel->PromotionLevel = 1;
    // Skill 12 has both actions: 1201 calls 400101 by its second detail, 1202 calls 400201 by its
    // first.
    lissel->MainSkill = {{.SkillId = 12, .SkillLevel = 20}};
    UnitParameter summoner(lissel);
    Shared<UnitData> summoned = CreateSummonUnitParameter(summoner, 400101, 25)->UniqueData;
    // The level is the one asked for, while the HP below follow the level 20 of the skill.
    EXPECT_EQ(25, summoned->UnitLevel);
    EXPECT_EQ(71, summoned->TotalHp());
    EXPECT_EQ((Levels{{41, 25}}), LevelsOf(summoned->UnionBurst));
    // 43 is known but closed, so it stays at 0; the empty third place is gone.
    EXPECT_EQ((Levels{{42, 25}, {43, 0}}), LevelsOf(summoned->MainSkill));
    // Three stars give 40, and 20 and 1 are added as before. The 1004 in the action isn't read for
    // a division; it would mean ten stars and rank 4.
    EXPECT_EQ(61, CreateSummonUnitParameter(summoner, 400201, 25)->UniqueData->TotalHp());   // as many stars as whom it was part of
    // The unit 200101 exists and has skills, but no action of this summoner calls it.
    EXPECT_THROW(CreateSummonUnitParameter(summoner, 200101, 25), std::runtime_error);
}
