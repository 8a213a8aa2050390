/*
 * Draws fractions as whole thousandths from the integer generator: 0.5 to 1.25 becomes 500 to
 * 1249.
 */
#include "battle/BattleRandom.h"

constexpr float RANDOM_DIGID = 1000;

float BattleRandom::Float(float lower, float upper)
{
    int from = static_cast<int>(lower * RANDOM_DIGID), to = static_cast<int>(upper * RANDOM_DIGID);
    return static_cast<float>(generator.Int(from, to)) / RANDOM_DIGID;
}
