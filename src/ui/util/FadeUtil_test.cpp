/*
 * Steps the world in quarter seconds, which are exact in binary, and compares the values that a
 * fade hands out and those that the cross fade computes.
 */
#include "ui/util/FadeUtil.h"

#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

struct FadingThing : Component {
    std::vector<float> values;
    int finished = 0;

    void Fade(float duration)
    {
        StartRoutine(FadeUtil::Fade(0, 1, duration, Bind(this, [this](float value) { values.push_back(value); }),
                                    Bind(this, [this] { finished++; })));
    }
};

TEST(FadeUtil, FadesFromTheFirstToTheLastValueAndTellsTheEnd)
{
    TestWorld world;
    Ref<FadingThing> thing = SceneObject::Create("Thing")->AddComponent<FadingThing>();
    // The fade takes its first step as soon as it is started and adds the length of the current
    // frame, so there has to be one already.
    world.Frame(0.25f);

    thing->Fade(1);
    world.Frames(3, 0.25f);
    EXPECT_EQ((std::vector<float>{0, 0.25f, 0.5f, 0.75f}), thing->values);
    EXPECT_EQ(0, thing->finished);
    // More frames than the fade needs: the last value and the end must still come just once.
    world.Frames(5, 0.25f);
    EXPECT_EQ((std::vector<float>{0, 0.25f, 0.5f, 0.75f, 1}), thing->values);
    EXPECT_EQ(1, thing->finished);

    thing->values.clear();
    thing->Fade(0);
    EXPECT_EQ((std::vector<float>{1}), thing->values);
    EXPECT_EQ(2, thing->finished);
}

TEST(FadeUtil, CrossFadeHoldsAndMovesByTurns)
{
    TestWorld world;
    // One round lasts 3 seconds: 0.5 held, 1 rising, 0.5 held, 1 falling. A start at 3 is
    // therefore in step with one at 0.
    for (float expected : {0.0f, 0.0f, 0.0f, 0.25f, 0.5f, 0.75f, 1.0f, 1.0f, 1.0f, 0.75f, 0.5f, 0.25f, 0.0f, 0.0f}) {
        EXPECT_NEAR(expected, FadeUtil::CalcCrossFadeAlpha(0, 1, 1, 0.5f, 0), 1e-5);
        EXPECT_NEAR(expected, FadeUtil::CalcCrossFadeAlpha(0, 1, 1, 0.5f, 3), 1e-5) << "a start that is still to come";
        world.Frame(0.25f);
    }
}
