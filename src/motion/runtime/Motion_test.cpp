/*
 * Plays small motions written as text and checks what a caller can see of them: labels, callbacks,
 * positions, sort orders, paths and error messages. A test places its text, lets frames of a
 * sixtieth of a second pass or sets a frame directly, and then asks the objects. The numbers rest
 * on 30 motion frames per second, so that two world frames make one motion frame.
 */
#include "engine/base/Log.h"
#include "engine/render/Material.h"
#include "engine/scene/Template.h"
#include "motion/runtime/TestMotion.h"
#include "motion/runtime/VxMeshRenderer.h"
#include "motion/ui/VxMultiTemplateComponent.h"

#include <gtest/gtest.h>

// The test framework builds a new fixture for every test, so that each starts with its own world
// and asset.
struct Motions : testing::Test, MotionStage {};

TEST_F(Motions, GoFromLabelToLabelAndTellWhoWaits)
{
    Ref<VxRoot> root = Place("motion root\n"
                             "    label in frames=0,30 next=loop\n"
                             "    label loop frames=30,60 next=loop\n"
                             "    label out frames=60,90\n");
    Ref<VxMotion> motion = root->RootMotion();
    std::string heard;
    // Appends one letter per call, so that the string shows both the order of the callbacks and
    // how often they came.
    auto hear = [&](const char* label, VxMotionActionTypes moment, const char* letter) {
        motion->SetAction(label, Bind(motion, [&heard, letter] { heard += letter; }), moment);
    };
    hear("in", VxMotionActionTypes::Start, "s");
    hear("in", VxMotionActionTypes::End, "e");
    hear("loop", VxMotionActionTypes::Start, "L");
    hear("out", VxMotionActionTypes::End, "x");

    // 58 frames are 0.97 seconds, just short of the end of "in" after one second.
    Frames(58);
    EXPECT_EQ("s", heard);
    EXPECT_EQ("in", motion->CurrentLabelName());
    // Now 66 frames have passed, or 1.1 seconds: "in" has ended and "loop" has begun, in this
    // order.
    Frames(8);
    EXPECT_EQ("seL", heard);
    // Two more seconds lead to 3.1, past the ends of "loop" at 2 and 3 seconds, which gives two
    // more starts.
    Frames(120);
    EXPECT_EQ("seLLL", heard) << "a loop begins anew on every pass";
    EXPECT_EQ("loop", motion->CurrentLabelName());

    motion->SetMotionPlay("out");
    // Frame 60 at 30 frames per second is second 2. It must hold before another frame has passed.
    EXPECT_EQ(2, motion->CurrentTime()) << "at once";
    // 70 frames are 1.17 seconds, more than the one second that "out" lasts. Without a next label
    // the motion then rests at its end.
    Frames(70);
    EXPECT_EQ("seLLLx", heard);
    EXPECT_EQ(VxMotion::StateTypes::Pause, motion->CurrentState());
    EXPECT_EQ(3, motion->CurrentTime());
    // The end of a label is the first frame no longer shown. The time stands at 3, but the objects
    // stay at frame 89.
    EXPECT_FLOAT_EQ(3 - 1 / 30.0f, motion->FixObjectTime()) << "what rests shows its last frame";

    // The first round overrides the next label and ends in "out". The second plays "in" again
    // without an override and must follow the file to "loop".
    for (const char* end : {"out", "loop"}) {
        motion->SetMotionPlay("in");
        if (end == std::string("out"))
            motion->SetNextLabel("out");
        Frames(64);
        EXPECT_EQ(end, motion->CurrentLabelName()) << "another next label counts once";
    }

    motion->SetMotionPlay("nothing");
    EXPECT_EQ("in", motion->CurrentLabelName()) << "an unknown name stands for the first label";
}

TEST_F(Motions, MayBeMovedByTheirOwnCallbacks)
{
    Ref<VxRoot> root = Place("motion root\n"
                             "    label a frames=0,30 next=b\n"
                             "    label b frames=30,60\n"
                             "    label c frames=60,90 next=c\n");
    Ref<VxMotion> motion = root->RootMotion();
    // The callback jumps away while the motion is still handling the start of "a", so the motion
    // must bear a change of label in the middle of its own update.
    motion->SetAction("a", Bind(motion, [motion] { motion->SetMotionPlay("c"); }), VxMotionActionTypes::Start);
    int ends = 0;
    // The 5 travels as std::any and must be taken out as the same type, int, or the cast throws.
    // The last argument is the id.
    motion->AddAction("c", VxMotionActionTypes::End, Bind(motion, [&](const std::any& step) { ends += std::any_cast<int>(step); }),
                      5, 1);
    Frames(2);
    EXPECT_EQ("c", motion->CurrentLabelName());
    // 62 frames in all are 1.03 seconds, enough for "c" to reach its end once and add 5 once.
    Frames(60);
    EXPECT_EQ(5, ends);
    motion->RemoveAllAction();
    motion->SetMotionSpeed(0, true);
    float before = motion->CurrentTime();
    Frames(30);
    EXPECT_EQ(5, ends);
    // Compared exactly, because at speed 0 not even a small step may be added.
    EXPECT_EQ(before, motion->CurrentTime());
}

