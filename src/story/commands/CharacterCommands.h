// The story commands for the speaker and the characters on the stage that others ask for more than to run.
#pragma once

#include "story/commands/StoryCommandBase.h"

// "bust": who speaks next, and whether he is seen in the text window
class StoryCommandBustup final : public StoryCommandBase {
public:
    static const std::string& GetCharacterId(const List<std::string>& args) { return args[0]; }
    static bool GetDispBustUpFlag(const List<std::string>& args);
};

// "chara_full": puts a unit into one of the five places
class StoryCommandCharacterFull final : public StoryCommandBase {
public:
    static int GetCharacterId(const List<std::string>& args);
};

// "chara_shadow": the same without a face
class StoryCommandCharacterShadow final : public StoryCommandBase {
public:
    static int GetCharacterId(const List<std::string>& args);
};
