// A small generator of random numbers whose sequence is the same everywhere: Marsaglia's xorshift128.
#pragma once

#include <cstdint>

class XorShift128Random {
public:
    constexpr XorShift128Random(uint32_t x, uint32_t y, uint32_t z, uint32_t w) : x(x), y(y), z(z), w(w) {}

    constexpr uint32_t Next()
    {
        uint32_t t = x ^ x << 11;
        x = y;
        y = z;
        z = w;
        return w = w ^ w >> 19 ^ t ^ t >> 8;
    }

private:
    uint32_t x, y, z, w;
};
