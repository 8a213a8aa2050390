// Scales its object.
#pragma once

#include "engine/ui/tween/UITweener.h"

class TweenScale : public UITweener {
public:
    // Both ends are full size; left at zero, as in TweenPosition, they would shrink the object to
    // nothing.
    Vector3 from{1, 1, 1}, to{1, 1, 1};

    Vector3 CurrentValue() const { return sceneObject->LocalScale(); }
    void SetCurrentValue(Vector3 scale) { sceneObject->SetLocalScale(scale); }
    void Fields(FieldList& list) override;

protected:
    void Apply(float bent) override { SetCurrentValue(Mix(from, to, bent)); }
};
