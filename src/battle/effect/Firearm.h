// How a projectile flies, set on its template. Lengths are in units of the battle's field.
#pragma once

#include "engine/scene/Component.h"

NAMED_ENUM(eMoveTypes,
    LINEAR,             // straight at its goal
    NONE,               // hits whoever comes to it
    PARABORIC,          // in an arc, after a set time
    PARABORIC_ROTATE,   // and tilts on its way
    HORIZONTAL)         // along the field, to the left when its speed is below 0

class Firearm final : public Component {
public:
    eMoveTypes MoveType{};
    float MoveRate = 2160;                     // a second, of the straight ones
    bool isFromEdge = false;                   // runs in from the edge of the field, in place of leaving its master
    float duration = 0.8f;                     // of an arc, in seconds
    float HitDelay = 0.1f;                     // from the contact to the hit; LINEAR ones fly a set way on
    float startRotate = 60, endRotate = -60;   // in degrees
    float ColliderCenter = 0, ColliderWidth = 0;   // of what touches its target, along the field

    void Fields(FieldList& list) override;
};
