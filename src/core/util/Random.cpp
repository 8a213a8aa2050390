/*
 * Spreads one seed over the four words of the generator's state and maps its raw numbers to
 * ranges.
 */
#include "core/util/Random.h"

static XorShift128Random StateOf(uint32_t seed)
{
    uint32_t words[4] = {seed};
    for (int i = 1; i < 4; i++)
        words[i] = words[i - 1] * 1812433253 + 1;
    return {words[0], words[1], words[2], words[3]};
}

Random::Random(int seed) : state(StateOf(seed)) {}

int Random::Int(int min, int max)
{
    if (max <= min)
        return min;
    // Unsigned, because from -2000000000 to 2000000000 is more than an int holds.
    uint32_t range = static_cast<uint32_t>(max) - static_cast<uint32_t>(min);
    return static_cast<int>(min + state.Next() % range);
}

float Random::Float(float min, float max)
{
    constexpr uint32_t STEPS = (1 << 23) - 1;   // as many as a float holds exactly
    // The mask lets STEPS itself come, and STEPS / STEPS is 1: so max is possible.
    return min + (max - min) * (static_cast<float>(state.Next() & STEPS) / STEPS);
}

Random& Random::Global()
{
    static Random random;
    return random;
}
