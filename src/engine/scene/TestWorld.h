// A world for one test, which stands for itself: what earlier tests left behind is not in it.
#pragma once

#include "engine/app/Clock.h"
#include "engine/scene/World.h"

struct TestWorld : World {
    // As in a scripted run the clock goes with the frames, and both wait while anything is being worked on.
    void Frames(int count, float seconds = 1.0f / 60)
    {
        for (int i = 0; i < count; i++) {
            Clock::Advance(seconds);
            Frame(seconds);
        }
    }

    // Answers whether it came about, within ten seconds of the clock unless said otherwise.
    bool FramesUntil(const std::function<bool()>& isThere, int most = 600)
    {
        for (int i = 0; i < most && !isThere(); i++)
            Frames(1);
        return isThere();
    }
};
