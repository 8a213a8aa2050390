// What starting a sound answers, and what may later stop it.
#pragma once

#include <cstdint>
#include <string>

enum class SoundGroup : int { Bgm, Se, Voice };

struct AudioPlayback {
    uint32_t PlaybackId = 0;
    bool IsError = false;   // nothing was started
    ::SoundGroup SoundGroup = ::SoundGroup::Bgm;
    int AtomSourceListIndex = 0;   // the channel that plays it
    std::string CueSheetName{}, CueName{};
    int CueId = 0;

    static AudioPlayback Error(::SoundGroup group)
    {
        return {.IsError = true, .SoundGroup = group, .AtomSourceListIndex = -1, .CueId = -1};
    }
};
