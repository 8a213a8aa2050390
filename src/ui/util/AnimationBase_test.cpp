/*
 * Tests two kinds of motion with a clock moved by hand: the animation that is played once, and the
 * flight along a curve. Both must drop an earlier run for a new one and report only the runs that
 * reach their end.
 */
#include "ui/util/AnimationBase.h"
#include "engine/scene/TestWorld.h"
#include "ui/util/PositionQuadraticBezierCurveAnimation.h"

#include <gtest/gtest.h>

struct Fanfare : AnimationBase {
    void initialize() override { steps += "reset "; }
    void setDepth(int depth) override { steps += std::to_string(depth) + " "; }
    Routine updateAnimation() override
    {
        co_await Seconds(0.5f);
        steps += "played ";
    }
    std::string steps;
};

TEST(AnimationPlayedOnce, BeginsAnewAndTellsOnlyItsLastEnd)
{
    TestWorld world;
    Ref<Fanfare> fanfare = SceneObject::Create("Fanfare")->AddComponent<Fanfare>();
    int first = 0, second = 0;
    fanfare->Play(100, Bind(fanfare, [&] { first++; }));
    // Only 0.3 of the 0.5 seconds, so the first run is cut off before it adds "played".
    world.Frames(3, 0.1f);
    fanfare->Play(1000, Bind(fanfare, [&] { second++; }));
    world.Frames(8, 0.1f);
    // Each start resets first and then sets its depth.
    EXPECT_EQ("reset 100 reset 1000 played ", fanfare->steps);
    EXPECT_EQ(0, first);
    EXPECT_EQ(1, second);
    fanfare->Stop();
    EXPECT_FALSE(fanfare->sceneObject->IsActive());
}

TEST(MotionAlongACurve, EndsExactlyAtItsPointAndCanBeInterrupted)
{
    TestWorld world;
    auto sparkle = SceneObject::Create("Sparkle")->AddComponent<PositionQuadraticBezierCurveAnimation>();
    auto place = [&] { return sparkle->sceneObject->Position(); };
    int ends = 0;
    auto begin = [&](float duration) {
        sparkle->Begin({}, {1, 1, 0}, {2, 0, 0}, duration, Bind(sparkle, [&] { ends++; }));
    };
    begin(1);
    EXPECT_EQ(Vector3(), place());
    world.Frames(2, 0.25f);
    // Halfway, the middle point counts for a half and the last for a quarter: x is 0.5 + 0.5 = 1,
    // and y is 0.5.
    EXPECT_EQ((Vector3{1, 0.5f, 0}), place());
    sparkle->Interrupt();
    world.Frames(2, 0.25f);
    EXPECT_EQ((Vector3{1, 0.5f, 0}), place());
    EXPECT_FALSE(sparkle->IsExecuting());

    begin(1);
    begin(0.7f);   // takes the first one's place
    // A whole second goes beyond the 0.7, yet the place is the end point itself.
    world.Frames(4, 0.25f);
    EXPECT_EQ((Vector3{2, 0, 0}), place());
    begin(0);
    // Without any duration the end comes at once, with no frame between. With the run of 0.7 that
    // makes two; the interrupted one and the replaced one don't count.
    EXPECT_EQ(2, ends);
}
