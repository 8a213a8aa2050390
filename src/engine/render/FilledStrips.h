// Where a large picture from a file holds something: in strips of equal height from its upper edge on, parts of its width.
#pragma once

#include <vector>

class Texture;

struct FilledStrip {
    float left = 1, right = 0;
};

// Empty before the card has the picture, and once somebody has written to it
const std::vector<FilledStrip>& FilledStripsOf(const Texture& texture);
