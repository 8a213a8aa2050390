// A world for one test, which stands for itself: what earlier tests left behind is not in it.
#pragma once

#include "engine/scene/World.h"

struct TestWorld : World {
    void Frames(int count, float seconds = 1.0f / 60)
    {
        for (int i = 0; i < count; i++)
            Frame(seconds);
    }
};
