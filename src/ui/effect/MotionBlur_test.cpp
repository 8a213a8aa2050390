/*
 * Checks on one pixel that an old picture fades by the same share in every frame.
 */
#include "ui/effect/MotionBlur.h"

#include "engine/render/TestScreen.h"
#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

TEST(MotionBlur, LetsWhatWasSeenFadeAway)
{
    TestWorld world;
    TestScreen screen(64, 64);
    auto camera = SceneObject::Create("Camera");
    auto blur = camera->AddComponent<MotionBlur>();
    blur->blurAmount = 0.5f;

    RenderTexture source(64, 64), destination(64, 64);
    auto seen = [&](Color color) {
        source.Clear(color);
        blur->Render(source, destination);
        return static_cast<int>(destination.Pixels(0, 0, 1, 1).pixels[0] & 255);
    };
    // The first picture fills the traces undimmed. Each black one then halves them: 255, 127.5,
    // 63.75, hence the tolerance of 1.
    EXPECT_EQ(255, seen(WHITE));
    EXPECT_NEAR(128, seen(BLACK), 1);
    EXPECT_NEAR(64, seen(BLACK), 1);
}
