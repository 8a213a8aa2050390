/*
 * Plays the victory and the defeat animation from their templates and checks when their parts
 * appear, in steps of five milliseconds. Both are played twice on the same object, since what a
 * first run leaves behind must not show in the second. The callbacks given to Play() count up two
 * members of the fixture, which tell whether and when they were called.
 */
#include "TestGame.h"
#include "engine/animator/Animator.h"
#include "engine/scene/Template.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UIWidget.h"
#include "modes/battle/DefeatAnimation.h"
#include "modes/battle/VictoryAnimation.h"

#include <gtest/gtest.h>

struct ResultAnimations : testing::Test, BootedGame {
    template <class T>
    Ref<T> Make(const std::string& name)
    {
        return SceneObject::Instantiate(*Template::Load("animations/" + name))->GetComponent<T>();
    }
    // Rounded, because a quotient of floats can lie just below the whole number and a plain cast
    // would then lose a frame: 1.3 seconds are 260 frames.
    void Pass(float seconds) { world.Frames(static_cast<int>(std::lround(seconds / FRAME)), FRAME); }

    static constexpr float FRAME = 0.005f;
    int interrupted = 0, ended = 0;
};

TEST_F(ResultAnimations, VictoryBeginsAnewLetterByLetterAndEndsWithItsFlashes)
{
    auto victory = Make<VictoryAnimation>("VictoryAnimation");
    // This run is broken off by the second Play() below. Its callback must not come any more,
    // which the last line of the test checks.
    victory->Play(100, Bind(victory, [&] { interrupted++; }));
    Pass(1.3f);   // its letters fade
    victory->Play(9700, Bind(victory, [&] { ended++; }));
    EXPECT_EQ(9700, victory->GetComponent<UIPanel>()->SortingOrder());

    float now = 0;
    // In the order of their appearance, with seconds counted from the second Play(). The time runs
    // on from one entry to the next and isn't set back.
    for (auto [place, seconds] : {std::pair{"letters/V/flight", 0.0f}, {"letters/I/flight", 0.07f},
                                  {"letters/C/flight", 0.1f}, {"letters/V/flash", 0.14f}, {"letters/I/flash", 0.21f},
                                  {"letters/C/flash", 0.24f}, {"front", 0.41f}, {"flareLeft", 1.39f}}) {
        SCOPED_TRACE(place);
        Ref<SceneObject> part = victory->sceneObject->Find(place);
        ASSERT_FALSE(part->IsActive());
        EXPECT_EQ(0, ended);
        // Gives up after two seconds, so that a part that never appears fails the comparison below
        // instead of holding up the test.
        for (; !part->IsActive() && now < 2; now += FRAME)
            Pass(FRAME);
        EXPECT_NEAR(seconds, now, 0.035f);   // each wait ends with a frame
        // The first run had begun to fade this letter. A fade that went on into the second run
        // would show here as an alpha below 1.
        if (now < 1)
            EXPECT_EQ(1, victory->sceneObject->Find("letters/V/flight")->GetComponent<UIWidget>()->Alpha());
    }
    EXPECT_FALSE(victory->sceneObject->Find("letters/V/flight")->IsActive());
    EXPECT_EQ(1, ended);
    EXPECT_EQ(0, interrupted);
}

TEST_F(ResultAnimations, DefeatLetsItsSignFallEachTime)
{
    auto defeat = Make<DefeatAnimation>("DefeatAnimation");
    Ref<SceneObject> sign = defeat->sceneObject->Find("sign");
    // The number of the round is also the number of callbacks expected so far: one after the
    // first, two after the second.
    for (int time : {1, 2}) {
        defeat->Play(9700, Bind(defeat, [&] { ended++; }));
        Pass(0.05f);
        // The callback comes near the beginning, while the sign is still high up, and not when it
        // has fallen.
        EXPECT_EQ(time, ended);
        EXPECT_GT(sign->LocalPosition().y, 300);
        Pass(2);
        EXPECT_EQ(0, sign->LocalPosition().y);
        EXPECT_GE(sign->GetComponent<Animator>()->NormalizedTime(), 1);
    }
}
