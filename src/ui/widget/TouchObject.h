// Marks a scene object that can be touched: its collider, and whether a tap on it sparkles as on a button.
#pragma once

#include "engine/scene/Component.h"

class BoxCollider;

class TouchObject final : public Component {
public:
    Ref<BoxCollider> Collider() const { return boxCollider; }
    bool TouchEffectFlag() const { return touchEffectFlag; }
    void Fields(FieldList& list) override;

private:
    Ref<BoxCollider> boxCollider;
    bool touchEffectFlag = true;
};