TEST_F(Motions, MoveTheirObjectsAlongTheKeys)
{
    // The textures line may stand last, since the names that planes use are looked up after the
    // whole text is read.
    Ref<VxRoot> root = Place("motion root\n"
                             "    label in frames=0,60\n"
                             "    object moving frames=10,50 motion=inner\n"
                             "        position 10:0,0 20:100,50 30:100,0\n"
                             "        position.x 40:0\n"
                             "        scale 10:1 20:2\n"
                             "        alpha 10:1 20:0.5\n"
                             "motion inner\n"
                             "    label only frames=0,10 next=only\n"
                             "    plane picture textures=white color=#ff000080\n"
                             "textures atlas=common\n");
    Ref<VxMotion> motion = root->RootMotion();
    Ref<VxObject> object = Find<VxObject>(root, "OBJ_moving");
    // The path leaves out the motion object between the two, and Find is expected to bridge it.
    Ref<VxPlane> plane = Find<VxPlane>(root, "OBJ_moving/PLN_picture");
    ASSERT_TRUE(object && plane);
    // Frame 5 lies before the object's first frame 10. The plane inside has to vanish with the
    // object that carries it.
    motion->SetMotionPause(5);
    EXPECT_FALSE(object->VisibleInHierarchy());
    EXPECT_FALSE(plane->MeshRenderer()->IsShown());

    motion->SetMotionPause(15);
    // Frame 15 is halfway between the keys at 10 and 20: x from 0 to 100 gives 50, y from 0 to 50
    // gives 25, and the scale from 1 to 2 gives 1.5.
    EXPECT_NEAR(50, object->CurrentPosition().x, 0.1f);
    EXPECT_NEAR(25, object->GameObject()->LocalPosition().y, 0.1f);
    EXPECT_NEAR(1.5f, object->GameObject()->LocalScale().x, 0.01f);
    // The object's alpha is halfway from 1 to 0.5, and the plane's own alpha is hex 80, or 128 of
    // 255, which makes about 0.38.
    EXPECT_NEAR(0.75f * 128 / 255, plane->CurrentAlpha(), 0.01f) << "colours multiply on the way down";
    EXPECT_TRUE(plane->MeshRenderer()->IsShown());
    // Between 30 and 40 just x has a further key, so it is halfway back from 100 to 0 while y
    // keeps the value of its last key.
    motion->SetMotionPause(35);
    EXPECT_NEAR(50, object->CurrentPosition().x, 0.1f);
    EXPECT_EQ(0, object->CurrentPosition().y);
    // Going back in time catches a key search that can only move forward.
    motion->SetMotionPause(15);
    EXPECT_NEAR(50, object->CurrentPosition().x, 0.1f) << "also on the way back";

    object->SetMultiplyAlpha(0.001f);
    EXPECT_FALSE(object->VisibleInHierarchy()) << "nothing to be seen";
    // Frame 55 lies behind the object's last frame, though still within the label.
    motion->SetMotionPause(55);
    EXPECT_FALSE(plane->MeshRenderer()->IsShown());
}

TEST_F(Motions, KeepAnchoredObjectsAtTheirSideOfTheScreen)
{
    // The picture is 720 high and the camera shows one unit up and one down, so 360 points of the
    // motion make one unit of the world.
    Ref<VxRoot> root = Place("asset baseScreenSize=960,720 baseCameraSize=1\n"
                             "motion root\n"
                             "    label in frames=0,60\n"
                             "    object middle position=100,0\n"
                             "    object left position=-400,300 anchor=TopLeft\n");
    // The screen is 1280 wide: 160 more on either side.
    EXPECT_NEAR(100 / 360.0f, Find<VxObject>(root, "OBJ_middle")->GameObject()->Position().x, 0.001f);
    // TopLeft takes the 160 extra points on its side: -400 becomes -560, while the object without
    // an anchor stays at 100.
    EXPECT_NEAR(-560 / 360.0f, Find<VxObject>(root, "OBJ_left")->GameObject()->Position().x, 0.001f);
    // The screen is as high as the motion was made for, so the height needs no shift.
    EXPECT_NEAR(300 / 360.0f, Find<VxObject>(root, "OBJ_left")->GameObject()->Position().y, 0.001f);
}

