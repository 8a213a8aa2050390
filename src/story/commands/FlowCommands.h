// The story commands for the course of a story that others ask for more than to run.
#pragma once

#include "story/commands/StoryCommandBase.h"

// "tag": where a jump or a choice leads.
class StoryCommandTag final : public StoryCommandBase {
public:
    static int GetTagId(const List<std::string>& args);
};

// "token": the player has put a "wait" in its place wherever a voice has a pause there.
class StoryCommandWaitToken final : public StoryCommandBase {
public:
    static bool IsExistParameter(const List<std::string>& args) { return !args.IsEmpty(); }
    static int GetWaitCount(const List<std::string>& args);
};

// "wait": some frames.
class StoryCommandWait final : public StoryCommandBase {
public:
    bool IsWait() const { return isWait; }
    void OnCompleteWait();

private:
    void Wait(const Ref<SceneObject>& target, int timeScale, Action<> onComplete);

    bool isWait = false;
    Ref<SceneObject> waitTargetObj;
};

// "battle": the story goes on behind it after the battle.
class StoryCommandBattle final : public StoryCommandBase {
public:
    void ChangeBattleScene();
};

// "reward": the tutorial's story waits until its reward has been received.
class StoryCommandTutorialReward final : public StoryCommandBase {
public:
    void CloseDialog() { OnCompleteCommand(); }
};
