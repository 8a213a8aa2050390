/*
 * Runs a table of costs and sums through the level count and the progress, then checks the sum of
 * all costs once.
 */
#include "outgame/equipment/EnchantSteps.h"

#include <gtest/gtest.h>

TEST(EnchantSteps, CountALevelAsSoonAsItsPointsAreThere)
{
    struct Case {
        List<int> needed;
        int points, level, inLevel, ofLevel;
    };
    // A cost counts as met when it is equalled: of {20, 40}, 19 points are still level 0, while 20
    // are level 1 with 0 of 40.
    for (const auto& [needed, points, level, inLevel, ofLevel] : {
             Case{{20, 40}, 0, 0, 0, 20},
             Case{{20, 40}, 19, 0, 19, 20},
             Case{{20, 40}, 20, 1, 0, 40},
             Case{{20, 40}, 60, 2, 40, 40},
             Case{{20, 40}, 75, 2, 55, 40},   // more than it takes
             Case{{0, 40}, 0, 1, 0, 40},      // unique equipment begins with level 1
             Case{{}, 5, 0, 5, 0},
         }) {
        EnchantSteps steps{needed};
        EXPECT_EQ(level, steps.Level(points)) << points;
        EXPECT_EQ(inLevel, steps.ProgressOf(points).points) << points;
        EXPECT_EQ(ofLevel, steps.ProgressOf(points).needed) << points;
    }
    EXPECT_EQ(60, (EnchantSteps{{20, 40}}.PointsToTop()));
}