TEST_F(Motions, DrawWhatStandsLaterInFrontInOneRunOfAMaterial)
{
    Ref<VxRoot> root = Place("textures atlas=common\n"
                             "motion root\n"
                             "    label in frames=0,60\n"
                             "    plane back textures=white\n"
                             "    object group motion=inner\n"
                             "    plane front textures=white\n"
                             "    plane light textures=white blend=Add\n"
                             "motion inner\n"
                             "    label only frames=0,10 next=only\n"
                             "    plane inside textures=white\n");
    auto plane = [&](const char* name) { return Find<VxPlane>(root, std::string("PLN_") + name); };
    // The order follows the lines of the file, and a motion inside an object takes the place of
    // that object, between "back" and "front".
    EXPECT_LT(plane("back")->SortOrder(), plane("inside")->SortOrder());
    EXPECT_LT(plane("inside")->SortOrder(), plane("front")->SortOrder());
    // The two planes share one material even though another motion lies between them, whereas
    // another blend mode needs its own.
    EXPECT_EQ(plane("back")->MeshRenderer()->GetMaterial(), plane("front")->MeshRenderer()->GetMaterial());
    EXPECT_NE(plane("back")->MeshRenderer()->GetMaterial(), plane("light")->MeshRenderer()->GetMaterial());

    root->RootMotion()->SetSortOffset(500);
    // The offset must reach planes in motions further down as well.
    EXPECT_GT(plane("inside")->SortOrder(), 500);
    root->SetDefaultSortOffset(1000);
    // The root's offset comes on top of the motion's: 1000 and 500 together.
    EXPECT_GT(plane("inside")->SortOrder(), 1500);
}

TEST_F(Motions, GoOnInRealTimeWhileTheGamePauses)
{
    Ref<VxRoot> root = Place("motion root\n    label in frames=0,300\n");
    Frames(10);
    float before = root->RootMotion()->CurrentTime();
    // With the world's time at a standstill, 30 frames must still move the motion by half a
    // second.
    world.timeScale = 0;
    Frames(30);
    EXPECT_NEAR(before + 0.5f, root->RootMotion()->CurrentTime(), 0.01f);
    // The manager's own scale now stops the motion too. It stays at 0 for the rest of the test,
    // yet with the world's time running again the last step expects progress.
    VxRootManager::Instance()->SetCustomTimeScale(0);
    Frames(30);
    EXPECT_NEAR(before + 0.5f, root->RootMotion()->CurrentTime(), 0.03f);
    world.timeScale = 1;

    // A fixed step of 0 holds the motion. Two frames pass before the time is noted, so that the
    // new setting is in force by then.
    root->SetCustomDeltaTime(true, 0);
    Frames(2);
    before = root->RootMotion()->CurrentTime();
    Frames(30);
    EXPECT_EQ(before, root->RootMotion()->CurrentTime());
    root->SetCustomDeltaTime(false, 0);

    root->SetUpdateInterval(2);
    Frames(30);
    // The tolerance is wider because up to the last few frames may not have been taken in yet.
    EXPECT_NEAR(before + 0.5f, root->RootMotion()->CurrentTime(), 0.06f) << "in larger steps";
}

TEST_F(Motions, TellShortPathsToTheirParts)
{
    Ref<VxRoot> root = Place("textures atlas=common\n"
                             "motion root\n"
                             "    label in frames=0,60\n"
                             "    object object00 motion=outer\n"
                             "motion outer\n"
                             "    label in frames=0,60\n"
                             "    object ok motion=inner positionOffset=1,0\n"
                             "motion inner\n"
                             "    label in frames=0,60\n"
                             "    plane plate textures=white\n");
    SceneObject* plate = Find<VxPlane>(root, "PLN_plate")->GameObject();
    std::string path = VxCommon::GetObjectPath(plate);
    // The path starts at the motion "outer": the root motion and the object "object00" above it
    // are left out, and still the path must lead back to the same object.
    EXPECT_EQ("MOT_outer/OBJ_ok/MOT_inner/PLN_plate", path);
    EXPECT_EQ(plate, VxCommon::FindGameObject(*root->sceneObject, path, true));
    // The root itself has an empty path.
    EXPECT_EQ("", VxCommon::GetObjectPath(root->sceneObject));
    EXPECT_EQ(root, VxCommon::GetRoot(*plate, true));
    EXPECT_EQ(root, VxCommon::GetRoot(*root->TopObject(), false));
}

