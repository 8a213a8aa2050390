/*
 * Plays finger movements on a booted game and checks where a picture comes to rest and how large
 * it is. Frame() first advances the world, so that the touches are read, and then calls Update()
 * as the owning screen would. Drag() and Pinch() are built on it and leave no finger down, so that
 * gestures can follow one another in a test.
 */
#include "TestGame.h"
#include "engine/input/Input.h"
#include "ui/widget/TouchScaleMove.h"

#include <gtest/gtest.h>

// A picture on the game's screen of 1280 x 720, and fingers on it
struct TouchScaleMoves : testing::Test, BootedGame {
    TouchScaleMoves()
    {
        Input::Reset();
        world.onInput = &Input::BeginFrame;
    }

    void Frame()
    {
        world.Frames(1);
        touch.Update();
    }
    void Drag(Vector2 step, int steps)   // and lets go, until the picture rests
    {
        Vector2 finger{640, 360};
        Input::FingerDown(0, finger);
        Frame();
        for (int i = 0; i < steps; i++) {
            finger = finger + step;
            Input::FingerMove(0, finger);
            Frame();
        }
        Input::FingerUp(0, finger);
        // Enough for the glide to fade: even 50 pixels a frame fall below 2 after ten frames at
        // 0.7 each.
        for (int i = 0; i < 20; i++)
            Frame();
    }
    void Pinch(float from, float to)   // how far the fingers are from each other
    {
        auto at = [](float way) { return Vector2{640 + way, 360}; };
        Input::FingerDown(0, at(0));
        Input::FingerDown(1, at(from));
        Frame();
        Input::FingerMove(1, at(to));
        // The whole spread happens in this one frame, so the zoom changes by (to - from) * 0.0015.
        Frame();
        Input::FingerUp(0, at(0));
        Input::FingerUp(1, at(to));
        Frame();
        Frame();
    }

    Ref<SceneObject> picture = SceneObject::Create("picture");
    TouchScaleMove touch;
};

TEST_F(TouchScaleMoves, ThePictureGlidesOnAndStopsAtItsEdges)
{
    touch.InitVirtical(1000);
    touch.AddTransform(picture);
    // The width was given as 0, which leaves no room sideways.
    Drag({10, 0}, 3);
    EXPECT_EQ(Vector3(), picture->LocalPosition());
    // A momentum of exactly 2 isn't above the least one.
    Drag({0, 2}, 20);   // too slow
    EXPECT_EQ(Vector3(), picture->LocalPosition());
    Drag({0, 10}, 1);
    // Each frame keeps 0.7 of the way; the next would be 1.68, which is below 2.
    EXPECT_NEAR(10 + 7 + 4.9 + 3.43 + 2.401, picture->LocalPosition().y, 0.01);
    EXPECT_FALSE(touch.IsBottonEdge());
    Drag({0, 50}, 6);
    // (1000 - 720) / 2.
    EXPECT_EQ(140, picture->LocalPosition().y);
    EXPECT_TRUE(touch.IsBottonEdge());
    Drag({0, -50}, 7);
    EXPECT_EQ(-140, picture->LocalPosition().y);
    EXPECT_TRUE(touch.IsTopEdge());
}

TEST_F(TouchScaleMoves, ATurnedPictureFollowsTheFingerOnTheScreen)
{
    auto area = SceneObject::Create("area");
    area->SetLocalRotation(Quaternion::Euler({0, 0, 90}));
    picture->SetParent(area, false);
    touch.InitializeForRotateBG(2000, 1500);   // stands 1500 wide and 2000 high
    touch.AddTransform(picture);
    Drag({50, 0}, 6);
    // (1500 - 1280) / 2 sideways, and below (2000 - 720) / 2 = 640 downwards.
    EXPECT_NEAR(110, picture->Position().x, 0.01);
    EXPECT_NEAR(0, picture->Position().y, 0.01);
    Drag({0, -50}, 20);
    EXPECT_NEAR(110, picture->Position().x, 0.01);
    EXPECT_NEAR(-640, picture->Position().y, 0.01);
}

TEST_F(TouchScaleMoves, TwoFingersZoomUpToHalfAsLargeAgain)
{
    touch.InitVirtical(720);
    touch.AddTransform(picture);
    Pinch(100, 300);
    EXPECT_EQ(1, picture->LocalScale().x);   // not yet switched on
    touch.SetEnablePinch(true);
    Pinch(100, 300);
    // 200 pixels * 0.0015 add 0.3.
    EXPECT_NEAR(1.3f, picture->LocalScale().x, 1e-4);
    Pinch(100, 500);
    // 1.3 + 400 * 0.0015 would be 1.9, and is held at 1.5.
    EXPECT_EQ(Vector3(1.5f, 1.5f, 1.5f), picture->LocalScale());
    Drag({0, 60}, 6);
    // (720 * 1.5 - 720) / 2.
    EXPECT_EQ(180, picture->LocalPosition().y);   // what hangs over
    // 1.5 - 500 * 0.0015 would be 0.75, and is held at 1. Nothing hangs over then, which brings
    // the picture back to the middle.
    Pinch(600, 100);
    EXPECT_EQ(Vector3(1, 1, 1), picture->LocalScale());
    EXPECT_EQ(Vector3(), picture->LocalPosition());

    Pinch(100, 300);
    // Switching off resets the zoom of 1.3 as well as the input's multi-touch.
    touch.SetEnablePinch(false);
    EXPECT_EQ(Vector3(1, 1, 1), picture->LocalScale());
    EXPECT_FALSE(Input::IsMultiTouchOn());
}
