// Change the size of the widget on their object; without one, of the first one below it.
#pragma once

#include "engine/ui/tween/UITweener.h"

class TweenWidth : public UITweener {
public:
    int from = 100, to = 100;

    int CurrentValue() const;
    void SetCurrentValue(int width);
    void Fields(FieldList& list) override;

protected:
    void Apply(float bent) override;
};

class TweenHeight : public UITweener {
public:
    int from = 100, to = 100;

    int CurrentValue() const;
    void SetCurrentValue(int height);
    void Fields(FieldList& list) override;

protected:
    void Apply(float bent) override;
};
