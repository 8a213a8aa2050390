#include "story/player/StoryPlayer.h"

#include "data/StoryTempData.h"
#include "engine/scene/World.h"
#include "story/commands/StoryCommandBase.h"
#include "story/script/Parser.h"

#include <gtest/gtest.h>

namespace {

std::string ran;

// Ends at once, but for "wait".
class Step final : public StoryCommandBase {
public:
    void ExecCommand() override
    {
        ran += name + (args.IsEmpty() ? "" : args[0]) + " ";
        if (name != "wait")
            OnCompleteCommand();
    }
};

// Plays rows without a screen.
class Rehearsal final : public StoryPlayer {
public:
    explicit Rehearsal(const std::string& script)
    {
        Init();
        ran.clear();
        storyCommandList = Parser::ConvertBinaryToCommandList(Parser::ConvertStoryDataTextToBinary(script));
        storyTemp = &story;
        story.StoryID = 2001001;
        for (const char* word : {"bgm", "se", "wait", "tag", "goto"}) {
            auto step = MakeShared<Step>();
            step->SetTutorialStoryManager(*this);
            RegisterCommand(word, step);
        }
    }

    void ExecCurrentCommand() override
    {
        if (IsInList(currentCommandIndex))
            Run(storyCommandList[currentCommandIndex], currentCommandIndex);
    }
    StoryStage& Stage() const override { throw std::logic_error("there is no stage"); }
    void ExecHandler(StoryCommandBase& handler) override { handler.ExecCommand(); }

    using StoryPlayer::currentCommandIndex;
    using StoryPlayer::logCommandSaveIndexList;
    using StoryPlayer::RunAside;
    using StoryPlayer::setDetailFromStoryData;
    using StoryPlayer::storyCommandList;
    using StoryPlayer::tagDictionary;

    StoryTempData story;
};

std::string NamesOf(const List<CommandStruct>& rows)
{
    std::string names;
    for (const CommandStruct& row : rows)
        names += row.Name + " ";
    return names;
}

}

TEST(StoryPlayer, GoesOnWhenTheCurrentRowIsDone)
{
    World world;
    Rehearsal story("se a\nse b\nwait 9\nse c");
    story.ExecCurrentCommand();
    EXPECT_EQ("sea seb wait9 ", ran);
    story.CompleteExecCommand(1);   // too late
    story.RunAside("se", {"x"}, 2);   // out of its turn
    EXPECT_EQ("sea seb wait9 sex ", ran);
    story.CompleteExecCommand(2);
    EXPECT_EQ("sea seb wait9 sex sec ", ran);
}

TEST(StoryPlayer, StaysWhileSomebodyTakesTheTaps)
{
    World world;
    Rehearsal story("se a\nse b");
    int asked = 0;
    TouchDelegate holds = Bind(&story, [&] { return ++asked > 0; }), second = Bind(&story, [&] { return asked += 100; });
    story.SetTouchDelegate(holds);
    story.SetTouchDelegate(holds);
    story.SetTouchDelegate(second);
    story.ExecNextCommand();
    EXPECT_EQ(0, story.GetCurrentIndex());
    EXPECT_EQ(1, asked);
    story.TouchDelegateListClear();
    story.ExecNextCommand();
    EXPECT_EQ("seb ", ran);
}

TEST(StoryPlayer, KnowsThePagesBeforeTheyRun)
{
    World world;
    Rehearsal story("bust 100101\n"
                    "print \"Lissel\" \"Good <wait 9>morning!\"\n"
                    "log 100201 \"Joss\" \"It isn't.\"\n"
                    "tag 7\n"
                    "bust 0\n"
                    "print \" \" \"The wind agrees.\"");
    story.setDetailFromStoryData(2001001, false);
    EXPECT_EQ("bust print wait print log touch tag bust print touch ", NamesOf(story.storyCommandList));
    EXPECT_EQ(6, story.tagDictionary[7]);

    const auto& pages = story.GetAllLogDictionary();
    ASSERT_EQ(3, pages.Count());
    EXPECT_EQ("Good morning!", pages[1].Text);
    EXPECT_EQ("100101", pages[1].CharaID);
    EXPECT_EQ("Joss", pages[2].Name);   // the key after its page's
    EXPECT_EQ("0", pages[8].CharaID);
    EXPECT_EQ(List<int>({2}), story.logCommandSaveIndexList);
    EXPECT_EQ(List<int>({100101, 0}), story.LogIconIdList);
}

TEST(StoryPlayer, OnlyCompletesThePageDuringAWaitWithinItsText)
{
    struct Case {
        const char* script;
        int index;
        bool isWithin;
    };
    World world;
    for (auto [script, index, isWithin] : {
             Case{"se a\nprint A \"x<wait 9>y\"", 2, true},
             Case{"se a\nprint A x\nwait 9\nprint A y", 3, false},
             Case{"se a\nprint A \"x<wait 9><bust 0>y\"", 2, false},
             Case{"se a\nblack_out", 1, false},
             Case{"se a\njump 1", 1, true},
             Case{"se a\nin_L 1", 1, false},
         }) {
        Rehearsal story(script);
        story.CommandDictionary.Clear();   // nobody types
        story.currentCommandIndex = index;
        EXPECT_EQ(isWithin, story.CheckFeedPage()) << script;
    }
}
