// A box in its object's own space. A size without depth is a rectangle.
#pragma once

#include "engine/input/Collider.h"

class BoxCollider final : public Collider {
public:
    Vector3 center;
    Vector3 size{1, 1, 1};

    bool Raycast(const Ray& ray, float& distance) const override;
    void TakeSize(Vector2 value) override { size = {value, size.z}; }
    void Fields(FieldList& list) override;
};
