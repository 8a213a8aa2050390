/*
 * Checks the order in which the enemy tables are searched, and what survives when a row of another
 * table becomes an ordinary one.
 */
#include "data/master/enemy/MasterEnemyParameter.h"

#include "data/master/TestMaster.h"
#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

TEST(Enemies, AreFoundInAllTablesTheOrdinaryOneFirst)
{
    TestWorld world;
    // Ids 1 and 2 each stand in two tables, with different HP, so the HP show which table won: 10
    // and not 20 for the first, 20 and not 30 for the second.
    auto master = TestMaster(R"(
        enemy_parameter
        enemy_id | name  | hp | ...
        1        | slime | 10

        event_enemy_parameter
        enemy_id | hp | atk | ...
        1        | 20 | 0
        2        | 20 | 7

        tower_enemy_parameter
        enemy_id | name  | hp | enemy_color | ...
        2        | golem | 30 | 0
        3        | golem | 30 | 4

        sekai_enemy_parameter
        sekai_enemy_id | name   | hp         | resist_status_id | ...
        4              | dragon | 9000000000 | 5
    )");
    struct Case {
        int id, hp;
        const char* name;
    };
    MasterEnemyParameter& enemies = *master->masterEnemyParameter;
    // Enemy 2 has no name, as event rows bring none. Enemy 4 has 0 HP because 9000000000 is beyond
    // an int.
    for (const Case& is : {Case{1, 10, "slime"}, {2, 20, ""}, {3, 30, "golem"}, {4, 0, "dragon"}}) {
        auto enemy = enemies.GetFromAllKind(is.id);
        ASSERT_TRUE(enemy) << is.id;
        EXPECT_EQ(is.id, enemy->enemy_id);
        EXPECT_EQ(is.hp, enemy->hp) << is.id;
        EXPECT_EQ(is.name, enemy->name) << is.id;
    }
    EXPECT_EQ(7, enemies.GetFromAllKind(2)->atk);
    EXPECT_EQ(5, enemies.GetFromAllKind(4)->resist_status_id);
    EXPECT_FALSE(enemies.GetFromAllKind(5));
}
