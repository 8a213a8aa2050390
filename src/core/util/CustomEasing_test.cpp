/*
 * Checks the easing's end and the shape of its curves. The first test compares stopping at the end
 * with running past it; the second takes every type through three points and then checks that a
 * change of nothing stays nothing. Since the object adds up the time it is given, the order of the
 * calls matters throughout.
 */
#include "core/util/CustomEasing.h"

#include <gtest/gtest.h>

TEST(CustomEasing, EndsExactlyAtItsEndOrFollowsTheCurveBeyondIt)
{
    using enum CustomEasing::eType;
    CustomEasing easing(linear, 10, 20, 1);
    EXPECT_EQ(12.5f, easing.GetCurVal(0.25f));
    EXPECT_TRUE(easing.IsMoving());
    // The argument is the time since the last call: 0.25 + 0.75 reaches the duration of 1, and the
    // flag falls in this same call.
    EXPECT_EQ(20, easing.GetCurVal(0.75f));
    EXPECT_FALSE(easing.IsMoving());

    CustomEasing beyond(linear, 10, 20, 1);
    EXPECT_EQ(25, beyond.GetCurVal(1.5f, true));
    EXPECT_TRUE(beyond.IsMoving());
}

TEST(CustomEasing, CurvesPassThroughTheirPoints)
{
    using enum CustomEasing::eType;
    struct Case { CustomEasing::eType type; float quarter, half, threeQuarters; };
    // From 0 to 1 in 1 second the value is the curve itself, as in 0.25 * 0.25 = 0.0625 for
    // inQuad. The rows check each other: an out curve at a quarter is 1 minus its in curve at
    // three quarters (0.4375 = 1 - 0.5625), and the two outer values of an inOut row add up to 1.
    for (auto [type, quarter, half, threeQuarters] : {
             Case{linear,       0.25f,      0.5f,     0.75f},
             Case{inQuad,       0.0625f,    0.25f,    0.5625f},
             Case{outQuad,      0.4375f,    0.75f,    0.9375f},
             Case{inOutQuad,    0.125f,     0.5f,     0.875f},
             Case{inCubic,      0.015625f,  0.125f,   0.421875f},
             Case{outCubic,     0.578125f,  0.875f,   0.984375f},
             Case{inOutCubic,   0.0625f,    0.5f,     0.9375f},
             Case{inQuart,      0.0039063f, 0.0625f,  0.3164063f},
             Case{outQuart,     0.6835938f, 0.9375f,  0.9960938f},
             Case{inOutQuart,   0.03125f,   0.5f,     0.96875f},
             Case{inSine,       0.0761205f, 0.292893f, 0.6173166f},
             Case{outSine,      0.3826834f, 0.707107f, 0.9238795f},
             Case{inOutSine,    0.1464466f, 0.5f,     0.8535534f},
             Case{inExpo,       0.0055243f, 0.03125f, 0.1767767f},
             Case{outExpo,      0.8232233f, 0.96875f, 0.9944757f},
             Case{inOutExpo,    0.015625f,  0.5f,     0.984375f},
             Case{inCirc,       0.0317542f, 0.133975f, 0.3385622f},
             Case{outCirc,      0.6614378f, 0.866025f, 0.9682458f},
             Case{inOutCirc,    0.0669873f, 0.5f,     0.9330127f},
             Case{inElastic,    -0.0055243f, -0.015625f, 0.0883883f},
             Case{outElastic,   0.9116117f, 1.015625f, 1.0055243f},
             Case{inOutElastic, 0.0119694f, 0.5f,     0.9880306f},
             Case{inBack,       -0.0641366f, -0.0876975f, 0.1825903f},
             Case{outBack,      0.8174097f, 1.0876975f, 1.0641366f},
             Case{inOutBack,    -0.0996818f, 0.5f,    1.0996818f},
             Case{inBounce,     0.0273438f, 0.234375f, 0.5273438f},
             Case{outBounce,    0.4726563f, 0.765625f, 0.9726563f},
             Case{inOutBounce,  0.1171875f, 0.5f,     0.8828125f}}) {
        CustomEasing easing(type, 0, 1, 1);
        SCOPED_TRACE(static_cast<int>(type));
        // Three steps of a quarter, not three times from the start. The tolerance is for the
        // rounded numbers in the table.
        EXPECT_NEAR(quarter, easing.GetCurVal(0.25f), 1e-5);
        EXPECT_NEAR(half, easing.GetCurVal(0.25f), 1e-5);
        EXPECT_NEAR(threeQuarters, easing.GetCurVal(0.25f), 1e-5);

        // With equal ends the change is 0, and it must cancel even the curves that overshoot,
        // exactly and not just nearly.
        CustomEasing still(type, 7, 7, 2);
        EXPECT_EQ(7, still.GetCurVal(0.5f)) << "a value that does not change must not swing";
    }
}
