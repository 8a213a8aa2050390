/*
 * Lists the colliders that are enabled now, without owning them; OnEnable adds one and OnDisable
 * removes it.
 */
#include "engine/input/Collider.h"

#include <algorithm>

static std::vector<Collider*>& Hittable()
{
    static std::vector<Collider*> colliders;
    return colliders;
}

const std::vector<Collider*>& Collider::All() { return Hittable(); }
void Collider::OnEnable() { Hittable().push_back(this); }
void Collider::OnDisable() { std::erase(Hittable(), this); }
