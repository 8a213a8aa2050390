// The instruments of the program's own sounds. Each turns one note into samples; the same note always gives the same.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

using Samples = std::vector<float>;   // one channel, 48,000 a second
constexpr int SAMPLE_RATE = 48000;
constexpr double TURN = 6.283185307179586;

struct Note {
    double start = 0;      // seconds
    float length = 0.5f;   // until it is let go; it may ring on
    float pitch = 60;      // in half tones: 60 is C4
    float endPitch = 60;   // where it slides to
    float volume = 1;
    uint32_t seed = 0;   // for what is random in it
};

struct Instrument {
    Samples (*render)(const Note& note);
    float volume;   // that makes it as loud as the others

    Samples Play(const Note& note) const;
};
const Instrument* FindInstrument(const std::string& name);   // null when there is none

double HertzOf(double pitch);

// Noise that is the same for the same seed.
class Noise {
public:
    explicit Noise(uint32_t seed) : state(seed * 2654435761u + 1013904223u) {}
    float Next()   // from -1 to 1
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return static_cast<float>(static_cast<int32_t>(state)) / 2147483648.0f;
    }

private:
    uint32_t state;
};

// Lets a band around a frequency pass.
class Resonator {
public:
    void Set(double hertz, double width);
    float Next(float input);

private:
    double a = 0, b = 0, c = 0, last = 0, beforeLast = 0;
};
