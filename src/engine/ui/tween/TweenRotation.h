// Turns its object. The angles are mixed one by one, so 0 to 720 are two turns.
#pragma once

#include "engine/ui/tween/UITweener.h"

class TweenRotation : public UITweener {
public:
    Vector3 from, to;   // degrees

    Vector3 CurrentValue() const { return sceneObject->LocalRotation().EulerAngles(); }
    void SetCurrentValue(Vector3 degrees) { sceneObject->SetLocalRotation(Quaternion::Euler(degrees)); }
    void Fields(FieldList& list) override;

protected:
    void Apply(float bent) override { SetCurrentValue(Mix(from, to, bent)); }
};
