/*
 * Stretches a widget between points on other objects. Attach stores a target for an edge, and
 * Reposition works out the present edges in the parent's space, lets Place move those that have a
 * target, and turns the result back into a size and a position. LateUpdate repeats this, so the
 * widget follows targets that move or grow.
 */
#include "engine/ui/UIEdges.h"

#include "engine/ui/UIBounds.h"

#include <algorithm>

FIELDS(UIEdges, Optional(leftTarget), leftRelative, leftOffset, Optional(rightTarget), rightRelative, rightOffset,
       Optional(bottomTarget), bottomRelative, bottomOffset, Optional(topTarget), topRelative, topOffset)

Ref<UIEdges> UIEdges::Of(const UIWidget& widget)
{
    Ref<UIEdges> edges = widget.GetComponent<UIEdges>();
    return edges ? edges : widget.sceneObject->AddComponent<UIEdges>();
}

void UIEdges::Attach(Edge edge, Ref<SceneObject> target, float relative, float offset)
{
    // The three arrays must keep the order of Edge, which is their index.
    Ref<SceneObject>* targets[] = {&leftTarget, &rightTarget, &bottomTarget, &topTarget};
    float* relatives[] = {&leftRelative, &rightRelative, &bottomRelative, &topRelative};
    float* offsets[] = {&leftOffset, &rightOffset, &bottomOffset, &topOffset};
    *targets[edge] = target;
    *relatives[edge] = relative;
    *offsets[edge] = offset;
}

void UIEdges::Reposition()
{
    Ref<UIWidget> widget = GetComponent<UIWidget>();
    if (!widget)
        return;
    Rect rect = widget->LocalRect();
    Vector3 position = sceneObject->LocalPosition(), scale = sceneObject->LocalScale();
    // The size is divided by the scale below.
    if (scale.x == 0 || scale.y == 0)
        return;
    // LocalRect is in the widget's own units, so the scale brings it into the parent's. Edges
    // without a target keep these values.
    float left = position.x + rect.x * scale.x, right = left + rect.width * scale.x;
    float bottom = position.y + rect.y * scale.y, top = bottom + rect.height * scale.y;
    Place(leftTarget, leftRelative, leftOffset, 0, left);
    Place(rightTarget, rightRelative, rightOffset, 0, right);
    Place(bottomTarget, bottomRelative, bottomOffset, 1, bottom);
    Place(topTarget, topRelative, topOffset, 1, top);

    // Edges that have crossed give a size of 0 instead of a negative one.
    int width = std::max(0L, std::lround((right - left) / scale.x)),
        height = std::max(0L, std::lround((top - bottom) / scale.y));
    widget->SetSize(width, height);
    // The pivot is placed from the left and lower edges with the rounded size. With a left edge at
    // 10, a right one at 60.4 and a scale of 1, the width is 50, and a pivot in the middle lies at
    // 35.
    Vector2 parts = PartsOf(widget->GetPivot());
    sceneObject->SetLocalPosition(
        {left + parts.x * widget->Width() * scale.x, bottom + parts.y * widget->Height() * scale.y, position.z});
}

// Where the edge is to lie, seen from the widget's parent.
void UIEdges::Place(Ref<SceneObject> target, float relative, float offset, int axis, float& edge) const
{
    if (!target)
        return;
    // The relative place is applied in both directions, and the axis then picks one: on a
    // rectangle from -50 to 50, 0.5 gives 0 and 1 gives 50.
    Rect rect = RectOf(*target);
    Vector3 point = target->ToWorld().Point({rect.x + rect.width * relative, rect.y + rect.height * relative});
    if (Ref<SceneObject> parent = sceneObject->Parent())
        point = parent->ToLocal().Point(point);
    // The offset is added in the parent's space, so the target's scale doesn't change it.
    edge = (axis == 0 ? point.x : point.y) + offset;
}
