// Sizes and proportions of the screen, for whatever must fit it: in pixels of the device, in pixels of the game, which
// may draw smaller, and in units of the user interface. The safe area is what no notch or rounded corner hides; on
// every device so far that is the whole screen.
#pragma once

#include "engine/base/Math.h"

namespace ScreenWrapper {

Rect GetDeviceSafeArea();
Rect GetGameSafeArea();
Rect GetUiSafeArea();
Vector2 GetDeviceResolution();
Vector2 GetGameResolution();
Vector2 GetBaseUiResolution();
Vector2 GetUiResolution();
float GetAspect();

// The user interface is scaled down and moved into the safe area. What shall fill the whole screen is restored by
// these.
float GetUiSafeAreaRate();
float GetRestoreUiSafeAreaRate();
Vector3 GetUiScaleVector3();
Vector3 GetRestoreUiScaleVector3();
float GetUiOffsetY();
float GetRestoreUiOffsetY();
Vector3 GetUiOffsetYVector3();
Vector3 GetRestoreUiOffsetYVector3();

bool IsLongerThanBaseWidth();                   // 16:9 or wider
float GetWideAspectRatioForWideScreen();        // how much smaller 16:9 is than the screen's width; 1 on narrow ones
float GetWideRateIPhoneXIsOneDefaultIsZero();   // from 0 at 16:9 to 1 on the widest phones

}
