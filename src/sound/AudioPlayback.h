// What starting a sound answers, and what may later stop it.
#pragma once

#include <cstdint>
#include <string>

enum class SoundGroup : int { Bgm, Se, Voice };

struct AudioPlayback {
    enum class State : int { Preparing = 1, Playing, Removed };

    uint32_t PlaybackId = 0;
    bool IsError = false;   // nothing was started
    ::SoundGroup SoundGroup = ::SoundGroup::Bgm;
    bool Is3dSound = false;
    int AtomSourceListIndex = 0;   // the channel that plays it
    std::string CueSheetName{}, CueName{};
    int CueId = 0;

    State Status() const;
    int64_t Time() const;   // milliseconds within the cue; -1 once it is over

    static AudioPlayback Error(::SoundGroup group)
    {
        return {.IsError = true, .SoundGroup = group, .AtomSourceListIndex = -1, .CueId = -1};
    }
};
