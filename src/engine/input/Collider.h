// A shape that fingers and rays hit while it is enabled on an active object. It may be flat, and so may its object.
#pragma once

#include "engine/scene/Component.h"

#include <limits>

// Distances count in lengths of the direction.
struct Ray {
    Vector3 origin, direction{0, 0, 1};
    float nearest = 0;   // nothing before it is hit; below 0 for cameras that also see what lies behind them

    Vector3 At(float distance) const { return origin + direction * distance; }
};

class Collider : public Component {
public:
    // Whether the ray meets it, and how far away.
    virtual bool Raycast(const Ray& ray, float& distance) const = 0;

    static const std::vector<Collider*>& All();   // those that can be hit, in the order in which they came

    // Where it lies among what is drawn, for what draws itself outside of any panel. Otherwise it lies behind all panels.
    static constexpr int NOT_DRAWN = std::numeric_limits<int>::min();
    int sortingLayer = NOT_DRAWN, sortingOrder = 0;

protected:
    void OnEnable() override;
    void OnDisable() override;
};
