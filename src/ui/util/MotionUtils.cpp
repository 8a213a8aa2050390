/*
 * Easing curves, points along Bezier curves, the angle between two points, and switching a whole
 * tree of objects. GetEase derives its curves from the few that begin slowly, by mirroring and
 * halving them.
 */
#include "ui/util/MotionUtils.h"

#include "engine/scene/SceneObject.h"
#include "ui/util/MathUtil.h"

using MotionUtils::EaseType;

// How the curves that begin slowly rise.
static float EaseIn(float t, EaseType type)
{
    switch (type) {
    case EaseType::easeInSine:  return 1 - std::cos(t * (PI / 2));
    case EaseType::easeInQuad:  return t * t;
    case EaseType::easeInCubic: return t * t * t;
    case EaseType::easeInQuart: return t * t * t * t;
    case EaseType::easeInQuint: return t * t * t * t * t;
    case EaseType::easeInExpo:  return std::pow(2.0f, 10 * (t - 1));
    // Dips below 0 before it rises: at 0.5 it is about -0.09.
    case EaseType::easeInBack:  return t * t * (2.70158f * t - 1.70158f);
    default:                    return t;
    }
}

float MotionUtils::GetEase(float t, EaseType type)
{
    // The others are made of these: an ease-out is one seen from its end, an ease-in-out two of half the size.
    constexpr int KINDS = 7;
    auto easeIn = [](int kind) { return EaseType{kind}; };
    // The arithmetic relies on the order of the enum: up to 7 the ease-ins, then 7 ease-outs, then
    // 7 ease-in-outs, each group in the same order.
    int kind = static_cast<int>(type);
    if (kind <= KINDS)
        return EaseIn(t, type);
    // The quadratic one at 0.25 gives 1 - 0.75 * 0.75 = 0.4375.
    if (kind <= 2 * KINDS)
        return 1 - EaseIn(1 - t, easeIn(kind - KINDS));

    if (type == EaseType::easeInOutBack) {   // swings further
        // Already halved: it reaches 0.5 at 1, where the two halves meet.
        auto back = [](float v) { return v * v / 2 * (2.525f * v - 1.525f); };
        return t < 0.5f ? back(2 * t) : 1 - back(2 * (1 - t));
    }
    EaseType half = easeIn(kind - 2 * KINDS);
    // The quadratic one gives 0.125 at 0.25 and 0.875 at 0.75.
    return t < 0.5f ? EaseIn(2 * t, half) / 2 : 1 - EaseIn(2 * (1 - t), half) / 2;
}

List<Vector3> MotionUtils::GetBezierQuad(Vector3 p0, Vector3 p1, Vector3 p2, int div)
{
    List<Vector3> points;
    // div counts the points with both ends: 5 of them lie at 0, 0.25, 0.5, 0.75 and 1.
    for (int i = 0; i < div; i++)
        points.Add(MathUtil::GetQuadraticBezierCurve(p0, p1, p2, static_cast<float>(i) / (div - 1)));
    return points;
}

List<Vector3> MotionUtils::GetBezierCubic(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, int div)
{
    List<Vector3> points;
    for (int i = 0; i < div; i++) {
        float u = static_cast<float>(i) / (div - 1), rest = 1 - u;
        points.Add(p0 * (rest * rest * rest) + p1 * (3 * u * rest * rest) + p2 * (3 * u * u * rest) + p3 * (u * u * u));
    }
    return points;
}

float MotionUtils::GetAim(Vector2 from, Vector2 to)
{
    // In degrees from the x axis, between -180 and 180; straight up is 90.
    return std::atan2(to.y - from.y, to.x - from.x) * DEGREES_PER_RADIAN;
}

void MotionUtils::SetActiveAll(SceneObject& object, bool isActive)
{
    // Sets the object's own flag and then that of every descendant, not just the topmost one.
    object.SetActive(isActive);
    for (int i = 0; i < object.ChildCount(); i++)
        SetActiveAll(*object.Child(i), isActive);
}
