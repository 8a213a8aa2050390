// The commands for the course of a story that others ask for more than to run.
#pragma once

#include "story/commands/StoryCommandBase.h"

// "tag": where jumps and choices lead
class StoryCommandTag final : public StoryCommandBase {
public:
    static int GetTagId(const List<std::string>& args) { return IntOf(args, 0); }
};

// "token": where a voice pauses, the player has put a "wait" in its place.
class StoryCommandWaitToken final : public StoryCommandBase {
public:
    static bool IsExistParameter(const List<std::string>& args) { return !args.IsEmpty(); }
    static int GetWaitCount(const List<std::string>& args) { return IntOf(args, 0); }
};

// "wait": some frames
class StoryCommandWait final : public StoryCommandBase {
public:
    void ExecCommand() override;
    void TutorialExecCommand() override { ExecCommand(); }

    bool IsWait() const { return isWait; }
    void OnCompleteWait();   // also to end it early

private:
    bool isWait = false;
    Ref<SceneObject> waitTargetObj;   // counts the frames
};

// "battle": the story goes on behind it afterwards.
class StoryCommandBattle final : public StoryCommandBase {
public:
    void ExecCommand() override;
    void ChangeBattleScene();
};

// "reward": the tutorial's story waits until its reward has been received.
class StoryCommandTutorialReward final : public StoryCommandBase {
public:
    void TutorialExecCommand() override;
    void CloseDialog() { OnCompleteCommand(); }
};
