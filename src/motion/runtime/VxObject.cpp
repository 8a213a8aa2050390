/*
 * Passes what happens to an object on to the motion that it carries. Most methods run the base
 * version first, so that the object's own state is set, and then hand the same arguments to the
 * child motion if there is one. The creation step also takes the object's place in the root's
 * drawing order, which the base class later turns into a sort order.
 */
#include "motion/runtime/VxObject.h"

#include "motion/runtime/VxRoot.h"

void VxObject::CreateData()
{
    VxObjectBase::CreateData();
    // The base call has to come first, as it is what finds the collider. An object with a collider
    // takes a step of the counter for itself, so that its touches get an order of their own; one
    // without shares the count reached so far.
    if (Collider())
        root->CountUpSortOrder(1);
    sortOrderIndex = root->SortOrderCount();
    sortOrderIndexForDrawTextLater = root->SortOrderCountForDrawTextLater();
}

void VxObject::UpdateBelow(bool isForced)
{
    // The child is updated from here, so a forced update reaches down through nested motions.
    if (childMotion && isForced)
        childMotion->UpdateForce();
    else if (childMotion)
        childMotion->Update();
}

void VxObject::ResetTime()
{
    VxObjectBase::ResetTime();
    if (childMotion)
        childMotion->ResetTime();
}

void VxObject::UpdateColor()
{
    // The start values must be set before the base call, which puts keys, multipliers and the
    // parent motion's colour on top of them. Without a child motion there is nothing to colour, so
    // neutral values do.
    currentColor = childMotion ? baseColor : WHITE;
    currentColorOffset = childMotion ? baseColorOffset : TRANSPARENT;
    VxObjectBase::UpdateColor();
}

void VxObject::UpdateTransform()
{
    VxObjectBase::UpdateTransform();
    // The base class only notes that the scale changed and leaves writing it to the derived class.
    // Here it goes to the object itself, so the carried motion scales with it.
    if (scaleChanged)
        gameObject->SetLocalScale(currentScale);
}

void VxObject::SetGrayscaleBase(bool enable)
{
    if (childMotion)
        childMotion->SetGrayscale(enable);
}

void VxObject::SetSortOffset(int value)
{
    VxObjectBase::SetSortOffset(value);
    if (childMotion)
        childMotion->SetSortOffset(value);
}

void VxObject::SetSortLayer(const std::string& name)
{
    VxObjectBase::SetSortLayer(name);
    if (childMotion)
        childMotion->SetSortLayer(name);
}

void VxObject::SetTimeModeType(VxTimeModeTypes value, bool affectChildren)
{
    // affectChildren is not tested here: the child motion gets the call either way, with the flag
    // to go by.
    VxObjectBase::SetTimeModeType(value, affectChildren);
    if (childMotion)
        childMotion->SetTimeModeType(value, affectChildren);
}

void VxObject::SetMotionSpeed(float value, bool affectChildren)
{
    VxObjectBase::SetMotionSpeed(value, affectChildren);
    if (childMotion)
        childMotion->SetMotionSpeed(value, affectChildren);
}

void VxObject::SetColliderThrough(bool through, bool affectChildren)
{
    VxObjectBase::SetColliderThrough(through, affectChildren);
    if (childMotion)
        childMotion->SetColliderThrough(through, affectChildren);
}

void VxObject::SetColliderThicknessOffset(float value, bool affectChildren)
{
    VxObjectBase::SetColliderThicknessOffset(value, affectChildren);
    if (childMotion)
        childMotion->SetColliderThicknessOffset(value, affectChildren);
}

void VxObject::UpdateColliderThickness(bool affectChildren)
{
    VxObjectBase::UpdateColliderThickness(affectChildren);
    if (childMotion)
        childMotion->UpdateColliderThickness(affectChildren);
}

void VxObject::SetEnableCollider(bool enable, bool affectChildren)
{
    VxObjectBase::SetEnableCollider(enable, affectChildren);
    if (childMotion)
        childMotion->SetEnableCollider(enable, affectChildren);
}

void VxObject::SetSubCollider(Ref<::Collider> value, bool affectChildren)
{
    VxObjectBase::SetSubCollider(value, affectChildren);
    if (childMotion)
        childMotion->SetSubCollider(value, affectChildren);
}

void VxObject::SetBlurQuality(int quality, int precision, bool affectChildren)
{
    VxObjectBase::SetBlurQuality(quality, precision, affectChildren);
    if (childMotion)
        childMotion->SetBlurQuality(quality, precision, affectChildren);
}

void VxObject::SetBlurValue(Vector2 value, bool affectChildren)
{
    VxObjectBase::SetBlurValue(value, affectChildren);
    if (childMotion)
        childMotion->SetBlurValue(value, affectChildren);
}

void VxObject::UpdateStencilRef(bool affectChildren)
{
    VxObjectBase::UpdateStencilRef(affectChildren);
    if (childMotion)
        childMotion->UpdateStencilRef(affectChildren);
}
