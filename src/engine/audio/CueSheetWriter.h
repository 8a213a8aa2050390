// Makes cue sheets: for the program's own sounds, when it is built, and for tests.
#pragma once

#include "engine/audio/CueSheet.h"

class CueSheetWriter {
public:
    // Samples are interleaved, 48,000 a second. The cue's length, channels and place in the file are worked out here.
    // The quality goes from 0 to 1.
    void Add(Cue cue, const std::vector<float>& samples, int channels, double quality = 0.25);

    std::string List() const;                              // NAME.acb
    const std::string& Sounds() const { return sounds; }   // NAME.awb

private:
    ::List<Cue> cues;
    std::string sounds;
};
