/*
 * Checks where the camera sees the corners of a scenery piece, not where they stand in the world.
 * A test parses a template with one piece, turns the camera, and measures the last drawable in the
 * list. Make has to come before LookFrom, whose frame gives the piece the chance to fill its
 * vertices for the new angle.
 */
#include "engine/render/Scenery.h"

#include "engine/base/Format.h"
#include "engine/render/Atlas.h"
#include "engine/render/Camera.h"
#include "engine/render/RegisterRender.h"
#include "engine/scene/Assets.h"
#include "engine/scene/Template.h"
#include "engine/scene/TestWorld.h"

#include <gtest/gtest.h>

// A single piece, and a camera that looks down at it.
struct SceneryPieces : testing::Test {
    SceneryPieces()
    {
        RegisterRender();
        camera = SceneObject::Create("camera")->AddComponent<Camera>();
    }

    void LookFrom(float angle)
    {
        camera->sceneObject->SetLocalRotation(Quaternion::Euler({angle, 0, 0}));
        world.Frames(1);
    }

    void Make(const std::string& values)
    {
        Ref<SceneObject> original =
            Template::Parse("test", "Land\n    .Scenery atlas=common\n        pieces sprite=icon_lock " + values);
        land = SceneObject::Instantiate(*original);
    }

    // Its lower left and upper right corner, as the camera sees them, in the sprite's own size
    std::pair<Vector2, Vector2> Seen() const
    {
        Vector2 size = Assets::Load<Atlas>("common")->Find("icon_lock")->size;
        Quaternion turn = camera->sceneObject->Rotation();
        // The dot products with the camera's right and up axes leave out the depth. Dividing by
        // the sprite's size makes 1 its natural width or height.
        auto seen = [&](const Vertex& vertex) {
            Vector3 right = turn * Vector3{1, 0, 0}, up = turn * Vector3{0, 1, 0}, at = vertex.position;
            return Vector2{(at.x * right.x + at.y * right.y + at.z * right.z) / size.x,
                           (at.x * up.x + at.y * up.y + at.z * up.z) / size.y};
        };
        const auto& vertices = Drawable::All().back()->vertices;
        return {seen(vertices.at(0)), seen(vertices.at(2))};
    }

    TestWorld world;
    Ref<Camera> camera;
    Ref<SceneObject> land;
};

TEST_F(SceneryPieces, LookAsTheyWereDrawnAndTurnAsTheirKindsDo)
{
    struct Case { const char* kind; float bottom, top, heightFromAbove; };
    // Ground that looks 1 high at 30 degrees must be 1 / sin 30 = 2 deep, and that shows from
    // straight above. An upright wall shrinks to 0 there, while figures and discs turn along and
    // stay 1 high.
    for (auto [kind, bottom, top, heightFromAbove] :
         {Case{"FIGURE", 0, 1, 1}, {"DISC", -0.5f, 0.5f, 1}, {"GROUND", -0.5f, 0.5f, 2}, {"WALL", -1, 0, 0}}) {
        Make(Format("kind={0}", kind));
        LookFrom(30);
        auto [low, high] = Seen();
        EXPECT_NEAR(-0.5f, low.x, 0.001f) << kind;
        EXPECT_NEAR(0.5f, high.x, 0.001f) << kind;
        EXPECT_NEAR(bottom, low.y, 0.001f) << kind;
        EXPECT_NEAR(top, high.y, 0.001f) << kind;
        LookFrom(90);
        auto [lowFromAbove, highFromAbove] = Seen();
        EXPECT_NEAR(heightFromAbove, highFromAbove.y - lowFromAbove.y, 0.001f) << kind;
        land->DestroyImmediate();
    }
}

TEST_F(SceneryPieces, BeginTheirWayAnewAndAreUnseenThere)
{
    auto alpha = [] { return Drawable::All().back()->vertices.at(0).color >> 24; };
    Make("way=100,0,0 period=1");
    LookFrom(30);
    float before = Seen().first.x;
    // Half of the period: the piece is far along its way and opaque. Five more frames complete the
    // period, so it is back near its beginning and almost faded.
    world.Frames(5, 0.1f);
    EXPECT_GT(Seen().first.x, before);
    EXPECT_EQ(255, alpha());
    world.Frames(5, 0.1f);
    EXPECT_NEAR(before, Seen().first.x, 0.2f);
    EXPECT_LT(alpha(), 60);
}
