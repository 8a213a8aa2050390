/*
 * Checks easing, curve points and the angle of an aim against fixed numbers. A choice of ease
 * types is sampled at a quarter and at three quarters of the way, and those that ease at both ends
 * also in the middle.
 */
#include "ui/util/MotionUtils.h"

#include <gtest/gtest.h>

TEST(MotionUtils, EasesAlongItsCurves)
{
    using enum MotionUtils::EaseType;
    struct Case { MotionUtils::EaseType type; float quarter, threeQuarters; };
    for (auto [type, quarter, threeQuarters] : {
             Case{linear,         0.25f,       0.75f},
             Case{easeInSine,     0.0761205f,  0.6173166f},
             Case{easeInQuint,    0.0009766f,  0.2373047f},
             Case{easeInExpo,     0.0055243f,  0.1767767f},
             Case{easeInBack,     -0.0641366f, 0.1825903f},
             Case{easeOutSine,    0.3826834f,  0.9238795f},
             Case{easeOutCubic,   0.578125f,   0.984375f},
             Case{easeOutExpo,    0.8232233f,  0.9944757f},
             Case{easeOutBack,    0.8174097f,  1.0641366f},
             Case{easeInOutQuad,  0.125f,      0.875f},
             Case{easeInOutQuint, 0.015625f,   0.984375f},
             Case{easeInOutExpo,  0.015625f,   0.984375f},
             Case{easeInOutBack,  -0.0328125f, 1.0328125f}}) {
        EXPECT_NEAR(quarter, MotionUtils::GetEase(0.25f, type), 1e-5) << static_cast<int>(type);
        EXPECT_NEAR(threeQuarters, MotionUtils::GetEase(0.75f, type), 1e-5) << static_cast<int>(type);
    }
    // By their place in the enum, 15 to 21 are the easeInOut types, so a type put in before them
    // shifts these bounds. Their halves meet at 0.5.
    for (int type = 15; type <= 21; type++)
        EXPECT_NEAR(0.5f, MotionUtils::GetEase(0.5f, MotionUtils::EaseType{type}), 1e-6) << type;
}

TEST(MotionUtils, CurvesRunFromTheFirstToTheLastPoint)
{
    // The middle point has t = 0.5 and the weights 1/4, 1/2, 1/4: x = 0.5 * 1 + 0.25 * 2 = 1, y =
    // 0.5 * 1.
    EXPECT_EQ((List<Vector3>{{0, 0}, {1, 0.5f}, {2, 0}}), MotionUtils::GetBezierQuad({0, 0}, {1, 1}, {2, 0}, 3));
    EXPECT_EQ((List<Vector3>{{0, 0}, {1.5f, 0.75f}, {3, 0}}),
              MotionUtils::GetBezierCubic({0, 0}, {1, 1}, {2, 1}, {3, 0}, 3));
    // The way is (-1, 1), which is 135 degrees counterclockwise from the x axis.
    EXPECT_FLOAT_EQ(135, MotionUtils::GetAim({1, 1}, {0, 2}));
}
