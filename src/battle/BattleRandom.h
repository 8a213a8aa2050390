// The battle's own random numbers. Every device draws the same ones in the same order, so that a battle ends the same
// way everywhere: whatever only concerns the looks takes Held, or Random::Global().
#pragma once

#include "core/util/Random.h"

class BattleRandom {
public:
    explicit BattleRandom(int seed = 0) : generator(seed) {}

    int Int(int lower, int upper) { return generator.Int(lower, upper); }   // below upper; equal bounds draw nothing
    float Float(float lower, float upper);                                  // in thousandths, below upper
    int Held(int lower, int upper) const { return Random(generator).Int(lower, upper); }   // the next draw stays the same

    Random generator;   // what is put back here continues as before
};
