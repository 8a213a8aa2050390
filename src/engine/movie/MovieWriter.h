// Makes movies as the player reads them: for the program's own ones, when it is built, and for tests.
#pragma once

#include "engine/render/Picture.h"

#include <memory>

class MovieWriter {
public:
    struct Format {
        int width = 0, height = 0;
        int rateNumerator = 30, rateDenominator = 1;
        int quality = 30;   // 0 is best, 63 smallest
        bool hasAlpha = false;
        int soundTracks = 0;
    };

    explicit MovieWriter(const Format& format);
    ~MovieWriter();

    void AddPicture(const Picture& picture);
    void AddSound(int track, const std::vector<float>& samples);   // stereo, 48,000 a second
    std::string Finish();                                          // the file

private:
    class PictureEncoder;
    class SoundEncoder;

    Format format;
    std::unique_ptr<PictureEncoder> color, alpha;
    std::vector<std::unique_ptr<SoundEncoder>> sounds;
    int pictureCount = 0;
};
