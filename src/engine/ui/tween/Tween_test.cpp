/*
 * Runs tweens frame by frame in a test world and checks where they stand and how often their
 * handlers ran; curves are evaluated directly. The tween tests move an object's x from 0 to 100,
 * so that x reads as the percentage of the way.
 */
#include "engine/scene/TestWorld.h"
#include "engine/ui/tween/TweenPosition.h"
#include "engine/ui/tween/TweenScale.h"

#include <gtest/gtest.h>

class TweenTest : public testing::Test {
protected:
    Ref<TweenPosition> Make(float duration)
    {
        auto tween = SceneObject::Create("moved")->AddComponent<TweenPosition>();
        tween->to = {100, 0};
        tween->duration = duration;
        return tween;
    }
    static float X(const Ref<TweenPosition>& tween) { return tween->sceneObject->LocalPosition().x; }

    TestWorld world;
    int finished = 0;
};

TEST_F(TweenTest, EndsExactlyAndGoesBackFromWhereItStands)
{
    auto tween = Make(1);
    tween->method = TweenMethod::EASE_IN_OUT;
    tween->onFinished.Add(Bind(tween, [&] { finished++; }));
    // Seven tenths of the time, eased, is about 79 of 100; a linear tween would stand at 70.
    world.Frames(7, 0.1f);
    EXPECT_GT(X(tween), 60);
    EXPECT_LT(X(tween), 100);
    tween->PlayReverse();
    // Six steps back from 0.7 leave about 0.1, so it can't have finished yet.
    world.Frames(6, 0.1f);
    EXPECT_EQ(0, finished);
    // One step would do by the sum; the others absorb the rounding of 0.1.
    world.Frames(4, 0.1f);
    EXPECT_EQ(0, X(tween));
    EXPECT_EQ(1, finished);
    EXPECT_FALSE(tween->IsEnabled());

    tween->ResetToBeginning();   // though it went back last, it has its whole way before it
    tween->PlayForward();
    world.Frames(12, 0.1f);
    EXPECT_EQ(100, X(tween));
    EXPECT_EQ(2, finished);
}

TEST_F(TweenTest, HandlersMayStartItAgainOrDestroyIt)
{
    auto tween = Make(0);   // also without any duration they are called
    tween->SetOnFinished(Bind(tween, [&, tween] {
        if (++finished == 1) {
            tween->ResetToBeginning();
            tween->PlayForward();
        } else {
            SceneObject::Destroy(*tween);
        }
    }));
    tween->onFinished.Add(Bind(tween, [&] { finished += 10; }));
    world.Frames(5);
    // The first end adds 1 and then 10, the second end adds 1 more.
    EXPECT_EQ(12, finished);   // the second handler belongs to the destroyed tween, and is skipped
    EXPECT_FALSE(tween);
}

TEST_F(TweenTest, BeginsAgainWhenItsObjectIsSwitchedOffAndOnButGoesOnAfterAPause)
{
    auto tween = Make(1);
    world.Frames(5, 0.1f);
    // Its own switch keeps the factor at 0.5, and one more frame makes it 0.6.
    tween->SetEnabled(false);
    world.Frames(5, 0.1f);
    tween->SetEnabled(true);
    world.Frames(1, 0.1f);
    EXPECT_NEAR(60, X(tween), 0.01f);
    // No frame passes between off and on; the switch itself is enough to make the next update
    // begin at 0.
    tween->sceneObject->SetActive(false);
    tween->sceneObject->SetActive(true);
    world.Frames(1, 0.1f);
    EXPECT_NEAR(10, X(tween), 0.01f);
}

TEST_F(TweenTest, WaitsLoopsAndSwings)
{
    struct Case { TweenStyle style; float after, expected; };
    for (auto [style, after, expected] : {
             // The delay of 0.5 comes off first: 0.75 leaves a quarter of the way, 1.75 leaves
             // 1.25, which is 0.25 of the second loop or, swinging, 0.75 on the way back.
             Case{TweenStyle::ONCE, 0.3f, 0}, Case{TweenStyle::ONCE, 0.75f, 25}, Case{TweenStyle::LOOP, 1.75f, 25},
             Case{TweenStyle::PING_PONG, 1.75f, 75}, Case{TweenStyle::PING_PONG, 2.75f, 25}}) {
        auto tween = Make(1);
        tween->delay = 0.5f;
        tween->style = style;
        // Rounded, because 0.05 isn't exact and a cut quotient could lose a frame.
        world.Frames(std::lround(after / 0.05f), 0.05f);
        EXPECT_NEAR(expected, X(tween), 0.1f) << NameOf(style) << " after " << after;
    }
}

TEST_F(TweenTest, FollowsItsOwnClock)
{
    auto scaled = Make(1), real = Make(1);
    real->ignoreTimeScale = true;
    // The world's clock stands still, so only the tween on unscaled time moves.
    world.timeScale = 0;
    world.Frames(5, 0.1f);
    EXPECT_EQ(0, X(scaled));
    EXPECT_NEAR(50, X(real), 0.01f);
}

TEST(AnimationCurve, PassesItsKeysAndHoldsItsEnds)
{
    AnimationCurve swell = AnimationCurve::EaseInOut(0, 0, 0.8f, 1);
    EXPECT_EQ(0, swell.Evaluate(-1));
    EXPECT_FLOAT_EQ(0.5f, swell.Evaluate(0.4f));
    EXPECT_EQ(1, swell.Evaluate(0.9f));
    AnimationCurve steep{{0, 0, 0, 0}, {1, 1, 2, 0}};
    // A straight line would give 0.5; the slope of 2 at the second key pulls the middle down by
    // 0.25.
    EXPECT_FLOAT_EQ(0.25f, steep.Evaluate(0.5f));
    constexpr float NEVER = std::numeric_limits<float>::infinity();
    // Just before the second key the first value still holds, without any blending.
    EXPECT_EQ(3, (AnimationCurve{{0, 3, 0, NEVER}, {1, 5, 0, 0}}.Evaluate(0.99f)));
}
