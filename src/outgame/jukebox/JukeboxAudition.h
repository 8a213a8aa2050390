// Plays a little of a song in place of the music, which comes back where it was when the player pauses the song or goes.
// A song that was heard to the end of its time lets the music begin anew.
#pragma once

#include "sound/AudioPlayback.h"

namespace Master {
struct MusicContent;
}

class JukeboxAudition final {
public:
    static constexpr float JUKEBOX_AUDITION_TIME = 15, SWITCH_BGM_WAIT_TIME = 0.5f;   // seconds

    explicit JukeboxAudition(const Master::MusicContent& music);

    void Toggle();   // plays or pauses
    void Advance(float seconds);
    void StopAtOnce();   // the music comes back with the next call
    void ResumeBgm();    // if it was silenced

    bool IsPlaying() const { return isPlaying; }
    bool IsPaused() const { return !isPlaying && hasBegun; }
    float PartLeft() const { return 1 - playBgmTime / JUKEBOX_AUDITION_TIME; }

    static float SecondsOf(const std::string& time);   // of "1:05"; 0 for what is no time

private:
    enum class Next { NOTHING, SONG, MUSIC };

    void Wait(Next next);

    const std::string sheetId, cueId;
    const float startTime;
    float playBgmTime = 0;
    bool isPlaying = false, hasBegun = false, isHeard = false;

    AudioPlayback pauseAudioPlayback;   // the music
    float pauseBgmTime = 0;
    bool isBgmSilent = false;

    Next delayAction = Next::NOTHING;
    float waittime = 0;
};
