// The story commands for sound that others ask for more than to run.
#pragma once

#include "sound/AudioPlayback.h"
#include "story/commands/StoryCommandBase.h"

// "bgm": music on a channel. What it played last is what a movie starts again.
class StoryCommandBgm final : public StoryCommandBase {
public:
    static std::string GetBgmId(const List<std::string>& args);   // the cue sheet

    const std::string& PlayingBgm() const { return playingBgm; }
    int PlayingChannel() const { return playingChannel; }
    bool Loop() const { return isLoop; }
    float PlayingTime() const { return playingTime; }

private:
    void Stop();
    void OnStopped();
    void Play();

    std::string playingBgm;
    int playingChannel = 0;
    bool isLoop = false;
    float playingTime = 0;   // it began there
};

// "jingle_start"
class StoryCommandJingle final : public StoryCommandBase {
public:
    static std::string GetJingleId(const List<std::string>& args);   // the cue sheet

private:
    void OnStopped();

    std::string cueSheetName;   // of the one that plays
    AudioPlayback playAudioPlayback;
};

// "se"
class StoryCommandSe final : public StoryCommandBase {
public:
    static const std::string& GetSeId(const List<std::string>& args) { return args[0]; }

private:
};

// "amb": what surrounds the scene, such as wind
class StoryCommandEnv final : public StoryCommandBase {
public:
    static const std::string& GetSeId(const List<std::string>& args) { return args[0]; }

private:
    int Play();
};

// "amb_stop"
class StoryCommandEnvStop final : public StoryCommandBase {
public:
    static bool IsStopTargetCueName(const List<std::string>& args) { return args.Count() > 1; }
    static const std::string& GetCueName(const List<std::string>& args) { return args[1]; }

};

// "vo": the speaker's voice, and his mouth with it
class StoryCommandVo final : public StoryCommandBase {
public:
    static const std::string& GetVoiceName(const List<std::string>& args) { return args[0]; }

    bool IsVoicePlaying() const { return isVoicePlaying; }
    const std::string& LipSyncName() const { return lipsyncName; }

private:
    void PlayVoice(const std::string& cueSheet, int timeScale);
    void OnPlayEnd() { isVoicePlaying = false; }

    bool isVoicePlaying = false;
    std::string lipsyncName;
};
