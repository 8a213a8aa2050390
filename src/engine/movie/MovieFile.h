// Reads a movie's file packet by packet. It is WebM: pictures in VP9, a second VP9 stream beside them for transparency,
// and up to three sound tracks in Opus.
#pragma once

#include <cstdint>
#include <memory>
#include <stdexcept>
#include <string>
#include <vector>

// What is wrong with a movie: the end of a sentence that begins with its name.
struct MovieError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

enum class MovieCodec : int { H264 = 5, VP9 = 9 };

struct MovieInfo {
    int width = 0, height = 0;
    int rateNumerator = 0, rateDenominator = 1;   // pictures a second
    int totalFrames = 0;
    MovieCodec codec = MovieCodec::VP9;
    int soundTracks = 0;
    bool hasAlpha = false;
    bool isHighDefinition = false;   // its colours are coded by BT.709, not BT.601

    bool operator==(const MovieInfo&) const = default;
    double TimeOf(int frame) const { return static_cast<double>(frame) * rateDenominator / rateNumerator; }
};

struct MoviePacket {
    int soundTrack = -1;   // a picture when below 0
    bool isKeyFrame = false;
    int width = 0, height = 0;   // the most that its picture may have
    std::vector<uint8_t> data;
    std::vector<uint8_t> alpha;   // the picture's transparency; empty when it has none
};

class MovieFile {
public:
    explicit MovieFile(const std::string& path);   // MovieError when it can't be played
    ~MovieFile();

    const MovieInfo& Info() const { return info; }
    const std::vector<uint8_t>& SoundHeader(int track) const;   // what its decoder must know first

    bool Read(MoviePacket& packet);   // false at the end

private:
    class Parser;
    std::unique_ptr<Parser> parser;
    MovieInfo info;
};
