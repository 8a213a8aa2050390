/*
 * Plays the effect on a camera made from a template, first counting frames, callbacks and frame
 * rates, then reading pixels from the drawn screen. Both tests rely on a curve that ends after one
 * second.
 */
#include "ui/effect/VignettingEffect.h"

#include "engine/app/Application.h"
#include "engine/render/Camera.h"
#include "engine/render/TestScreen.h"
#include "engine/scene/Template.h"
#include "engine/scene/TestWorld.h"
#include "ui/effect/RegisterEffects.h"

#include <gtest/gtest.h>

struct Vignetting : testing::Test {
    TestWorld world;
    Ref<SceneObject> camera;
    Ref<VignettingEffect> effect;

    Vignetting()
    {
        // Must come before the template, which names the effect by its type.
        RegisterEffects();
        camera = SceneObject::Instantiate(
            *Template::Parse("vignetting", "Camera\n    .VignettingEffect enabled=false animationCurve=0,0,0,0,1,1,0,0"));
        effect = camera->GetComponent<VignettingEffect>();
    }
};

TEST_F(Vignetting, PlaysAtTheFullFrameRateAndDisablesItselfAtTheEnd)
{
    int finished = 0;
    effect->PlayForward(0, 0, Bind(effect, [&] {
        EXPECT_FALSE(effect->IsEnabled());
        finished++;
        // Started from within the callback, so the effect must still be enabled after the first
        // one has finished.
        effect->PlayReverse(0, 0, Bind(effect, [&] { finished++; }));
    }));
    // Four quarters bring the time to 1, but that last value is still waiting for its frame; the
    // fifth frame finishes.
    world.Frames(4, 0.25f);
    EXPECT_TRUE(effect->IsEnabled());
    EXPECT_EQ(60, Application::TargetFrameRate());
    EXPECT_EQ(0, finished);
    world.Frames(2, 0.25f);
    EXPECT_EQ(1, finished);
    EXPECT_TRUE(effect->IsEnabled());
    world.Frames(6, 0.25f);
    EXPECT_EQ(2, finished);
    EXPECT_FALSE(effect->IsEnabled());
    EXPECT_EQ(30, Application::TargetFrameRate());
}

TEST_F(Vignetting, ClosesOnItsPoint)
{
    TestScreen screen(1280, 720);
    EXPECT_EQ((Vector2{1, 0.5f}), VignettingEffect::ToScreenPos(640, 0));

    Drawable everything;
    // Something white behind the effect, larger than the screen, so that any dark pixel comes from
    // the effect.
    AddQuad(everything, {-2, -1, 4, 2}, {0, 0, 1, 1}, WHITE, Vertex::PLAIN);
    camera->AddComponent<Camera>();
    // This is 0.75 of the width and 0.25 of the height from below, which is pixel 960, 540 counted
    // from the top.
    effect->PlayForward(320, -180);
    struct Case { float time; int atPoint, atOtherEnd; };
    // The times add up to 0, 0.5 and 0.99 seconds: wholly open, half closed, and just before the
    // end, when the point itself is still seen.
    for (auto [time, atPoint, atOtherEnd] : {Case{0, 255, 255}, Case{0.5f, 255, 0}, Case{0.49f, 255, 0}}) {
        world.Frame(time);
        Renderer::DrawFrame();
        EXPECT_EQ(atPoint, TestScreen::ColorAt(960, 540) & 255);
        EXPECT_EQ(atOtherEnd, TestScreen::ColorAt(0, 0) & 255);
    }
}
