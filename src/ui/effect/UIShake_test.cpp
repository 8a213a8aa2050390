/*
 * Runs shakes frame by frame in a test world and checks their length, their callbacks and the
 * place where the object rests.
 */
#include "ui/effect/UIShake.h"

#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

struct Shaking : testing::Test {
    Shaking()
    {
        auto object = SceneObject::Create("shaken");
        object->SetPosition(HOME);
        shake = object->AddComponent<UIShake>();
        // The component begins with a time scale of 0, at which a shake would not weaken.
        shake->SetShakeTimeScale(1);
    }

    int FramesUntilItRests()
    {
        int frames = 0;
        // The limit lets a shake that never ends fail the test instead of hanging it.
        while (shake->IsEnabled() && frames < 1000) {
            world.Frames(1);
            frames++;
        }
        return frames;
    }

    static constexpr Vector3 HOME{1, 2, 3};
    TestWorld world;
    Ref<UIShake> shake;
};

TEST_F(Shaking, EndsWhereItBegan)
{
    int ended = 0;
    shake->Shake(Bind(shake, [&] { ended++; }));
    // 0.1 / 0.002 would be 50 steps, but rounding in float leaves a tiny rest for one more.
    EXPECT_EQ(51, FramesUntilItRests());
    EXPECT_EQ(HOME, shake->sceneObject->Position());
    EXPECT_EQ(1, ended);

    shake->SetShakeTimeScale(16);
    shake->Shake(Bind(shake, [&](int param) { ended += param; }), 5);
    // Each step takes 16 * 0.002 = 0.032, so three leave 0.004 and the fourth ends it.
    EXPECT_EQ(4, FramesUntilItRests());
    EXPECT_EQ(6, ended);
}

TEST_F(Shaking, DriftsToItsSideAndGoesOnUntilItIsStopped)
{
    // Without decay the steps to the left go on adding up, far beyond 1 unit in 300 frames.
    shake->SetShakeParamter(0, 0.1f);
    shake->SetShakeType(UIShake::eShakeType::LEFT);
    shake->Shake();
    world.Frames(300);
    EXPECT_LT(shake->sceneObject->Position().x, HOME.x - 1);
    EXPECT_EQ(HOME.y, shake->sceneObject->Position().y);
    shake->StopShake();
    EXPECT_EQ(HOME, shake->sceneObject->Position());
}
