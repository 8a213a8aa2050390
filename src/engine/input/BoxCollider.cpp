#include "engine/input/BoxCollider.h"

#include <algorithm>
#include <limits>

FIELDS(BoxCollider, center, size)

// In the world a box has a middle and three directions to its sides. A side without depth gets the direction that it
// would have, and the slab between its two faces is empty.
bool BoxCollider::Raycast(const Ray& ray, float& distance) const
{
    const Matrix4& toWorld = sceneObject->ToWorld();
    Vector3 sides[3] = {toWorld.Direction({size.x / 2, 0, 0}), toWorld.Direction({0, size.y / 2, 0}),
                        toWorld.Direction({0, 0, size.z / 2})};
    float reach[3] = {1, 1, 1};
    for (int i = 0; i < 3; i++)
        if (sides[i] == Vector3()) {
            sides[i] = Cross(sides[(i + 1) % 3], sides[(i + 2) % 3]);
            reach[i] = 0;
        }
    float volume = Dot(sides[0], Cross(sides[1], sides[2]));
    if (std::abs(volume) < 1e-30f)
        return false;   // no more than a line is left

    Vector3 start = ray.origin - toWorld.Point(center);
    float enter = -std::numeric_limits<float>::infinity(), leave = -enter;
    for (int i = 0; i < 3; i++) {
        Vector3 across = Cross(sides[(i + 1) % 3], sides[(i + 2) % 3]) * (1 / volume);
        float at = Dot(start, across), speed = Dot(ray.direction, across);
        if (speed == 0) {
            if (std::abs(at) > reach[i])
                return false;
            continue;
        }
        float first = (-reach[i] - at) / speed, second = (reach[i] - at) / speed;
        enter = std::max(enter, std::min(first, second));
        leave = std::min(leave, std::max(first, second));
    }
    distance = std::max(enter, ray.nearest);   // a ray that starts inside hits at once
    return enter <= leave && leave >= ray.nearest;
}
