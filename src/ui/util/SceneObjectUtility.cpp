/*
 * Sets the place, turn and size of objects relative to their parent, finds objects below another
 * and changes their layer. Both short forms of attaching end in the long one, which clears the
 * child's own rotation.
 */
#include "ui/util/SceneObjectUtility.h"

#include "battle/unit/FixedTransform.h"

void SceneObjectUtility::SetTransformParentInit(SceneObject& child, Ref<SceneObject> parent)
{
    SetTransformParent(child, parent, {}, {1, 1, 1});
}

void SceneObjectUtility::SetTransformParent(SceneObject& child, Ref<SceneObject> parent)
{
    // Position and scale are read before the parent changes, so the old local values carry over.
    SetTransformParent(child, parent, child.LocalPosition(), child.LocalScale());
}

void SceneObjectUtility::SetTransformParent(SceneObject& child, Ref<SceneObject> parent, Vector3 position, Vector3 scale)
{
    child.SetParent(parent, false);
    child.SetLocalPosition(position);
    child.SetLocalRotation({});
    child.SetLocalScale(scale);
}

Ref<SceneObject> SceneObjectUtility::FindChild(std::string_view name, const SceneObject& target)
{
    Ref<SceneObject> found = target.Find(name);
    // Goes through the whole branch of one child before the next, so a deep match in the first
    // branch beats a grandchild in the second. Null if nothing fits.
    for (int i = 0; !found && i < target.ChildCount(); i++)
        found = FindChild(name, *target.Child(i));
    return found;
}

void SceneObjectUtility::SetLayer(int layer, const Ref<SceneObject>& object)
{
    if (object)
        object->ChangeChildObjectLayer(layer);
}

void TransformUtility::ResetLocal(FixedTransform& unit)
{
    unit.SetLocalPosition({});
    unit.TargetTransform()->SetLocalRotation({});
    unit.TargetTransform()->SetLocalScale({1, 1, 1});
}
