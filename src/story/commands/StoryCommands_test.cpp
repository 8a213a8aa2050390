// What every word does on the screen is played by content/scripts/story-words.script.
#include "engine/scene/TestWorld.h"
#include "story/commands/StoryCommandBase.h"
#include "story/player/StoryPlayer.h"
#include "story/scene/StoryStage.h"

#include <gtest/gtest.h>

namespace {

// Nobody stands on it.
struct EmptyStage final : Component, StoryStage {
    StoryPlayer& Player() const override { return *player; }
    Component& Host() override { return *this; }
    int CommandTimeScale() const override { return timeScale; }
    void ChangeTextFrameSprite(int, int) override {}
    // Calls back within the same call, so a command that waits for the shaking ends at once.
    void ShakeScreen(Action<> callback) override { callback(); }
    void StopShake() override {}

    Ref<StoryPlayer> player;
    int timeScale = 1;
};

// Runs each command on its tutorial path, and opens IsTapTaken to the tests.
struct Prompter final : StoryPlayer {
    StoryStage& Stage() const override { return *stage; }
    void ExecHandler(StoryCommandBase& handler) override { handler.TutorialExecCommand(); }
    using StoryPlayer::IsTapTaken;

    Ref<EmptyStage> stage;
};

struct StoryWords : testing::Test {
    StoryWords()
    {
        // Stage and player point to each other; both links must stand before a command runs.
        prompter.stage = SceneObject::Create("Stage")->AddComponent<EmptyStage>();
        prompter.stage->player = &prompter;
    }

    Shared<StoryCommandBase> Make(const std::string& className)
    {
        auto word = CreateStoryCommand(className);
        word->SetTutorialStoryManager(prompter);
        // The callback notes the index given to InitParam, so `ended` tells which run completed
        // and how often.
        word->SetCallback(Bind(&prompter, [this](int index) { ended.Add(index); }));
        return word;
    }
    void Run(StoryCommandBase& word, const List<std::string>& args, int index = 0)
    {
        word.InitParam("", args, index);
        word.TutorialExecCommand();
    }

    // Declared before the prompter, so it is built first and destroyed last.
    TestWorld world;
    Prompter prompter;
    List<int> ended;
};

}

TEST_F(StoryWords, HoldTapsUntilTheyEndAndHurryWithTheReader)
{
    auto wait = Make("StoryCommandWait");
    Run(*wait, {"60"});
    world.Frames(50);
    EXPECT_TRUE(ended.IsEmpty());
    EXPECT_TRUE(prompter.IsTapTaken());
    // 50 + 15 = 65 frames, past the 60 that were asked for.
    world.Frames(15);
    EXPECT_EQ(List<int>{0}, ended);
    EXPECT_FALSE(prompter.IsTapTaken());

    // At 16 times the speed the same wait takes 60 / 16 = 3.75 frames, so 6 are enough. The second
    // run has index 1 to be told from the first.
    prompter.stage->timeScale = 16;
    Run(*wait, {"60"}, 1);
    world.Frames(6);
    EXPECT_EQ((List<int>{0, 1}), ended);
}

TEST_F(StoryWords, ForSomebodyWhoIsNotThereLeadOn)
{
    for (const char* className : {"StoryCommandJump", "StoryCommandPop", "StoryCommandNod", "StoryCommandShake",
                                  "StoryCommandSway", "StoryCommandSlideCharacter", "StoryCommandFadein",
                                  "StoryCommandInFloat", "StoryCommandOutFloat", "StoryCommandScale",
                                  "StoryCommandCharacterUpdown"}) {
        // One fixture serves all the words, so the ends of the word before must not be counted
        // again.
        ended.Clear();
        auto word = Make(className);
        Run(*word, {"100101", "1", "1", "1"});
        world.Frames(10);
        // Exactly one end: a word that never completes fails here, and so does one that completes
        // twice.
        EXPECT_EQ(1, ended.Count()) << className;
        EXPECT_FALSE(prompter.IsTapTaken()) << className;
    }
}
