// Numbers for carousels, gauges and camera moves.
#pragma once

#include "engine/base/Math.h"

#include <cstdint>

namespace MathUtil {

int Wrap(int value, int low, int high);   // into [low, high): 3 of [0, 3) is 0, and -1 is 2

template <class T>
constexpr bool IsRange(const T& value, const T& from, const T& to)   // both ends belong to it
{
    return !(value < from) && !(to < value);
}

// From src to dest while the time goes from 0 to 1.
float EaseIn(float src, float dest, float time);
float EaseOut(float src, float dest, float time);
float EaseInOut(float src, float dest, float time);

bool Approximately(Vector3 a, Vector3 b);   // but for rounding

Vector3 GetQuadraticBezierCurve(Vector3 p0, Vector3 p1, Vector3 p2, float t);

constexpr int XYIndexReverse(int axis) { return 1 - axis; }   // the other one

constexpr int BytesToMB(int64_t bytes) { return static_cast<int>(bytes / (1 << 20)); }

}
