// Moves its object, in the parent's space or in the world's.
#pragma once

#include "engine/ui/tween/UITweener.h"

class TweenPosition : public UITweener {
public:
    Vector3 from, to;
    bool worldSpace = false;

    Vector3 CurrentValue() const;
    void SetCurrentValue(Vector3 position);
    void Fields(FieldList& list) override;

protected:
    void Apply(float bent) override { SetCurrentValue(Mix(from, to, bent)); }
};
