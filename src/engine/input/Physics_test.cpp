/*
 * Shoots rays along z at boxes and a ball in a small world and compares the name of the nearest
 * object hit. The cases cover objects without depth, turned or scaled to nothing along an axis,
 * and the choice by layer.
 */
#include "engine/input/BoxCollider.h"
#include "engine/input/Physics.h"
#include "engine/input/SphereCollider.h"
#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

static Ref<BoxCollider> MakeBox(const char* name, Vector3 position, Vector3 size)
{
    auto box = SceneObject::Create(name)->AddComponent<BoxCollider>();
    box->sceneObject->SetLocalPosition(position);
    box->size = size;
    return box;
}

// The ray starts at z -100 in Ray's default direction, so x and y alone choose what it meets.
static std::string NearestAt(float x, float y, int layerMask = Physics::ALL_LAYERS)
{
    RaycastHit hit;
    return Physics::Raycast({{x, y, -100}}, hit, 1000, layerMask) ? hit.collider->sceneObject->name : "nothing";
}

TEST(Physics, HitsFlatTurnedAndFlattenedBoxes)
{
    TestWorld world;
    // Reaches 50 to either side and 20 up and down, so x 49 is inside and 51 is not.
    auto flat = MakeBox("flat", {0, 0, 5}, {100, 40, 0});
    EXPECT_EQ("flat", NearestAt(49, 19));
    EXPECT_EQ("nothing", NearestAt(51, 0));

    // A quarter turn swaps the two reaches.
    flat->sceneObject->SetLocalRotation(Quaternion::Euler({0, 0, 90}));
    EXPECT_EQ("flat", NearestAt(19, 49));
    EXPECT_EQ("nothing", NearestAt(49, 19));

    // Now the size has depth, but the scale takes it away again.
    flat->size.z = 10;
    flat->sceneObject->SetLocalScale({1, 1, 0});
    EXPECT_EQ("flat", NearestAt(19, 49));
    flat->sceneObject->SetLocalScale({0, 1, 1});   // seen from its edge
    EXPECT_EQ("nothing", NearestAt(19, 49));
}

TEST(Physics, TheNearestOneOfTheAskedLayersIsHit)
{
    TestWorld world;
    auto front = MakeBox("front", {0, 0, 1}, {10, 10, 0}), back = MakeBox("back", {0, 0, 2}, {10, 10, 0});
    auto ball = SceneObject::Create("ball")->AddComponent<SphereCollider>();
    ball->radius = 4;
    ball->sceneObject->SetLocalPosition({0, 0, 10});
    back->sceneObject->layer = 5;
    EXPECT_EQ("front", NearestAt(0, 0));
    EXPECT_EQ("back", NearestAt(0, 0, 1 << 5));
    // Neither a disabled collider nor one of a destroyed object may stand before the ball.
    front->SetEnabled(false);
    back->sceneObject->Destroy();
    EXPECT_EQ("ball", NearestAt(3.9f, 0));
    // 3.9² + 1.5² is 17.46, more than the radius squared, 16.
    EXPECT_EQ("nothing", NearestAt(3.9f, 1.5f));
}
