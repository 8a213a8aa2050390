// Reads one Opus file that lies somewhere inside a larger file. Samples come 48,000 a second.
#pragma once

#include <cstdint>
#include <fstream>
#include <stdexcept>
#include <string>
#include <vector>

struct sf_private_tag;

// What is wrong with a sound: the end of a sentence that begins with its name.
struct SoundError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

class SoundFile {
public:
    static constexpr int RATE = 48000;

    SoundFile(const std::string& path, int64_t start, int64_t size);   // SoundError when it can't be played
    ~SoundFile();
    SoundFile(const SoundFile&) = delete;

    int Channels() const { return channels; }
    int64_t Length() const { return length; }   // samples of each channel
    int64_t Position() const { return position; }

    void Seek(int64_t sample);

    // The next samples, interleaved, as stereo or, for a sound with a place, as mono. Fewer at the end.
    std::vector<int16_t> Read(int64_t count, bool isMono);

private:
    struct Bytes;   // the library's view of the file

    std::ifstream file;
    int64_t start, size, place = 0;
    sf_private_tag* sound = nullptr;
    int channels = 0;
    int64_t length = 0, position = 0;
};
