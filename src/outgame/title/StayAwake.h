// Keeps the device from going to sleep as long as this lives, such as during a download.
#pragma once

#include "engine/app/Screen.h"

class StayAwake {
public:
    StayAwake() { Screen::SetSleepTimeout(Screen::NEVER_SLEEP); }
    ~StayAwake() { Screen::SetSleepTimeout(previous); }
    StayAwake(const StayAwake&) = delete;

private:
    const int previous = Screen::SleepTimeout();
};
