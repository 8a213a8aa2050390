// Remembers where the music of the jukebox was interrupted, so that it goes on
// from there when it is played again. What is no longer chosen for any place is
// forgotten.
#pragma once

#include "data/MusicIdData.h"
#include "sound/AudioPlayback.h"
#include "sound/SoundTables.h"

class InterruptionBgm {
public:
    void SaveSuspendBgm(const AudioPlayback& playback);   // before it is stopped
    int64_t GetResumeTime(const std::string& sheet,
                          const std::string& name) const;   // whole seconds; 0: from its start
    void SavePlayBgm(eBGMKey key, const AudioPlayback& bgm);
    void UpdateInterruption();   // the player has chosen anew

private:
    using CuePair = std::string;   // sheet and cue
    static CuePair PairOf(const std::string& sheet, const std::string& name) { return sheet + '\n' + name; }
    void DropStale();

    Dictionary<eBGMKey, CuePair> dicBgmKey;
    Dictionary<CuePair, int64_t> suspendBgmInfo;   // milliseconds
};
