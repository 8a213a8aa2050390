// The commands for effects that others ask for more than to run. None of them waits for its effect.
#pragma once

#include "story/commands/StoryCommandBase.h"

// "effect": in front of the scene
class StoryCommandParticleEffect final : public StoryCommandBase {
public:
    static int GetEffectId(const List<std::string>& args) { return IntOf(args, 0, -1); }   // -1: none
    static std::string GetSeId(const List<std::string>& args) { return args.Count() > 1 ? args[1] : std::string(); }

    void ExecCommand() override;
    void TutorialExecCommand() override { ExecCommand(); }
};

// "effect_env": just before the background
class StoryCommandParticleEffectEnv final : public StoryCommandBase {
public:
    static int GetEffectId(const List<std::string>& args) { return IntOf(args, 0, -1); }   // -1: none

    void ExecCommand() override;
};

// "transition": covers the screen while the scene changes, halfway if it is told to
class StoryCommandTransition final : public StoryCommandBase {
public:
    static int GetEffectId(const List<std::string>& args) { return IntOf(args, 0, -1); }   // -1: none

    void ExecCommand() override;
    void OnCompleteCommand() override;
};
