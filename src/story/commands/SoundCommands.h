// The commands for sound that others ask for more than to run. None of them waits for its sound.
#pragma once

#include "sound/AudioPlayback.h"
#include "story/commands/StoryCommandBase.h"

// "bgm": music on a channel. A movie that stops it starts again what this one played last.
class StoryCommandBgm : public StoryCommandBase {
public:
    static std::string GetBgmId(const List<std::string>& args);   // the cue sheet

    void ExecCommand() override;

    const std::string& PlayingBgm() const { return playingBgm; }
    int PlayingChannel() const { return playingChannel; }
    bool Loop() const { return isLoop; }
    float PlayingTime() const { return playingTime; }   // where it began

protected:
    bool IsStop() const;
    void Stop(Action<> onStopped);
    void Play(bool isAnew);   // or it goes on when it plays already

private:
    void ReleaseStopped();

    std::string playingBgm;
    int playingChannel = 0;
    bool isLoop = false;
    float playingTime = 0;
};

// "jingle_start"
class StoryCommandJingle final : public StoryCommandBase {
public:
    void ExecCommand() override;

private:
    std::string cueSheetName;   // of the one that plays
    AudioPlayback playAudioPlayback;
};

// "se"
class StoryCommandSe final : public StoryCommandBase {
public:
    static const std::string& GetSeId(const List<std::string>& args) { return args[0]; }

    void ExecCommand() override;
    void TutorialExecCommand() override { ExecCommand(); }
};

// "amb": what surrounds the scene, such as wind
class StoryCommandEnv final : public StoryCommandBase {
public:
    void ExecCommand() override;
    void TutorialExecCommand() override { ExecCommand(); }
};

// "amb_stop"
class StoryCommandEnvStop final : public StoryCommandBase {
public:
    static bool IsStopTargetCueName(const List<std::string>& args) { return args.Count() > 1; }
    static const std::string& GetCueName(const List<std::string>& args) { return args[1]; }

    void ExecCommand() override;
    void TutorialExecCommand() override { ExecCommand(); }
};

// "vo": the speaker's voice, and a mouth that moves with it
class StoryCommandVo final : public StoryCommandBase {
public:
    static const std::string& GetVoiceName(const List<std::string>& args) { return args[0]; }
    static std::string GetLipSyncName(const List<std::string>& args);   // 2001000001 of vo_adv_2001000_001

    void ExecCommand() override;
    void TutorialExecCommand() override { ExecCommand(); }

    bool IsVoicePlaying() const { return isVoicePlaying; }
    const std::string& LipSyncName() const { return lipsyncName; }

private:
    std::string CueSheet() const;

    bool isVoicePlaying = false;
    std::string lipsyncName;
};
