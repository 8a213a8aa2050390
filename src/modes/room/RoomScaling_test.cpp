/*
 * Plays fingers against a booted game that holds one RoomScaling on a bare room object, and checks
 * where the room ends up and how large it is. The helpers feed Input and let frames pass in
 * between, since the room answers the fingers frame by frame. Input is shared by the tests, while
 * the room is built anew for each.
 */
#include "TestGame.h"
#include "modes/room/RoomScaling.h"
#include "ui/widget/TouchManager.h"

#include <gtest/gtest.h>

// The room on the game's screen of 1280 x 720, and fingers on it. A pixel is a unit there.
struct RoomScalings : testing::Test, BootedGame {
    RoomScalings()
    {
        // The slide test ends with its finger still down, so this has to come before any new
        // touch.
        Input::Reset();
        world.onInput = &Input::BeginFrame;
        TouchManager::Instance()->SetMultiTouchOn();
        room->SetParent(ViewManager::Instance()->ViewArea(), false);
        scaling = room->AddComponent<RoomScaling>();
        scaling->SetScalePos({1, 1, 1}, {0, -70});
    }

    // The finger rests for two frames, then takes one step a frame: {-20, 0} four times moves it
    // 80 pixels left.
    void Drag(Vector2 step, int steps)   // and lets go
    {
        Vector2 finger{640, 360};
        Input::FingerDown(0, finger);
        world.Frames(2);
        for (int i = 0; i < steps; i++) {
            finger = finger + step;
            Input::FingerMove(0, finger);
            world.Frames(1);
        }
        Input::FingerUp(0, finger);
        world.Frames(1);
    }
    // The lengths are distances between the fingers, each half of that from the middle. From 100
    // to 300 in 8 steps, the first step makes it 125.
    void Spread(Vector2 middle, float from, float to, int steps)   // two fingers that stay down
    {
        auto at = [&](float way) { return middle + Vector2{way / 2, 0}; };
        Input::FingerDown(0, at(-from));
        Input::FingerDown(1, at(from));
        world.Frames(2);
        for (int i = 1; i <= steps; i++) {
            float way = from + (to - from) * i / steps;
            Input::FingerMove(0, at(-way));
            Input::FingerMove(1, at(way));
            world.Frames(1);
        }
    }
    void Lift()
    {
        Input::FingerUp(0, {640, 360});
        Input::FingerUp(1, {640, 360});
        world.Frames(1);
    }

    Ref<SceneObject> room = SceneObject::Create("room");
    Ref<RoomScaling> scaling;
};

TEST_F(RoomScalings, TheRoomGlidesOnAndStopsAtItsEdges)
{
    Drag({0.5f, 0}, 10);   // too slow
    EXPECT_EQ(Vector3(0, -70), room->LocalPosition());
    Drag({-20, 0}, 4);
    float dropped = room->LocalPosition().x;
    EXPECT_LT(dropped, -40);
    world.Frames(60);
    EXPECT_LT(room->LocalPosition().x, dropped - 20);
    Drag({-100, 0}, 20);
    world.Frames(60);
    EXPECT_NEAR(-470 * 0.28 / 0.98, room->LocalPosition().x, 0.1);

    scaling->MoveScaleMin();
    Drag({100, 100}, 5);
    EXPECT_EQ(Vector3(0, -70), room->LocalPosition());   // all of it is there
}

TEST_F(RoomScalings, TwoFingersZoomAroundTheirMiddleAndItSpringsBack)
{
    Spread({800, 400}, 100, 300, 8);
    float zoomed = room->LocalScale().x;
    EXPECT_NEAR(1.3f, zoomed, 1e-3);
    EXPECT_LT(room->LocalPosition().x, 0);   // what lies there comes nearer
    Lift();
    // 1.3 is below BASE_SCAL_MAX, so letting go changes nothing.
    EXPECT_EQ(zoomed, room->LocalScale().x);

    Spread({640, 360}, 100, 1100, 8);
    EXPECT_EQ(2, room->LocalScale().x);
    Lift();
    world.Frames(31);
    EXPECT_NEAR(1.7f, room->LocalScale().x, 1e-5);

    Spread({640, 360}, 1200, 10, 8);
    Lift();
    EXPECT_EQ(RoomScaling::ScalMin(), room->LocalScale().x);
}

TEST_F(RoomScalings, ItComesTowardsWhatIsCarriedToTheEdge)
{
    scaling->SetSlideModeOn();
    Input::FingerDown(0, {800, 360});
    world.Frames(10);
    EXPECT_EQ(Vector3(0, -70), room->LocalPosition());
    Input::FingerMove(0, {1240, 360});
    world.Frames(5);
    // The finger is 1240 - 640 = 600 pixels right of the centre, which gives 20 units a frame and
    // -100 after five.
    EXPECT_NEAR(-5 * 12 * 600 / 360.0, room->LocalPosition().x, 1);
    scaling->SetSlideModeOff();
    scaling->SetEnableOff();
    world.Frames(5);
    EXPECT_NEAR(-5 * 12 * 600 / 360.0, room->LocalPosition().x, 1);
}
