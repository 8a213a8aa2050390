/*
 * Runs both cameras in a booted game, frame by frame, and compares where they stand with numbers
 * worked out by hand. The two share one camera object and one map, so a test drives one of them at
 * a time. Fingers are set between frames, and the routines react to them when the world goes on.
 * At 60 frames a second, the frame counts are chosen to outlast the motion that is tested.
 */
#include "TestGame.h"
#include "engine/render/Camera.h"
#include "modes/quest/map/CameraControlNormal.h"
#include "modes/quest/map/CameraControlTarget.h"
#include "modes/quest/map/PartsMapBase.h"

#include <gtest/gtest.h>

namespace {

struct WideMap final : PartsMapBase {
    int ActiveQuestPointNum() const override { return quests; }
    int GetScrollWidth() const override { return 40; }
    // More than the 12 that fit the screen, so dragging is open unless a test lowers it.
    int quests = 14;
};

// A world of 650 x 650 units, of which the camera sees 600 to 1300 units away.
struct MapCameras : testing::Test, BootedGame {
    MapCameras()
    {
        world.onInput = &Input::BeginFrame;
        Ref<SceneObject> root = ViewManager::Instance()->ViewArea();
        camera = SceneObject::Create("camera", root)->AddComponent<Camera>();
        map = SceneObject::Create("map", root)->AddComponent<WideMap>();
        // The map is also the component on which the routines run.
        free = MakeShared<CameraControlNormal>(map, camera, map, 650, 650, 1300.0f);
        above = MakeShared<CameraControlTarget>(map, camera, map, 650, 650);
    }

    // Another pixel count for each frame; then the finger rests and leaves.
    void Drag(std::initializer_list<float> pixels)
    {
        Vector2 finger{640, 360};
        Input::FingerDown(0, finger);
        // One frame with the finger at rest, before the first way is measured.
        world.Frames(1);
        // The finger is still down after the last way; a test that wants it lifted does so itself.
        for (float way : pixels) {
            finger.x += way;
            Input::FingerMove(0, finger);
            world.Frames(1);
        }
    }

    void GlideTo(Vector3 point)
    {
        above->SetTargetPos(point, {});
        // One second, longer than the longest glide of 0.6.
        world.Frames(60);
    }

    Vector3 Place() const { return camera->sceneObject->LocalPosition(); }

    Ref<Camera> camera;
    Ref<WideMap> map;
    Shared<CameraControlNormal> free;
    Shared<CameraControlTarget> above;
};

void ExpectNear(Vector3 expected, Vector3 seen)
{
    EXPECT_NEAR(expected.x, seen.x, 0.02f);
    EXPECT_NEAR(expected.y, seen.y, 0.02f);
    EXPECT_NEAR(expected.z, seen.z, 0.02f);
}

}

TEST_F(MapCameras, StandFartherOffTheSteeperTheyLook)
{
    struct Case { float angle; Vector3 place; };
    // The distances are 600, 950 and 1300: at 30 degrees, 600 gives a height of 300 and 519.62
    // back.
    for (auto [angle, place] : {Case{30, {10, 300, 20 - 519.62f}}, Case{60, {10, 822.72f, 20 - 475}},
                                Case{90, {10, 1300, 20}}}) {
        free->SetAngle(angle);
        free->SetPos({10, 77, 20});   // how high the ground lies only matters to scenes
        ExpectNear(place, Place());
    }
    free->SetHeightMoveEnable(true);
    free->SetPos({10, 77, 20});
    // With the height enabled, the 77 of the point is added to the 1300.
    EXPECT_NEAR(1377, Place().y, 0.02f);
}

TEST_F(MapCameras, FollowTheFingerAndRollOut)
{
    free->Start();
    Drag({10, 2});
    EXPECT_NEAR(-4, free->Pos().x, 0.001f);   // 2 pixels are none
    Input::FingerUp(0, {652, 360});
    // The last way was too short to count, so nothing rolls on.
    world.Frames(5);
    EXPECT_NEAR(-4, free->Pos().x, 0.001f);

    free->SetPos({});
    Drag({10});
    Input::FingerUp(0, {650, 360});
    world.Frames(30);
    // After the finger leaves, each frame keeps 0.7 of the push before. The next one would be
    // 1.68, which is less than the 2 pixels that count as none.
    EXPECT_NEAR(-0.4f * (10 + 7 + 4.9f + 3.43f + 2.401f), free->Pos().x, 0.001f);

    free->SetPos({-400, 0, 1000});
    ExpectNear({-400, 300, 1000 - 519.62f}, Place());
    world.Frames(1);
    // SetPos took the point as it was; the first frame brings it within half of 650 to each side.
    EXPECT_EQ((Vector3{-325, 0, 325}), free->Pos());
    free->Stop();
}

