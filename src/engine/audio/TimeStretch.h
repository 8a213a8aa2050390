// Makes a sound last longer or shorter without changing its pitch.
#pragma once

#include <cstdint>
#include <vector>

// A ratio of 2 makes it last twice as long.
std::vector<int16_t> StretchTime(const std::vector<int16_t>& samples, int channels, float ratio);
