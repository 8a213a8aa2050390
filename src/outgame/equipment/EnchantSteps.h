// The points that it takes from level to level of a piece of equipment, and where a sum of them stands.
#pragma once

#include "engine/base/List.h"

struct EnchantSteps {
    struct Progress {
        int points, needed;   // towards the next level. At the top it is the last one's, and the points may be more.
    };

    int Level(int points) const;
    int LevelMax() const { return needed.Count(); }
    int PointsToTop() const;   // from the beginning
    Progress ProgressOf(int points) const;

    List<int> needed;   // for level 1 first
};
