/*
 * Computes a curve's value from the two keys around a time, and shows its keys to the field lists
 * as one flat row of numbers.
 */
#include "engine/ui/tween/AnimationCurve.h"

AnimationCurve AnimationCurve::EaseInOut(float fromTime, float fromValue, float toTime, float toValue)
{
    return {{fromTime, fromValue, 0, 0}, {toTime, toValue, 0, 0}};
}

AnimationCurve AnimationCurve::Linear(float fromTime, float fromValue, float toTime, float toValue)
{
    // Keys at the same time have no slope; 0 avoids the division.
    float slope = toTime == fromTime ? 0 : (toValue - fromValue) / (toTime - fromTime);
    return {{fromTime, fromValue, slope, slope}, {toTime, toValue, slope, slope}};
}

float AnimationCurve::Evaluate(float time) const
{
    if (keys.IsEmpty())
        return 0;
    int next = 0;
    // Stops at the first key that is later than `time`. Of several keys at one time the last one
    // counts, and `length` below can't be 0.
    while (next < keys.Count() && keys[next].time <= time)
        next++;
    if (next == 0)
        return keys[0].value;
    const Keyframe& from = keys[next - 1];
    if (next == keys.Count())
        return from.value;
    const Keyframe& to = keys[next];
    // An infinite slope would spoil the sum below, so it is caught first.
    if (std::isinf(from.outTangent) || std::isinf(to.inTangent))
        return from.value;

    float length = to.time - from.time;
    float t = (time - from.time) / length, t2 = t * t, t3 = t2 * t;
    // Tangents are slopes per unit of time, hence the factor `length`.
    return (2 * t3 - 3 * t2 + 1) * from.value + (t3 - 2 * t2 + t) * length * from.outTangent +
           (3 * t2 - 2 * t3) * to.value + (t3 - t2) * length * to.inTangent;
}

static List<Keyframe>& KeysOf(void* curve) { return static_cast<AnimationCurve*>(curve)->keys; }

ValueType ValueTypeOf<AnimationCurve>::Make()
{
    ValueType type{ValueType::LIST};
    type.item = TypeOf<float>();
    type.count = [](const void* curve) { return static_cast<const AnimationCurve*>(curve)->keys.Count() * 4; };
    type.resize = [](void* curve, int count) { KeysOf(curve).Resize((count + 3) / 4); };
    // Relies on Keyframe being four floats in a row: number 6 is the `inTangent` of key 1.
    type.at = [](void* curve, int index) -> void* { return &KeysOf(curve)[index / 4].time + index % 4; };
    return type;
}
