// Fades the panel or widget on its object; without one, the first one below it.
#pragma once

#include "engine/ui/tween/UITweener.h"

class UIRect;

class TweenAlpha : public UITweener {
public:
    float from = 1, to = 1;

    float CurrentValue() const;
    void SetCurrentValue(float alpha);
    void Fields(FieldList& list) override;

protected:
    void Apply(float bent) override { SetCurrentValue(Mix(from, to, bent)); }

private:
    UIRect* Target() const;

    mutable Ref<UIRect> target;
};
