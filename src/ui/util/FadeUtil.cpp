/*
 * Fade pushes a value to a setter once a frame; CalcCrossFadeAlpha works its value out from the
 * unscaled clock alone and remembers nothing between calls.
 */
#include "ui/util/FadeUtil.h"

#include "engine/scene/World.h"

Routine FadeUtil::Fade(float from, float to, float duration, Action<float> setter, Action<> finished)
{
    // With a duration of 0 the loop is skipped, so nothing is divided by it and the setter gets
    // just the last value.
    for (float time = 0; time < duration;) {
        setter(Lerp(from, to, time / duration));
        time += World::Current().DeltaTime();
        co_await NextFrame();
    }
    setter(to);
    finished();
}

// The part of the time since the last multiple of the period; also for times before 0.
static double Since(double time, double period) { return time - period * std::floor(time / period); }

float FadeUtil::CalcCrossFadeAlpha(float from, float to, float duration, float interval, float startTiming)
{
    double half = duration + interval;
    double time = Since(World::Current().UnscaledTime() - startTiming, 2 * half);
    // With duration 1 and interval 0.5, time 0.75 has moved 0.25 on the way out; time 2.25 has
    // moved as far on the way back, which gives 0.75.
    double moved = std::max(Since(time, half) - interval, 0.0);
    return Lerp(from, to, static_cast<float>((time < half ? moved : duration - moved) / duration));
}
