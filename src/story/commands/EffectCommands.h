// The story commands for effects that others ask for more than to run.
#pragma once

#include "story/commands/StoryCommandBase.h"

// "effect": in front of the scene
class StoryCommandParticleEffect final : public StoryCommandBase {
public:
    static int GetEffectId(const List<std::string>& args);   // -1: none
    static std::string GetSeId(const List<std::string>& args) { return args.Count() > 1 ? args[1] : std::string(); }
};

// "effect_env": just before the background
class StoryCommandParticleEffectEnv final : public StoryCommandBase {
public:
    static int GetEffectId(const List<std::string>& args);   // -1: none
};

// "transition": covers the change to another scene
class StoryCommandTransition final : public StoryCommandBase {
public:
    static int GetEffectId(const List<std::string>& args);   // -1: none
};
