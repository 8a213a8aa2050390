// What a ray hits. Layer masks have one bit for each layer, as cameras do.
#pragma once

#include "engine/input/Collider.h"

#include <limits>
#include <span>

class Camera;

struct RaycastHit {
    Ref<Collider> collider;
    Vector3 point;
    float distance = 0;
};

namespace Physics {

constexpr int ALL_LAYERS = -1;
constexpr float ANY_DISTANCE = std::numeric_limits<float>::infinity();

// From the camera through a pixel of the screen.
Ray RayThrough(const Camera& camera, Vector2 pixel);

// The nearest one.
bool Raycast(const Ray& ray, RaycastHit& hit, float maxDistance = ANY_DISTANCE, int layerMask = ALL_LAYERS);

// As many as there is room for, in no particular order. Answers their number.
int RaycastAll(const Ray& ray, std::span<RaycastHit> hits, float maxDistance = ANY_DISTANCE,
               int layerMask = ALL_LAYERS);

// Calls `visit(collider, distance)` for every hit, in no particular order, while it answers true.
template <class Visit>
void EachHit(const Ray& ray, float maxDistance, int layerMask, Visit visit)
{
    for (Collider* collider : Collider::All()) {
        float distance = 0;
        bool isOnLayer = layerMask >> collider->sceneObject->layer & 1;
        if (isOnLayer && collider->GetHandle().IsAlive() && collider->Raycast(ray, distance) &&
            distance <= maxDistance && !visit(*collider, distance))
            return;
    }
}

}
