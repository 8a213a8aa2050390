/*
 * Checks how far Clamp lets a ground go, with the middle at zero and away from it, and with a
 * ground smaller than the screen.
 */
#include "modes/dungeon/course/DungeonCourseController.h"

#include <gtest/gtest.h>

TEST(DungeonCourse, NeverShowsWhatLiesBesideIt)
{
    // Halves, which leave 160 sideways and 790 up and down; a middle at -200 moves the upper end
    // to 990.
    constexpr Vector2 GROUND{800, 1150}, SCREEN{640, 360};
    struct Case {
        Vector2 wanted, middle, expected;
    };
    for (auto [wanted, middle, expected] : {Case{{10, -20}, {}, {10, -20}}, Case{{500, 2000}, {}, {160, 790}},
                                            Case{{-500, -2000}, {}, {-160, -790}}, Case{{0, 900}, {0, -200}, {0, 900}},
                                            Case{{0, 1200}, {0, -200}, {0, 990}}})
        EXPECT_EQ(expected, DungeonCourseController::Clamp(wanted, middle, GROUND, SCREEN));
    EXPECT_EQ((Vector2{0, 0}), DungeonCourseController::Clamp({50, 50}, {}, {300, 200}, SCREEN)) << "a small one stands still";
}
