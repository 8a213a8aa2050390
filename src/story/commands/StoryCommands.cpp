/*
 * Turns a class name into a fresh story command, through one table merged from the lists of all
 * word groups, and starts animator states for callers that must know how long the animation runs.
 */
#include "story/commands/StoryCommands.h"

#include "engine/animator/Animator.h"

#include <unordered_map>

Shared<StoryCommandBase> CreateStoryCommand(const std::string& className)
{
    static const auto classes = [] {
        std::unordered_map<std::string, Shared<StoryCommandBase> (*)()> byName;
        for (auto* group : {&BackgroundCommands, &CharacterCommands, &CharacterFadeCommands, &CharacterMotionCommands,
                            &EffectCommands, &ExpressionCommands, &FlowCommands, &MovieCommands, &ScreenCommands,
                            &SoundCommands, &StillCommands, &TextCommands})
            for (auto& [name, create] : group())
                byName[name] = create;
        return byName;
    }();
    auto found = classes.find(className);
    // An unknown name gives null, not an error.
    return found == classes.end() ? nullptr : found->second();
}

float PlayState(Animator& animator, const std::string& state, int speed)
{
    animator.SetEnabled(true);
    animator.speed = static_cast<float>(speed);
    animator.Play(state, 0, 0);
    animator.Advance(0);   // so that the length is that of this state
    // A length of 2 at speed 4 answers 0.5, so `speed` must not be 0.
    return animator.Length() / animator.speed;
}
