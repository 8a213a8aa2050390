// Switches the frame rate between the calm one of most screens and the full one of animations.
#pragma once

namespace FrameRateUtil {

void ChangeRate(int framesPerSecond);
void ChangeToDefaultRate();   // 30
void ChangeToMaxRate();       // 60

}
