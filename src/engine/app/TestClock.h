// A simulated clock for one test: it begins at 0, and goes with the frames of its world.
#pragma once

#include "engine/app/Clock.h"

struct TestClock {
    TestClock() { Clock::Simulate(true); }
    ~TestClock() { Clock::Simulate(wasSimulated); }
    TestClock(const TestClock&) = delete;

    const bool wasSimulated = Clock::IsSimulated();   // by a server that goes by it, too
};
