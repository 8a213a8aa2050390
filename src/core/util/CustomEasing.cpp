/*
 * Computes where a moving value stands after some time. GetCurVal adds the frame's time to the
 * time so far, Offset turns this into the change since the beginning, and Bounce gives the shape
 * for the three bounce curves. The time is kept in the object, so each call moves it on, and two
 * calls in one frame count twice.
 */
#include "core/util/CustomEasing.h"

#include "engine/base/Math.h"

// Four arcs, each lower than the one before.
static float Bounce(float u)
{
    // Each arc is a parabola around `middle` with its lowest point at `height`, valid below
    // `until`. They meet at 1: at 0.3636 the first gives 7.5625 * 0.1322 = 1, and the second 0.25
    // + 0.75 = 1.
    constexpr struct { float until, middle, height; } ARCS[] = {
        {0.36363637f, 0,           0},
        {0.72727275f, 0.54545456f, 0.75f},
        {0.90909094f, 0.8181818f,  0.9375f},
    };
    for (auto [until, middle, height] : ARCS)
        if (u < until)
            return 7.5625f * (u - middle) * (u - middle) + height;
    return 7.5625f * (u - 0.95454544f) * (u - 0.95454544f) + 0.984375f;
}

// How far the value has come at time t of d, when it changes by c.
static float Offset(CustomEasing::eType type, float t, float d, float c)
{
    using enum CustomEasing::eType;
    auto power = [](float exponent) { return std::pow(2.0f, exponent); };
    const float u = t / d, from = u - 1;                 // the part of the way, and seen from its end
    const float v = 2 * u, back = v - 2, half = c / 2;   // the same for half the way
    const bool isFirstHalf = v < 1;

    switch (type) {
    case linear:     return c * t / d;
    case inQuad:     return c * u * u;
    case outQuad:    return -c * u * (u - 2);
    case inOutQuad:  return isFirstHalf ? half * v * v : -half * ((v - 1) * (v - 3) - 1);
    case inCubic:    return c * u * u * u;
    case outCubic:   return c * (from * from * from + 1);
    case inOutCubic: return isFirstHalf ? half * v * v * v : half * (back * back * back + 2);
    case inQuart:    return c * u * u * u * u;
    case outQuart:   return -c * (from * from * from * from - 1);
    case inOutQuart: return isFirstHalf ? half * v * v * v * v : -half * (back * back * back * back - 2);
    case inSine:     return c - c * std::cos(u * (PI / 2));
    case outSine:    return c * std::sin(u * (PI / 2));
    case inOutSine:  return -half * (std::cos(PI * u) - 1);
    // At the start the power is 2^-10, about 0.001, not 0; without the test the value would jump a
    // little at once.
    case inExpo:     return t == 0 ? 0 : c * power(10 * from);
    case outExpo:    return c * (1 - power(-10 * u));
    case inOutExpo:  return t == 0 ? 0 : half * (isFirstHalf ? power(10 * (v - 1)) : 2 - power(-10 * (v - 1)));
    case inCirc:     return -c * (std::sqrt(1 - u * u) - 1);
    case outCirc:    return c * std::sqrt(1 - from * from);
    case inOutCirc:  return isFirstHalf ? -half * (std::sqrt(1 - v * v) - 1) : half * (std::sqrt(1 - back * back) + 1);
    // Falls below the beginning first: at u = 0.25 it is 0.0625 * (0.6754 - 1.7016) = -0.064 of
    // the change. The two factors differ by 1, so that it ends at c.
    case inBack:     return c * u * u * (2.70158f * u - 1.70158f);
    case outBack:    return c * (from * from * (2.70158f * from + 1.70158f) + 1);
    case inOutBack:
        return isFirstHalf ? half * v * v * (3.5949094f * v - 2.5949094f)
                           : half * (back * back * (3.5949094f * back + 2.5949094f) + 2);
    case inElastic:
    case outElastic:
    case inOutElastic: {
        if (u == 0)
            return 0;
        float period = (type == inOutElastic ? 0.45f : 0.3f) * d;
        // Moved by a quarter of a period, so that wave(0) is -1: outElastic then starts at -c + c
        // = 0, and inOutElastic passes half of c in the middle.
        auto wave = [&](float time) { return std::sin((time - period / 4) * (2 * PI) / period); };
        if (type == inElastic)
            return -c * power(10 * from) * wave(from * d);
        if (type == outElastic)
            return c * power(-10 * u) * wave(t) + c;
        float w = v - 1;
        return isFirstHalf ? -half * power(10 * w) * wave(w * d) : half * power(-10 * w) * wave(w * d) + c;
    }
    // The falling bounce played backwards: time runs from the end, and the result is taken from c.
    case inBounce:  return c - c * Bounce((d - t) / d);
    case outBounce: return c * Bounce(u);
    case inOutBounce:
        return 2 * t < d ? (c - c * Bounce((d - 2 * t) / d)) / 2 : c * Bounce((2 * t - d) / d) / 2 + half;
    }
    return 0;
}

// Doesn't look at isMoving, which is for callers to ask: after SetIsMoving(false) a call still
// moves the time on.
float CustomEasing::GetCurVal(float delta, bool canOver)
{
    curTime += delta;
    // This also handles a duration of 0, which would otherwise be a divisor in Offset. With
    // canOver the flag stays true, and a linear way from 10 to 20 in 1 second gives 25 after 1.5.
    if (curTime >= duration && !canOver) {
        isMoving = false;
        return endVal;
    }
    return beginVal + Offset(type, curTime, duration, endVal - beginVal);
}
