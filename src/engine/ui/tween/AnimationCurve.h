// A value over time, drawn through keys with tangents. Before its first key and after its last one it holds still.
#pragma once

#include "engine/base/Fields.h"

struct Keyframe {
    float time = 0, value = 0;
    float inTangent = 0, outTangent = 0;   // slopes; an infinite one holds the value until the next key

    bool operator==(const Keyframe&) const = default;
};

class AnimationCurve {
public:
    AnimationCurve() = default;
    AnimationCurve(std::initializer_list<Keyframe> keys) : keys(keys) {}
    static AnimationCurve EaseInOut(float fromTime, float fromValue, float toTime, float toValue);
    static AnimationCurve Linear(float fromTime, float fromValue, float toTime, float toValue);

    float Evaluate(float time) const;
    bool operator==(const AnimationCurve&) const = default;

    List<Keyframe> keys;   // in the order of their times
};

// A template writes the four numbers of each key one after the other: animationCurve=0,0,0,0,1,1,2,0
template <>
struct ValueTypeOf<AnimationCurve> {
    static ValueType Make();
};
