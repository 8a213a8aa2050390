// While damage or points are counted up. It is silent as soon as nobody looks any more.
#pragma once

#include "sound/SoundManager.h"

class GaugeSound {
public:
    ~GaugeSound()
    {
        if (auto sounds = SoundManager::Instance())
            sounds->StopSe(playback);
    }

private:
    AudioPlayback playback = SoundManager::Instance()->PlaySe(eSE::BTL_CLAN_GAUGE_UP, true);
};
