// Turns the packets of a movie into pictures and sound.
#pragma once

#include "engine/movie/MovieFile.h"

#include <deque>

struct OpusDecoder;
struct vpx_codec_ctx;
struct vpx_image;

// A picture as it is coded: brightness, two planes of colour in half its size, and transparency if it has any.
struct MoviePicture {
    struct Plane {
        int width = 0, height = 0;
        std::vector<uint8_t> pixels;

        void Read(const vpx_image& image, int number);
    };
    Plane planes[4];
};

// A picture depends on those before it, back to the last key frame. So packets may be added without decoding them, for
// as long as nobody looks: the next picture that is asked for is still right.
class PictureDecoder {
public:
    PictureDecoder();
    ~PictureDecoder();

    void Add(int number, MoviePacket packet);
    void Decode(int number, MoviePicture& picture);   // MovieError when it is damaged

private:
    struct Entry {
        int number;
        MoviePacket packet;
    };
    std::deque<Entry> waiting;
    std::unique_ptr<vpx_codec_ctx> color, alpha;
};

// One sound track. Samples are stereo, 48,000 a second.
class SoundDecoder {
public:
    explicit SoundDecoder(const std::vector<uint8_t>& header);
    ~SoundDecoder();

    void Decode(const MoviePacket& packet, std::vector<float>& samples);   // appends them

private:
    OpusDecoder* decoder;
    int skipped;   // samples at the beginning that are not part of the sound
};
