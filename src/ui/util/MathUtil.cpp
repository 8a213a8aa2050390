/*
 * Wrapping, easing, comparing and a curve, all without state. The easings clamp the time and
 * differ only in the weight that they give to Blend.
 */
#include "ui/util/MathUtil.h"

#include <algorithm>

int MathUtil::Wrap(int value, int low, int high)
{
    if (high <= low)
        return value;
    // The remainder takes the sign of the dividend: -1 in [0, 3) leaves -1, and adding high gives
    // 2.
    int rest = (value - low) % (high - low);
    return rest < 0 ? rest + high : rest + low;
}

static float Blend(float src, float dest, float weight) { return weight * dest + (1 - weight) * src; }

float MathUtil::EaseIn(float src, float dest, float time)
{
    float t = Clamp01(time);
    return Blend(src, dest, t * t);
}

float MathUtil::EaseOut(float src, float dest, float time)
{
    float t = Clamp01(time);
    return Blend(src, dest, t * (2 - t));
}

float MathUtil::EaseInOut(float src, float dest, float time)
{
    float t = Clamp01(time);
    return Blend(src, dest, t * t * (3 - 2 * t));
}

static bool IsNearly(float a, float b)
{
    // The tolerance grows with the larger number; the tiny lower limit lets two zeros pass the
    // strict comparison.
    return std::abs(a - b) < std::max(1e-6f * std::max(std::abs(a), std::abs(b)), 1e-44f);
}

bool MathUtil::Approximately(Vector3 a, Vector3 b) { return IsNearly(a.x, b.x) && IsNearly(a.y, b.y) && IsNearly(a.z, b.z); }

Vector3 MathUtil::GetQuadraticBezierCurve(Vector3 p0, Vector3 p1, Vector3 p2, float t)
{
    t = Clamp01(t);
    float rest = 1 - t;
    return p0 * (rest * rest) + p1 * (2 * t * rest) + p2 * (t * t);
}
