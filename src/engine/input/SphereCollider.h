// A ball in its object's own space. The object's greatest scale sizes it; it stays round.
#pragma once

#include "engine/input/Collider.h"

class SphereCollider final : public Collider {
public:
    Vector3 center;
    float radius = 0.5f;

    bool Raycast(const Ray& ray, float& distance) const override;
    void Fields(FieldList& list) override;
};
