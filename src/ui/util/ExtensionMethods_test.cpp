/*
 * Checks the helpers in a small test world whose frames are stepped by hand, so that waiting
 * routines can be measured in frames. The remaining tests compare plain results: texts, the ends
 * of tweens, points of a curve and the contents of lists.
 */
#include "ui/util/ExtensionMethods.h"

#include "core/text/ConstText.h"
#include "core/time/TimeUtil.h"
#include "engine/app/Application.h"
#include "engine/scene/TestWorld.h"
#include "engine/ui/UIWidget.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "engine/ui/tween/TweenScale.h"

#include <gtest/gtest.h>

// The members are made in the order of declaration, so the world has to stand before the object,
// and the object before its component.
struct ExtensionMethods : testing::Test {
    TestWorld world;
    Ref<SceneObject> object = SceneObject::Create("Thing");
    Ref<Component> component = object->AddComponent<Component>();
};

TEST_F(ExtensionMethods, SetActiveWithCheckForgivesWhatIsGone)
{
    SetActiveWithCheck(component, false);
    EXPECT_FALSE(object->IsActive());
    SetActiveWithCheck(object, true);
    EXPECT_TRUE(object->IsActive());
    // From here on both references point at something destroyed; the calls below must simply do
    // nothing, as with the empty reference at the end.
    object->Destroy();
    SetActiveWithCheck(object, false);
    SetActiveWithCheck(component, false);
    SetActiveWithCheck(Ref<SceneObject>(), false);
}

TEST_F(ExtensionMethods, RoutinesCallBackInTime)
{
    Application::SetTargetFrameRate(30);
    // Starts a routine and counts the frames until it calls back. The limit of 100 lets a routine
    // that never ends fail the test instead of hanging it.
    auto framesUntil = [&](Routine (*start)(Action<>), float seconds) {
        bool isDone = false;
        component->StartRoutine(start(Bind(component, [&] { isDone = true; })));
        int frames = 0;
        for (; !isDone && frames < 100; frames++)
            world.Frame(seconds);
        return frames;
    };
    // Timer is overloaded, so a lambda picks the wanted one.
    EXPECT_EQ(1, framesUntil([](Action<> end) { return Timer(std::move(end)); }, 0.1f));
    // Four frames of 0.125 make exactly 0.5; both numbers are exact in binary, so no rounding adds
    // a fifth frame.
    EXPECT_EQ(4, framesUntil([](Action<> end) { return Timer(0.5f, std::move(end)); }, 0.125f));
    EXPECT_EQ(3, framesUntil(WaitNormalProcess, 1 / 30.0f));
    // Frames of 0.1 seconds stay above the limit of 0.05. The first of the 20 extra waits ends
    // within frame 3 and the last within frame 22; the closing wait makes it 23.
    EXPECT_EQ(23, framesUntil(WaitNormalProcess, 1 / 10.0f)) << "frames that stay long hold nobody up for ever";
}

TEST_F(ExtensionMethods, CollectingMemoryGoesOnBesideTheFramesAndCallsBack)
{
    Routine collecting = component->StartRoutine(GcCollectAsync());
    // How many frames the job lasts isn't fixed, so the test waits for the end and doesn't count.
    EXPECT_TRUE(world.FramesUntil([&] { return collecting.IsFinished(); }));
}

TEST_F(ExtensionMethods, RemainingTimeShowsTheLargestUnits)
{
    // The units come from the text data, which has to be loaded first and is removed again below.
    ConstTextData::CreateInstanceAndLoadInitialize();
    struct Case { int seconds; const char* expected; };
    for (auto [seconds, expected] : {Case{3 * 86400 + 7200, "3d"}, Case{7200, "2h"}, Case{7260, "2h 1m"},
             Case{45 * 60, "45m"}, Case{59, "0m"}, Case{0, "0m"}})
        EXPECT_EQ(expected, ToRemainingTimeText(TimeUtil::TimeLeftParam(seconds)));
    ConstTextData::DeleteInstance();
    EXPECT_EQ("-1,234,567", ToStringCurrency(-1234567));
}

TEST_F(ExtensionMethods, PingPongsStartTowardsTheWantedValue)
{
    object->AddComponent<UIWidget>();
    Ref<TweenAlpha> alpha = object->AddComponent<TweenAlpha>();
    Ref<TweenScale> scale = object->AddComponent<TweenScale>();
    // The sequence asks for the same direction twice as well as for a change both ways.
    for (bool increases : {true, true, false, false, true}) {
        alpha->from = 1;
        alpha->to = 0.25f;
        PlayPingPong(*alpha, increases);
        PlayPingPong(*scale, increases);
        EXPECT_EQ(increases, alpha->from < alpha->to);
        EXPECT_TRUE(alpha->IsEnabled());
        scale->to = Vector3{2, 2, 2} - scale->from;
        scale->from = {0.5f, 1, 1};
        scale->to = {1.5f, 1, 1};
        PlayPingPong(*scale, increases);
        EXPECT_EQ(increases, scale->from.x < scale->to.x);
    }
    scale->from = {1, 0, 1};   // unfolds upwards: neither end is the larger one
    scale->to = {1, 1, 1};
    // x is 1 at both ends, so they aren't swapped and the start keeps its y of 0.
    PlayPingPong(*scale, true);
    EXPECT_EQ(0, scale->from.y);
    Ref<TweenScale> copy = object->AddComponent<TweenScale>();
    CopyComponent(*copy, *scale);
    EXPECT_EQ(scale->to, copy->to);
    EXPECT_FALSE(copy->IsEnabled());
}

TEST_F(ExtensionMethods, LinearIgnoresTangents)
{
    // The tangents of 5 don't match the slope of 10 between the keys, so a smooth curve would give
    // other values between them.
    AnimationCurve curve{{0, 0, 5, 5}, {1, 10, 5, 5}, {3, 30, 5, 5}};
    struct Case { float time, expected; };
    // The times -1 and 5 lie outside the keys and get the values of the ends.
    for (auto [time, expected] : {Case{-1, 0}, Case{0.5f, 5}, Case{1, 10}, Case{2, 20}, Case{5, 30}})
        EXPECT_EQ(expected, Linear(curve, time));
}

TEST_F(ExtensionMethods, ShuffleKeepsEveryItem)
{
    List<int> items{1, 2, 3, 4, 5, 6, 7, 8, 9, 10}, shuffled = items;
    Shuffle(shuffled);
    EXPECT_NE(items, shuffled);
    // Once sorted, the list can only equal the first one if no item was lost or doubled.
    shuffled.Sort(std::less<int>());
    EXPECT_EQ(items, shuffled);
}

TEST_F(ExtensionMethods, JoinListsAndFindWhatLiesBelow)
{
    EXPECT_EQ((List<int>{1, 2, 3}), ArrayArrayToArray(List<List<int>>{{1, 2}, {}, {3}}));

    auto top = SceneObject::Create("top"), middle = SceneObject::Create("middle", top);
    auto below = SceneObject::Create("below", middle)->AddComponent<TweenAlpha>();
    auto between = middle->AddComponent<TweenAlpha>();
    // The tween on the top object itself must not be among those found.
    top->AddComponent<TweenAlpha>();
    List<Ref<TweenAlpha>> found;
    GetAllChildren(*top, found);
    EXPECT_EQ((List<Ref<TweenAlpha>>{between, below}), found);
}
