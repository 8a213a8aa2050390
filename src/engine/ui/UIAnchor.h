// Keeps its object at a side of the screen or of another object, whatever their size.
#pragma once

#include "engine/ui/UIRect.h"

class UIAnchor final : public Component {
public:
    Pivot side = Pivot::CENTER;
    Vector2 offset;               // in units of the object's parent
    Ref<SceneObject> container;   // the screen when not set

    void Reposition();

    void Fields(FieldList& list) override;

private:
    void OnEnable() override { Reposition(); }
    void LateUpdate() override { Reposition(); }
};
