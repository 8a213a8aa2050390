// Values that fade over time, most often an alpha:
//     StartRoutine(FadeUtil::Fade(0, 1, 0.2f, Bind(picture, &UIWidget::SetAlpha)));
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Routine.h"

namespace FadeUtil {

// In game time. The setter gets `from` first, and `to` once, at the end.
Routine Fade(float from, float to, float duration, Action<float> setter, Action<> finished = nullptr);

// A value that stays at `from` for `interval` seconds, takes `duration` seconds to `to`, stays there and comes back, again
// and again. All who give the same start change together.
float CalcCrossFadeAlpha(float from, float to, float duration, float interval, float startTiming);

}
