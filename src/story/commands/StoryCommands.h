// The classes of the story commands by name, one list for each group of words, and what the groups share.
#pragma once

#include "story/commands/StoryCommandBase.h"

class Animator;

struct StoryCommandClass {
    const char* name;
    Shared<StoryCommandBase> (*create)();
};
#define STORY_COMMAND(Class) {#Class, [] { return Shared<StoryCommandBase>(MakeShared<Class>()); }}

using StoryCommandClasses = std::vector<StoryCommandClass>;

const StoryCommandClasses& BackgroundCommands();
const StoryCommandClasses& CharacterCommands();
const StoryCommandClasses& CharacterFadeCommands();
const StoryCommandClasses& CharacterMotionCommands();
const StoryCommandClasses& EffectCommands();
const StoryCommandClasses& ExpressionCommands();
const StoryCommandClasses& FlowCommands();
const StoryCommandClasses& MovieCommands();
const StoryCommandClasses& ScreenCommands();
const StoryCommandClasses& SoundCommands();
const StoryCommandClasses& StillCommands();
const StoryCommandClasses& TextCommands();

// From its beginning. Answers how many seconds it takes.
float PlayState(Animator& animator, const std::string& state, int speed);
