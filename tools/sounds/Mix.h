// Puts notes together: their places between left and right, the room around them, and how loud the whole is.
#pragma once

#include "tools/sounds/Instruments.h"

class Mix {
public:
    struct Channel {
        float volume = 1;
        float pan = 0;       // from -1, left, to 1
        float room = 0.2f;   // how much of it the room answers
    };

    void Add(const Samples& samples, double start, const Channel& channel);

    // Brought to a loudness, interleaved; what would be too loud is rounded off. Music is measured as a whole, short
    // sounds by their loudest moment.
    std::vector<float> Finish(double seconds, double loudness, bool isMusic);

private:
    void AddRoom();

    Samples left, right, room;
};

// In LUFS, as broadcasters measure it. Interleaved stereo.
double LoudnessOf(const std::vector<float>& samples, bool isMusic);
