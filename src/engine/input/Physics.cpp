/*
 * Makes rays from pixels and gathers what they hit. Both searches give EachHit a visitor whose
 * answer says whether to go on: the nearest hit needs all colliders, a list ends when it is full.
 */
#include "engine/input/Physics.h"

#include "engine/render/Camera.h"

Ray Physics::RayThrough(const Camera& camera, Vector2 pixel)
{
    // Points at depths 1 and 2 give a direction that is one unit of depth long, and one step back
    // is depth 0. So distances along this ray are depths, and the near plane can be its beginning.
    Vector3 near = camera.ScreenToWorld({pixel, 1}), far = camera.ScreenToWorld({pixel, 2});
    Vector3 direction = far - near;
    return {near - direction, direction, camera.nearPlane};
}

bool Physics::Raycast(const Ray& ray, RaycastHit& hit, float maxDistance, int layerMask)
{
    bool isHit = false;
    EachHit(ray, maxDistance, layerMask, [&](Collider& collider, float distance) {
        if (!isHit || distance < hit.distance)
            hit = {&collider, ray.At(distance), distance};
        return isHit = true;
    });
    return isHit;
}

int Physics::RaycastAll(const Ray& ray, std::span<RaycastHit> hits, float maxDistance, int layerMask)
{
    size_t count = 0;
    // The visitor writes before it counts, so it needs room for at least one.
    if (!hits.empty())
        EachHit(ray, maxDistance, layerMask, [&](Collider& collider, float distance) {
            hits[count++] = {&collider, ray.At(distance), distance};
            return count < hits.size();
        });
    return static_cast<int>(count);
}
