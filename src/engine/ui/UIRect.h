// What panels and widgets have in common: a rectangle, and an alpha that fades everything below them too.
#pragma once

#include "engine/scene/Component.h"

class UIPanel;

NAMED_ENUM(Pivot, TOP_LEFT, TOP, TOP_RIGHT, LEFT, CENTER, RIGHT, BOTTOM_LEFT, BOTTOM, BOTTOM_RIGHT)

// As parts of a size, from the lower left corner.
constexpr Vector2 PartsOf(Pivot pivot)
{
    int index = static_cast<int>(pivot);
    return {static_cast<float>(index % 3) / 2, 1 - static_cast<float>(index / 3) / 2};
}

class UIRect : public Component {
public:
    virtual float Alpha() const = 0;
    virtual void SetAlpha(float alpha) = 0;

    // Its own times that of every panel and widget above it. Right at any time, also while it is hidden.
    float FinalAlpha() const;

    virtual Rect LocalRect() const = 0;   // seen from its own object

    UIRect* ParentRect() const;   // the next one above it, or null
    UIPanel* Panel() const;       // the one that draws it; for a panel the next one above; or null

protected:
    void Wake() override;

    static void AlphaChanged() { alphaChanges++; }

private:
    friend class UIPanel;

    virtual UIPanel* AsPanel() { return nullptr; }
    UIRect* FindParentRect() const;

    // What is above is remembered until this moves or a new rect may have come in between.
    mutable Ref<UIRect> parentRect;
    mutable int parentPlace = -1;
    mutable int parentStructure = -1;
    mutable float finalAlpha = 1;
    mutable int finalAlphaChange = -1;
    static inline int alphaChanges = 0, structureChanges = 0;
};
