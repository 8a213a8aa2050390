/*
 * Reads a story in a running game the way a person would, calling the handlers of the touch
 * collider or the back key of the scene. Each test builds a Reader, which chooses a story, enters
 * the screen and waits for the end of the first page. The tests then check page turning, racing
 * while held, and the exchange of two characters, by looking at the scene and at the command index
 * of the story manager.
 */
#include "story/scene/StoryScene.h"

#include "TestPlayingGame.h"
#include "resource/ResourceDefineSkeleton.h"
#include "story/player/StoryManager.h"
#include "story/scene/AdvDefine.h"
#include "story/scene/StoryCharacter.h"
#include "ui/widget/CustomUIButton.h"

#include <gtest/gtest.h>

// Somebody who reads a story, up to the end of its first page.
struct Reader : PlayingGame {
    Reader()
    {
        constexpr int STORY = 2001001;
        auto temp = TempData::Instance();
        temp->StoryTemp.SetupStoryData(STORY, eViewId::HOME, false);
        temp->SelectStoryID = STORY;
        temp->IsIgoreStoryMaintenanceCheckAPI = true;
        Go(eViewId::STORY_ADVENTURE);
        ReachPageEnd();
        scene = static_cast<StoryScene*>(ViewManager::Instance()->CurrentView().Get());
    }

    StoryManager& Story() { return *StoryManager::Instance(); }
    bool ReachPageEnd()
    {
        // The instance is asked for first, since the frames may begin before there is a manager.
        // Parser adds a "touch" row after each line with text, so this command marks the end of a
        // page.
        return FramesUntil([this] { return StoryManager::Instance() && Story().GetCurrentCommandName() == "touch"; }, 3600);
    }
    void Tap() { Tell(scene->TouchCollider()->onClick); }
    void Hold(int frames)
    {
        // Runs no frames itself: each round stands for one more frame of holding.
        for (int i = 0; i < frames; i++)
            Tell(scene->TouchCollider()->onPressNow);
    }
    static void Tell(const List<Action<>>& handlers)
    {
        for (const Action<>& handler : handlers)
            handler();
    }

    Ref<StoryScene> scene;
};

TEST(StoryScreen, TurnsPagesByTapsOrByItself)
{
    Reader reader;
    StoryScene& scene = *reader.scene;
    int page = reader.Story().GetCurrentIndex();
    reader.Tap();
    ASSERT_LT(page, reader.Story().GetCurrentIndex());
    ASSERT_TRUE(reader.ReachPageEnd());

    scene.StartAutoPlay();
    page = reader.Story().GetCurrentIndex();
    reader.Tap();
    EXPECT_EQ(page, reader.Story().GetCurrentIndex()) << "it turns its pages itself now";
    EXPECT_TRUE(reader.FramesUntil([&] { return reader.Story().GetCurrentIndex() > page; }));
    // The back key first ends the auto play; only the next one, below, hides the window.
    scene.OnBackKey();
    EXPECT_FALSE(scene.IsAutoPlay());

    ASSERT_TRUE(reader.ReachPageEnd());
    page = reader.Story().GetCurrentIndex();
    scene.OnBackKey();
    EXPECT_TRUE(scene.IsFullDisplayMode());
    EXPECT_FALSE(reader.world.Find("logButton")) << "nothing lies on the picture";
    // The scene can make taps wait for some frames, so these pass before the tap.
    reader.world.Frames(20);
    reader.Tap();
    EXPECT_FALSE(scene.IsFullDisplayMode());
    EXPECT_EQ(page, reader.Story().GetCurrentIndex()) << "the tap only brought the window back";
}

TEST(StoryScreen, RacesWhileItIsHeld)
{
    Reader reader;
    // The 47th press is the first to race: 46 leave the scale at 1. Two frames without a press
    // bring it back.
    reader.Hold(46);
    EXPECT_EQ(1, reader.scene->CommandTimeScale());
    reader.Hold(1);
    EXPECT_EQ(AdvDefine::FAST_FORWARD_COMMAND_TIME_SCALE, reader.scene->CommandTimeScale());
    reader.world.Frames(2);
    EXPECT_EQ(1, reader.scene->CommandTimeScale());
}

TEST(StoryScreen, KeepsWhoStandsWhereWhenTwoChangePlaces)
{
    Reader reader;
    Ref<StoryCharacter> left = reader.scene->GetCharacterWithPos("L"), right = reader.scene->GetCharacterWithPos("R");
    left->StoryCharacterSetUp(100101, 1, false, eSkeletonType::STORY_FULL_UI);
    // GetCharacterWithName compares the names of scene objects, so the id has to stand there.
    left->sceneObject->name = "100101";
    // Position and depth belong to the place, not to the figure: after the exchange the other one
    // must have them.
    const float x = left->DefaultLocalPosition.x;
    const int depth = left->DefaultDepth();

    reader.scene->SwapCharacterInArray("L", "R");
    EXPECT_EQ(left, reader.scene->GetCharacterWithPos("R"));
    EXPECT_EQ(left, reader.scene->GetCharacterWithName("100101"));
    EXPECT_EQ("CharaL", right->sceneObject->name) << "nobody stands there, so it bears the name of its place";
    EXPECT_EQ(x, right->DefaultLocalPosition.x);
    EXPECT_EQ(depth, right->DefaultDepth());

    left->SetFocus(false);
    EXPECT_FLOAT_EQ(0.6f, left->GetColor().r);
    bool hasFaded = false;
    left->FadeOut(0.1f, Bind(left, [&] { hasFaded = true; }));
    EXPECT_TRUE(left->IsFadeProccess);
    EXPECT_TRUE(reader.FramesUntil([&] { return hasFaded; }, 20));
    EXPECT_EQ(0, left->GetColor().a);
}
