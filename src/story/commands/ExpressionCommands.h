// The story commands for faces that others ask for more than to run.
#pragma once

#include "story/commands/StoryCommandBase.h"

// "eye_open" for the one who speaks
class StoryCommandEyeOpen final : public StoryCommandBase {
public:
    const std::string& EyeOpenFlagStr() const { return eyeOpenFlagStr; }   // "true", or as it was given

private:
    std::string eyeOpenFlagStr;
};

// "mouth_open" for the one who speaks
class StoryCommandMouthOpen final : public StoryCommandBase {
public:
    const std::string& MouthOpenFlagStr() const { return mouthOpenFlagStr; }   // "true", or as it was given

private:
    std::string mouthOpenFlagStr;
};

// "emotion": a sign over a character's head
class StoryCommandEmotion final : public StoryCommandBase {
public:
    static std::string GetSeId(const List<std::string>& args) { return args.Count() > 4 ? args[4] : std::string(); }

private:
    float positionX = 0, positionY = 0;   // a command with x alone keeps the y of the one before
};
