// Small movies for tests, and a clock that is theirs.
#pragma once

#include "engine/app/TestClock.h"
#include "engine/app/TestFolder.h"
#include "engine/base/Math.h"
#include "engine/movie/MovieWriter.h"

#include <fstream>

struct TestMovies : TestFolder, TestClock {
    // Picture i is gray, 8 * i bright. The tracks sound at 480 Hz, each louder than the one before.
    std::string Make(const std::string& name, int pictures, MovieWriter::Format format = {.width = 64, .height = 48})
    {
        MovieWriter writer(format);
        for (int i = 0; i < pictures; i++) {
            Picture picture(format.width, format.height);
            std::fill(picture.pixels.begin(), picture.pixels.end(), 0xFF000000 | 0x080808u * i);
            writer.AddPicture(picture);
        }
        for (int track = 0; track < format.soundTracks; track++) {
            std::vector<float> samples(2 * 1600 * pictures);
            for (size_t i = 0; i < samples.size(); i++)
                samples[i] = 0.2f * (track + 1) * std::sin(2 * PI * (i / 2) / 100);
            writer.AddSound(track, samples);
        }
        return Write(name, writer.Finish());
    }

    std::string Write(const std::string& name, const std::string& bytes)
    {
        std::string file = path + "/" + name;
        std::ofstream(file, std::ios::binary) << bytes;
        return file;
    }
};
