/*
 * Measures objects for layout. BoundsOf gathers the corners of the widgets in a whole branch,
 * while RectOf takes one object's rectangle in its own space. AddCorners does the gathering and
 * carries the same low and high corner through the recursion.
 */
#include "engine/ui/UIBounds.h"

#include "engine/ui/UIRoot.h"
#include "engine/ui/UIWidget.h"

#include <algorithm>

// Hidden means switched off at the object or below it: a whole screen can be laid out before it is shown.
static void AddCorners(const SceneObject& object, const Matrix4& toViewer, Vector2& low, Vector2& high)
{
    for (Component* component : object.Components())
        if (auto* widget = dynamic_cast<UIWidget*>(component); widget && widget->IsEnabled())
            for (Vector3 corner : widget->WorldCorners()) {
                // Corners are converted one by one, so a turned widget still gets an upright
                // rectangle around it, which may be larger than the widget.
                Vector3 point = toViewer.Point(corner);
                low = {std::min(low.x, point.x), std::min(low.y, point.y)};
                high = {std::max(high.x, point.x), std::max(high.y, point.y)};
            }
    // The starting object's own switch isn't asked, only those of its children.
    for (int i = 0; i < object.ChildCount(); i++)
        if (object.Child(i)->IsActiveSelf())
            AddCorners(*object.Child(i), toViewer, low, high);
}

Rect BoundsOf(const SceneObject& object, const SceneObject& seenFrom)
{
    Matrix4 toViewer = seenFrom.ToLocal();
    // Inverted infinities let the first corner set both limits. If low is still above high
    // afterwards, no widget was found.
    Vector2 low{INFINITY, INFINITY}, high{-INFINITY, -INFINITY};
    AddCorners(object, toViewer, low, high);
    if (low.x <= high.x)
        return {low.x, low.y, high.x - low.x, high.y - low.y};
    // An empty branch gives a rectangle without size at the object's own position.
    Vector3 point = toViewer.Point(object.Position());
    return {point.x, point.y, 0, 0};
}

Rect RectOf(const SceneObject& object)
{
    if (Ref<UIRect> rect = object.GetComponent<UIRect>())
        return rect->LocalRect();
    if (Ref<UIRoot> root = object.GetComponent<UIRoot>())
        return root->ScreenRect();
    return {};
}
