// Colours the widget on its object; without one, the first one below it.
#pragma once

#include "engine/ui/tween/UITweener.h"

class UIWidget;

class TweenColor : public UITweener {
public:
    Color from = WHITE, to = WHITE;

    Color CurrentValue() const;
    void SetCurrentValue(Color color);
    void Fields(FieldList& list) override;

protected:
    void Apply(float bent) override;

private:
    UIWidget* Target() const;

    mutable Ref<UIWidget> target;
};
