// Pixels as files hold them: four bytes each (red, green, blue, alpha), the upper row first.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

struct Picture {
    int width = 0, height = 0;
    std::vector<uint32_t> pixels;

    Picture() = default;
    Picture(int width, int height) : width(width), height(height), pixels(size_t(width) * height) {}

    // From the bytes of a PNG or JPEG file. Errors say what is wrong with it.
    static Picture Decode(const std::string& file);
    static Picture ReadSize(const std::string& file);   // without pixels

    std::string EncodePng() const;
    std::string EncodeJpeg(int quality) const;   // 1 to 100; transparency is lost
};
