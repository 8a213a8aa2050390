/*
 * Moves the object to a point on its container's rectangle, or on the root's when no container is
 * set. The point goes from the target's space through the world into the parent's, where the
 * offset is added.
 */
#include "engine/ui/UIAnchor.h"

#include "engine/ui/UIBounds.h"
#include "engine/ui/UIRoot.h"

FIELDS(UIAnchor, side, offset, Optional(container))

void UIAnchor::Reposition()
{
    const SceneObject* target = container.Get();
    if (Ref<UIRoot> root = target ? nullptr : UIRoot::Above(*sceneObject))
        target = root->sceneObject;
    // An object on the root itself would otherwise be anchored to its own rectangle.
    if (!target || target == sceneObject)
        return;
    Rect rect = RectOf(*target);
    Vector2 parts = PartsOf(side);
    Vector3 point = target->ToWorld().Point({rect.x + rect.width * parts.x, rect.y + rect.height * parts.y});
    if (Ref<SceneObject> parent = sceneObject->Parent())
        point = parent->ToLocal().Point(point);
    // The depth stays as it was, since an anchor decides only x and y.
    sceneObject->SetLocalPosition({point.x + offset.x, point.y + offset.y, sceneObject->LocalPosition().z});
}