TEST_F(MapCameras, AreTiltedByTwoFingersWithinTheirBounds)
{
    free->Start();
    free->SetAngle(50);
    Input::FingerDown(0, {400, 360});
    Input::FingerDown(1, {500, 360});
    world.Frames(2);
    // An angle of 50 is a pinch of 20 / 60, and each pixel between the fingers is worth 0.03
    // degrees. From 100 to 200 pixels apart takes 3 degrees off, 1100 apart reaches the bound of
    // 0, and closing to 20 adds 32.4.
    for (auto [x, pinch] : {std::pair{600.0f, 17 / 60.0f}, {1500.0f, 0.0f}, {420.0f, 32.4f / 60}}) {
        Input::FingerMove(1, {x, 360});
        world.Frames(1);
        EXPECT_NEAR(pinch, free->Pinch(), 0.001f);
    }
    free->Stop();
}

TEST_F(MapCameras, ZoomOutUntilTheyLookStraightDownAndInAgain)
{
    int ended = 0;
    auto count = Bind(map, [&] { ended++; });
    free->PlayZoomOut(1, count);
    world.Frames(30);
    // Half of the time gives a quarter of the way, as the tilt begins slowly.
    EXPECT_NEAR(0.25f, free->Pinch(), 0.02f);
    world.Frames(32);
    EXPECT_EQ(1, free->Pinch());
    free->PlayZoomIn(0.5f, count);
    EXPECT_EQ(1, ended);
    world.Frames(32);
    EXPECT_EQ(0, free->Pinch());
    EXPECT_EQ(2, ended);
    free->Stop();
}

TEST_F(MapCameras, GlideBetweenAreasInATimeThatFitsTheWay)
{
    int ended = 0;
    // At 1500 units a second these would take 0.1, 0.4 and 2 seconds; the first and the last are
    // held at the limits.
    for (auto [way, seconds] : {std::pair{150.0f, 0.2f}, {600.0f, 0.4f}, {3000.0f, 0.6f}}) {
        above->SetPos({});
        above->SetTargetPos({way, 0, 0}, {}, Bind(map, [&] { ended++; }));
        EXPECT_FLOAT_EQ(seconds, above->MoveTimeMax());
        world.Frames(static_cast<int>(seconds * 30));
        // The glide is as slow at its end as at its beginning, so half of the time is about half
        // of the way.
        EXPECT_NEAR(way / 2, above->Pos().x, way * 0.08f);
        world.Frames(40);
        EXPECT_EQ(0, above->MoveTimeMax());
        EXPECT_EQ(way, above->CameraBasePos().x);
    }
    EXPECT_EQ(3, ended);

    // One that begins at another's end runs, too.
    above->SetTargetPos({}, {}, Bind(map, [&] { above->SetTargetPos({200, 0, 0}, {}, Bind(map, [&] { ended++; })); }));
    // Enough for both: 0.6 seconds back from 3000 and 0.2 to 200.
    world.Frames(100);
    EXPECT_EQ(4, ended);
    EXPECT_EQ(200, above->Pos().x);
}

TEST_F(MapCameras, AreHeldWhereTheAreasQuestsLie)
{
    GlideTo({100, 0, 50});
    auto x = [&](float wanted, bool isScaled = false) { return above->ClampPosition({wanted, 9, 50}, isScaled).x; };
    EXPECT_EQ(60, x(0));
    EXPECT_EQ(140, x(1000));
    above->SetScrollOffset(10, 30);
    EXPECT_EQ(50, x(0));
    EXPECT_EQ(170, x(1000));
    above->SetScale(2);   // the half of 128 units that the screen shows to each side is hidden
    EXPECT_EQ(170 + 64, x(1000, true));
    above->SetScale(0.5f);
    EXPECT_EQ(110, x(1000, true));
    above->SetScale(1);
    EXPECT_EQ((Vector3{170, 0, 50}), above->ClampPosition({1000, 9, 50}, false));

    map->quests = 12;
    // The offsets of 10 and 30 still stand and keep the dragging open despite the few quests.
    EXPECT_EQ(170, x(1000));
    above->SetScrollOffset(0, 0);
    EXPECT_EQ(100, x(1000));
    above->SetScrollForceEnable(true);
    EXPECT_EQ(140, x(1000));
}

TEST_F(MapCameras, KeepTheFlatMapOverItsPlaceInTheWorld)
{
    GlideTo({100, 0, 50});
    EXPECT_NEAR(0, map->sceneObject->LocalPosition().x, 0.1f);
    Drag({-5});
    // 5 pixels at 0.8 are 4 units, against the finger.
    EXPECT_NEAR(104, above->Pos().x, 0.001f);
    EXPECT_NEAR(-20, map->sceneObject->LocalPosition().x, 0.1f);   // 5 pixels for each unit

    world.FramesUntil([&] { return !above->MoveTimeMax(); });
    auto end = map->StartRoutine(above->MoveToScrollEnd(false));
    // The move takes 0.75 seconds, which is 45 frames.
    world.Frames(50);
    EXPECT_TRUE(end.IsFinished());
    EXPECT_NEAR(60, above->Pos().x, 0.001f);
}
