// Keeps edges of the widget beside it at other objects: a frame that grows with its text, a line as long as its title.
#pragma once

#include "engine/ui/UIWidget.h"

class UIEdges final : public Component {
public:
    enum Edge { LEFT, RIGHT, BOTTOM, TOP };

    static Ref<UIEdges> Of(const UIWidget& widget);   // made if it has none yet

    // `relative` is the place on the target: 0 is its left or lower edge, 1 the other. The offset is in units. An edge
    // without a target stays where it is.
    void Attach(Edge edge, Ref<SceneObject> target, float relative, float offset);

    void Reposition();   // also happens every frame while enabled

    void Fields(FieldList& list) override;

private:
    void LateUpdate() override { Reposition(); }
    void Place(Ref<SceneObject> target, float relative, float offset, int axis, float& edge) const;

    Ref<SceneObject> leftTarget, rightTarget, bottomTarget, topTarget;
    float leftRelative = 0, rightRelative = 1, bottomRelative = 0, topRelative = 1;
    float leftOffset = 0, rightOffset = 0, bottomOffset = 0, topOffset = 0;
};
