/*
 * Plays the slides and the tweens frame by frame in a test world, with lengths of frames chosen so
 * that the positions can be told in advance. The first test follows SlidePosition there and back,
 * and the others the special tweens by themselves.
 */
#include "ui/util/SlidePosition.h"

#include "engine/scene/TestWorld.h"
#include "engine/ui/UIRoot.h"
#include "ui/util/Tweens.h"

#include <gtest/gtest.h>

TEST(SlidePosition, SlidesInFromItsSideAndOutAgain)
{
    TestWorld world;
    Ref<SceneObject> object = SceneObject::Create("Course");
    SlidePosition slide(object, eSlide::LEFT);
    float outside = -1.5f * UIRoot::ActiveWidth();
    EXPECT_EQ(outside, object->LocalPosition().x);

    int finished = 0;
    Action<> onFinished = Bind(object, [&] { finished++; });
    slide.SlideIn(onFinished);
    // 0.1 of the 0.2 seconds, so half of the way is left.
    world.Frames(2, 0.05f);
    EXPECT_NEAR(outside / 2, object->LocalPosition().x, 1e-3);
    world.Frames(2, 0.05f);
    EXPECT_TRUE(slide.IsInPos());
    EXPECT_EQ(0, finished) << "it waits until the frames are short";
    // These are short enough for the waiting action to run, and it runs once.
    world.Frames(5, 0.01f);
    EXPECT_EQ(1, finished);

    slide.SlideOut();
    world.Frames(10, 0.05f);
    EXPECT_EQ(outside, object->LocalPosition().x);
    EXPECT_EQ(1, finished) << "the last action belonged to the way in";
}

TEST(Tweens, SomeWaitForTheNextFrameOrForTheirOwner)
{
    TestWorld world;
    Ref<SceneObject> object = SceneObject::Create("Thing");
    Ref<SyncTweenPosition> position = object->AddComponent<SyncTweenPosition>();
    Ref<ExtendedTweenScale> scale = object->AddComponent<ExtendedTweenScale>();
    position->SetEnabled(false);
    position->to = {8, 0, 0};
    scale->to = {3, 3, 3};

    struct Starter : Component {
        void Update() override
        {
            // A running tween is left alone, not started anew.
            if (auto tween = GetComponent<SyncTweenPosition>(); !tween->IsEnabled())
                tween->SyncPlayForward();
        }
    };
    object->AddComponent<Starter>();
    world.Frame(0.25f);
    // Started within this frame, it doesn't move yet. The next 0.25 seconds bring a quarter of the
    // way, 2 of 8.
    EXPECT_EQ(0, object->LocalPosition().x);
    world.Frame(0.25f);
    EXPECT_EQ(2, object->LocalPosition().x);
    // Enabled for two frames, the scale hasn't moved by itself. It follows Sample: halfway from 1
    // to 3 is 2.
    EXPECT_EQ(1, object->LocalScale().x);
    scale->Sample(0.5f);
    EXPECT_EQ(2, object->LocalScale().x);
}

TEST(Tweens, SomeBeginAgainAfterAPause)
{
    TestWorld world;
    Ref<SceneObject> object = SceneObject::Create("Thing");
    // Keeps the tweens from running before they are set up.
    object->SetActive(false);
    Ref<TweenPosition> first = object->AddComponent<TweenPosition>();
    Ref<TweenScale> longer = object->AddComponent<TweenScale>();
    first->to = {8, 0, 0};
    longer->to = {3, 3, 3};
    longer->duration = 2;
    object->AddComponent<RegularlyTween>()->intervalTime = 0.5f;
    object->SetActive(true);

    std::string way;
    for (int i = 0; i < 8; i++) {
        world.Frame(0.25f);
        way += std::to_string(static_cast<int>(object->LocalPosition().x)) + " ";
    }
    // The first tween takes four frames, the pause of 0.5 seconds two more, at whose end it is
    // back at 0. Then it starts over.
    EXPECT_EQ("2 4 6 8 8 0 2 4 ", way);
    // The longer tween was cut off and restarted too: 0.5 of its 2 seconds make a quarter of the
    // way from 1 to 3.
    EXPECT_EQ(1.5f, object->LocalScale().x);
}