TEST_F(Motions, StandInARowOfCopies)
{
    // The row brings two children of its own and three items, one of them with a template that
    // doesn't exist. The other items need the treasure chest from the project's content.
    Ref<SceneObject> row = SceneObject::Instantiate(*Template::Parse("row", R"(
row
    old
    older
    .VxMultiTemplateComponent
        templateItemList templateObject=vexel/vexel_animation_treasurechest_01 centerPosition=-2,0 localScaleOffset=1,1,0
        templateItemList templateObject=nothing
        templateItemList templateObject=vexel/vexel_animation_treasurechest_01 centerPosition=2,0 sortOffset=500
)"));
    row->SetActive(true);
    Frames(1);
    // The old children are gone, and the missing template leaves no empty place among the new
    // ones.
    ASSERT_EQ(2, row->ChildCount());
    // The name carries the item's index in the list, 02, though the object is the second child.
    // The list below is likewise asked for item 2.
    EXPECT_EQ("vexel_animation_treasurechest_01_02_center", row->Child(1)->name);
    EXPECT_EQ(2, row->Child(1)->Child(0)->Position().x);
    // The offset is added to the usual scale: 1 and 1 make 2.
    EXPECT_EQ(2, row->Child(0)->Child(0)->LossyScale().x);
    EXPECT_EQ(500, row->GetComponent<VxMultiTemplateComponent>()->TemplateItemList()[2].root->DefaultSortOffset());
}

TEST_F(Motions, AreForgottenWhenTheyAreGone)
{
    Ref<VxRoot> first = Place("motion root\n    label in frames=0,300\n");
    Ref<VxRootManager> manager = VxRootManager::Instance();
    SceneObject* object = first->sceneObject;
    EXPECT_TRUE(manager->GetVxBaseFromGameObject<VxMotion>(object));
    EXPECT_FALSE(manager->GetVxBaseFromGameObject<VxPlane>(object));
    EXPECT_TRUE(manager->ExistRoot(*first));
    first->TopObject()->Destroy();
    // The lookup must fail at once, before another frame has passed.
    EXPECT_FALSE(manager->GetVxBaseFromGameObject<VxMotion>(object));
    Frames(2);
    manager->OptimizeAll();
    // The second placement replaces the stage's asset, which is possible here because the first
    // root has been destroyed and two frames have passed.
    EXPECT_TRUE(Place("motion root\n    label in frames=0,300\n"));
    Frames(2);
}

TEST_F(Motions, RefuseFilesThatMakeNoSense)
{
    struct Case {
        const char *text, *problem;
    };
    // Each text is wrong in one way, and the message has to contain the words beside it. A motion
    // within itself is found in a second pass, after names and labels have been checked.
    for (auto [text, problem] : {
             Case{"", "no motion 'root'"},
             Case{"motion root\n", "has no label"},
             Case{"motion root\n    label in frames=30,0\n", "line 2: frames"},
             Case{"motion root\n    label in frames=0,1e30\n", "line 2: frames"},
             Case{"motion root\n    label in frames=0,30 next=out\n", "no label 'out'"},
             Case{"motion root\n    label in frames=0,30\n    object a motion=root\n", "part of itself"},
             Case{"motion root\n    label in frames=0,30\n    object a motion=b\n", "which isn't there"},
             Case{"motion root\n    label in frames=0,30\n    plane a textures=b\n", "in none of the textures"},
             Case{"motion root\n    label in frames=0,30\n    object a\n        position 10:1,2 5:1,2\n", "after the keys"},
             Case{"motion root\n    label in frames=0,30\n    object a\n        position 10:nan,x\n", "FRAME:VALUE"},
             Case{"motion root\n    label in frames=0,30\n    object a\n    object a\n", "another one"},
             Case{"asset baseFrameRate=0\nmotion root\n    label in frames=0,30\n", "above 0"},
             Case{"textures atlas=nowhere\nmotion root\n    label in frames=0,30\n", "no atlas 'nowhere'"},
         })
        try {
            VxAsset("test", text);
            // Reached just when the constructor didn't throw, which means that a wrong text was
            // accepted.
            ADD_FAILURE() << text;
        } catch (const VxAssetError& error) {
            EXPECT_NE(std::string::npos, std::string(error.what()).find(problem)) << text << error.what();
        }
}
