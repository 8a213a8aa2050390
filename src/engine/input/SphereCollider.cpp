/*
 * Finds where a ray enters a ball, in world space, by solving the quadratic equation for the
 * distance along the ray.
 */
#include "engine/input/SphereCollider.h"

#include <algorithm>

FIELDS(SphereCollider, center, radius)

bool SphereCollider::Raycast(const Ray& ray, float& distance) const
{
    const Matrix4& toWorld = sceneObject->ToWorld();
    float scale = std::max({toWorld.Direction({1, 0, 0}).Length(), toWorld.Direction({0, 1, 0}).Length(),
                            toWorld.Direction({0, 0, 1}).Length()});
    Vector3 start = ray.origin - toWorld.Point(center);
    // Dividing by the direction's squared length lets it have any length; distances count in
    // multiples of it.
    float a = Dot(ray.direction, ray.direction), half = Dot(start, ray.direction) / a;
    Vector3 closest = start - ray.direction * half;
    float rest = radius * scale * radius * scale - Dot(closest, closest);
    if (rest < 0)
        return false;
    float depth = std::sqrt(rest / a);
    // A ray that begins inside the ball hits it at its own beginning.
    distance = std::max(-half - depth, ray.nearest);
    return -half + depth >= ray.nearest;
}
