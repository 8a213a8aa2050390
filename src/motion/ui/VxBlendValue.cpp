/*
 * Turns a blend's elapsed time into a part from 0 to 1, bends that part along the chosen curve and
 * mixes start and end with it.
 */
#include "motion/ui/VxBlendValue.h"

#include <algorithm>
#include <cstdint>

float VxBlendBase::Progress() const
{
    return blendTime <= 0 || currentBlendTime < 0 ? 1 : std::min(currentBlendTime / blendTime, 1.0f);
}

static float Power(float value, bool isSteep) { return isSteep ? value * value * value * value : value * value; }

float VxBlendBase::FixedProgress() const
{
    float t = Progress();
    bool isSteep = blendType >= BlendTypes::Up2;
    switch (blendType) {
    case BlendTypes::Linear:
        return t;
    case BlendTypes::Up:
    case BlendTypes::Up2:
        return Power(t, isSteep);
    case BlendTypes::Down:
    case BlendTypes::Down2:
        // t - 1 runs from -1 to 0 and both powers are even, so the plain curve is at 1 - 0.25 =
        // 0.75 after half the time.
        return 1 - Power(t - 1, isSteep);
    default:
        return t < 0.5f ? Power(2 * t, isSteep) / 2 : 1 - Power(2 * t - 2, isSteep) / 2;
    }
}

static float Between(float start, float end, float part) { return start + (end - start) * part; }
static Vector3 Between(Vector3 start, Vector3 end, float part) { return start + (end - start) * part; }
static int Between(int start, int end, float part)
{
    // 64 bits hold even the distance from the least int to the greatest. The cast drops the
    // fraction: 10 to 0 at 0.99 gives 10 - 9 = 1.
    int64_t difference = static_cast<int64_t>(end) - start;
    return static_cast<int>(start + static_cast<int64_t>(static_cast<float>(difference) * part));
}

template <class T>
T VxBlend<T>::CurrentValue() const
{
    // Gives the end itself, free of rounding, even while paused.
    if (Progress() >= 1)
        return endValue;
    return isPaused ? currentValue : Between(startValue, endValue, FixedProgress());
}
template class VxBlend<float>;
template class VxBlend<int>;
template class VxBlend<Vector3>;
