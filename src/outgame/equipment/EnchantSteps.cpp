/*
 * Walks the list of costs from the front, subtracting each one that is met, to turn a sum of
 * points into a level or into the progress within one.
 */
#include "outgame/equipment/EnchantSteps.h"

#include <algorithm>

int EnchantSteps::Level(int points) const
{
    int level = 0;
    while (level < needed.Count() && points >= needed[level])
        points -= needed[level++];
    return level;
}

int EnchantSteps::PointsToTop() const
{
    int sum = 0;
    for (int points : needed)
        sum += points;
    return sum;
}

EnchantSteps::Progress EnchantSteps::ProgressOf(int points) const
{
    if (needed.IsEmpty())
        return {points, 0};
    // Past the top this stays on the last level: {20, 40} with 75 points gives last = 1 and the
    // result {55, 40}.
    int last = std::min(Level(points), needed.Count() - 1);
    for (int i = 0; i < last; i++)
        points -= needed[i];
    return {points, needed[last]};
}
