/*
 * Checks the levels and gauges of results against two small tables, first for one unit at a time,
 * then for a whole result, including one with too many units.
 */
#include "data/ExpStatus.h"

#include "data/master/TestMaster.h"
#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

TEST(LevelsOfAResult, FillTheGaugeOfTheLevelThatWasReached)
{
    TestWorld world;
    TestMaster(R"(
        experience_unit
        unit_level | total_exp
        1          | 0
        2          | 10
        3          | 30
        4          | 60
        5          | 100

        love_chara
        love_level | total_love | ...
        1          | 0
        2          | 50
    )");
    struct Case { int start, total, level, progress, upgrade; float ratio; };
    // 35 points are 5 past level 3, two levels up. 250 is cut to 99, which is 39 past level 4. 29
    // is short of level 3's 30, yet the starting level holds with no progress.
    for (auto [start, total, level, progress, upgrade, ratio] : {
             Case{1, 35, 3, 5, 2, 5 / 30.0f}, Case{3, 250, 4, 39, 1, 39 / 40.0f}, Case{3, 29, 3, 0, 0, 0}}) {
        ExpStatus unit;
        unit.Parse({start, total, 100101, 0}, ExpStatus::NextExpType::UNIT);
        EXPECT_EQ(std::tuple(level, progress, upgrade, ratio),
                  std::tuple(unit.Level, unit.Progress, unit.Upgrade, unit.ExpRatio)) << total;
    }
    // 12 points reach level 2 at 10. A bond of 20 is 20/50 of level 1, and one of 70 is cut to 50.
    LevelInfo result{nullptr, {GaugeInfo{1, 12}}, {GaugeInfo{1, 20}, GaugeInfo{2, 70}}};
    auto levels = result.ParsedLevelParam();
    EXPECT_FALSE(levels->Team || levels->Unit[1]);
    EXPECT_EQ(2, levels->Unit[0]->Level);
    EXPECT_FLOAT_EQ(0.4f, levels->Love[0]->Ratio);
    EXPECT_EQ(std::pair(2, 0), std::pair(levels->Love[1]->Level, levels->Love[1]->Progress)) << "the last one is reached";
    // Five more make six units, one too many for the slots.
    result.Unit.AddRange({{}, {}, {}, {}, {}});
    EXPECT_THROW(result.ParsedLevelParam(), std::runtime_error);
}
