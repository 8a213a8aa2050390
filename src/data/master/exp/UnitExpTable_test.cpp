/*
 * Checks on small text tables how the experience between levels is worked out, and what the last
 * level, a missing level and a gap give.
 */
#include "data/master/TestMaster.h"
#include "data/master/exp/MasterExperienceUnit.h"
#include "data/master/exp/MasterLoveChara.h"
#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

TEST(Experience, TellsWhatIsMissingToTheNextLevel)
{
    TestWorld world;
    auto master = TestMaster(R"(
        experience_unit
        unit_level | total_exp
        1          | 0
        2          | 10
        3          | 30

        love_chara
        love_level | total_love | unlocked_class | ...
        2          | 50         | 1
        4          | 90         | 2
    )");
    MasterExperienceUnit& levels = *master->masterExperienceUnit;
    EXPECT_EQ(10, levels[1]->next_exp);
    EXPECT_EQ(20, levels[2]->next_exp);
    EXPECT_EQ(0, levels[3]->next_exp);
    // A level outside the table is null, not an empty entry.
    EXPECT_FALSE(levels[4]);
    EXPECT_EQ(2, levels.LevelMax());
    EXPECT_EQ(3, levels.LimitMaxLevel());
    // Level 3 is missing, so level 4 finds no predecessor, and level 2 keeps 0 rather than 40.
    EXPECT_EQ(0, (*master->masterLoveChara)[2]->next_exp);
    EXPECT_EQ(2, (*master->masterLoveChara)[4]->unlocked_class);
}
