/*
 * Finds the next rect above a panel or widget and multiplies the alphas on the way up. Both
 * answers are remembered. ParentRect compares the object's place and a shared count of structure
 * changes with what they were when it last looked; FinalAlpha does the same with a shared count of
 * alpha changes. Panel and FinalAlpha go through ParentRect, so they notice moves as well.
 */
#include "engine/ui/UIRect.h"

#include "engine/ui/UIPanel.h"
#include "engine/ui/UIWidget.h"

static bool HasComponentInUse(const SceneObject& object)
{
    for (const Component* component : object.Components())
        if (component->IsTakingPart())
            return true;
    for (int i = 0; i < object.ChildCount(); i++)
        if (HasComponentInUse(*object.Child(i)))
            return true;
    return false;
}

// What wakes together with this one has looked for nothing yet.
void UIRect::Wake()
{
    // Something in use at or below this object may remember a rect further up, and this one now
    // comes in between. The count is shared, so raising it makes every rect look again when next
    // asked; new objects with nothing in use are spared that.
    if (HasComponentInUse(*sceneObject))
        structureChanges++;
}

UIRect* UIRect::ParentRect() const
{
    bool hasMoved = parentPlace != sceneObject->PlaceVersion();
    // Having nothing above is a valid answer to remember, so a reference that was never set must
    // be told apart from one whose rect was destroyed.
    bool isGone = parentRect.IsSet() && !parentRect;
    if (!hasMoved && !isGone && parentStructure == structureChanges)
        return parentRect.Get();

    // What merely moved still has the same one above it, which is quickly seen.
    bool isStillBelow = false;
    if (parentRect && parentStructure == structureChanges)
        for (const SceneObject* object = sceneObject; object && !isStillBelow; object = object->Parent().Get())
            isStillBelow = object == parentRect->sceneObject;
    if (!isStillBelow)
        parentRect = FindParentRect();

    sceneObject->ToWorld();   // from here on a move changes the version
    parentPlace = sceneObject->PlaceVersion();
    parentStructure = structureChanges;
    // The count of alpha changes starts at 0 and goes up, so -1 matches none of its values and
    // FinalAlpha multiplies again with the new parent.
    finalAlphaChange = -1;
    return parentRect.Get();
}

// On one object the widget lies below the panel.
UIRect* UIRect::FindParentRect() const
{
    bool isPanel = const_cast<UIRect*>(this)->AsPanel();
    // A panel skips its own object, or it would find itself.
    if (Ref<UIPanel> own = isPanel ? nullptr : sceneObject->GetComponent<UIPanel>())
        return own.Get();
    for (SceneObject* object = sceneObject->Parent().Get(); object; object = object->Parent().Get()) {
        if (Ref<UIWidget> widget = object->GetComponent<UIWidget>())
            return widget.Get();
        if (Ref<UIPanel> panel = object->GetComponent<UIPanel>())
            return panel.Get();
    }
    return nullptr;
}

UIPanel* UIRect::Panel() const
{
    for (UIRect* above = ParentRect(); above; above = above->ParentRect())
        if (UIPanel* panel = above->AsPanel())
            return panel;
    return nullptr;
}

float UIRect::FinalAlpha() const
{
    // This has to come first, as it may reset finalAlphaChange when the rect has moved.
    UIRect* above = ParentRect();
    if (finalAlphaChange != alphaChanges) {
        finalAlpha = Alpha() * (above ? above->FinalAlpha() : 1);
        finalAlphaChange = alphaChanges;
    }
    return finalAlpha;
}
