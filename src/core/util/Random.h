// Random numbers that are the same on every device, once the state is the same.
#pragma once

#include "core/util/XorShift128Random.h"

class Random {
public:
    explicit Random(int seed = 0);

    int Int(int min, int max);           // below max, or min when there is nothing between them
    float Float(float min, float max);   // both ends may come

    XorShift128Random state;   // what is put back here continues as before

    // For whatever is on the screen. A battle has its own, so that looks never change its course.
    static Random& Global();
};
