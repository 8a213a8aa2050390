// The commands for faces that others ask for more than to run.
#pragma once

#include "story/commands/StoryCommandBase.h"

// "eye_open", for whoever speaks
class StoryCommandEyeOpen final : public StoryCommandBase {
public:
    void ExecCommand() override;
    void TutorialExecCommand() override { ExecCommand(); }

    const std::string& EyeOpenFlagStr() const { return eyeOpenFlagStr; }   // as given last

private:
    std::string eyeOpenFlagStr;
};

// "mouth_open", for whoever speaks
class StoryCommandMouthOpen final : public StoryCommandBase {
public:
    void ExecCommand() override;
    void TutorialExecCommand() override { ExecCommand(); }

    const std::string& MouthOpenFlagStr() const { return mouthOpenFlagStr; }   // as given last

private:
    std::string mouthOpenFlagStr;
};

// "emotion": a sign of a mood over somebody's head
class StoryCommandEmotion final : public StoryCommandBase {
public:
    static std::string GetSeId(const List<std::string>& args) { return args.Count() > 4 ? args[4] : std::string(); }

    void ExecCommand() override;
    void TutorialExecCommand() override { ExecCommand(); }

private:
    float positionY = 0;   // one that gives x alone keeps it
};
