// How tests wait for what no clock stands still for: another process, a device, a thread of their own.
#pragma once

#include "engine/app/Clock.h"

#include <functional>
#include <thread>

// Answers whether it came about. Machines may be slow, so only a hang ends it.
inline bool WaitFor(const std::function<bool()>& isThere)
{
    for (double end = Clock::RealNow() + 300; !isThere(); std::this_thread::sleep_for(std::chrono::milliseconds(1)))
        if (Clock::RealNow() > end)
            return false;
    return true;
}
