// The size in which the game draws. The window shows that picture enlarged, with its proportions kept.
#pragma once

#include "engine/base/Math.h"

namespace Screen {

// Touches count in these pixels.
int Width();
int Height();
bool IsFullScreen();
void SetResolution(int width, int height, bool isFullScreen);

// Where the picture stands in a window of this size; black bars fill the rest.
Rect PlaceInWindow(int windowWidth, int windowHeight);

// Whether the device may dim its screen: one of these, or a time in seconds, which desktops take as SYSTEM_SLEEP.
constexpr int NEVER_SLEEP = -1;
constexpr int SYSTEM_SLEEP = -2;
int SleepTimeout();
void SetSleepTimeout(int seconds);

}
