// Eased values, and the points of curved ways.
#pragma once

#include "engine/base/List.h"
#include "engine/base/Math.h"

class SceneObject;

namespace MotionUtils {

enum class EaseType {
    linear,
    easeInSine, easeInQuad, easeInCubic, easeInQuart, easeInQuint, easeInExpo, easeInBack,
    easeOutSine, easeOutQuad, easeOutCubic, easeOutQuart, easeOutQuint, easeOutExpo, easeOutBack,
    easeInOutSine, easeInOutQuad, easeInOutCubic, easeInOutQuart, easeInOutQuint, easeInOutExpo, easeInOutBack,
};

// From 0 to 1 while t does. The exponential ones miss their ends by a thousandth.
float GetEase(float t, EaseType type);

// So many points from the first to the last one; two at least.
List<Vector3> GetBezierQuad(Vector3 p0, Vector3 p1, Vector3 p2, int div);
List<Vector3> GetBezierCubic(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, int div);

float GetAim(Vector2 from, Vector2 to);   // in degrees

void SetActiveAll(SceneObject& object, bool isActive);   // each of its descendants, too

}
