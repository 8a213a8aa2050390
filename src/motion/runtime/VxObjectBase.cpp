/*
 * Runs an object through its life in a motion. CreateData copies the record into working values
 * and lets the carrying object override them; FixData then settles what depends on the finished
 * build, such as sort order, anchor and depth. In each frame UpdateFirst works out visibility,
 * colour, transform and blur from the motion's time, and UpdateSecond keeps the results as the
 * previous values. Scene writes hang on comparing the two sets, so whatever restarts the object
 * must also reset the previous values.
 */
#include "motion/runtime/VxObjectBase.h"

#include "engine/input/BoxCollider.h"
#include "motion/runtime/VxCommon.h"
#include "motion/runtime/VxObject.h"
#include "motion/runtime/VxRoot.h"
#include "motion/runtime/VxRootManager.h"

VxObjectBase::VxObjectBase(VxMotion& motion, SceneObject& gameObject, const VxObjectParameterBase& parameter)
    : VxBase(*motion.Root(), gameObject), parentMotion(&motion), parameter(&parameter)
{
    offsetObject = &gameObject;
    // Only the first child is looked at. Without one of that name the object and its offset object
    // are the same, and a position offset then moves the object itself.
    if (gameObject.ChildCount() && gameObject.Child(0)->name == VxCommon::ObjectOffsetName)
        offsetObject = gameObject.Child(0);
}

const std::string& VxObjectBase::GetFlagValue(int number) const
{
    // Static, since the method returns a reference that must stay valid after the call.
    static const std::string none;
    const std::string* value = parameter->flagTable.TryGet(number);
    return value ? *value : none;
}

void VxObjectBase::CreateData()
{
    const VxRootParameter& asset = *root->Parameter();
    visible = true;
    currentShear = parameter->shear;
    objectType = parameter->objectType;
    blendModeType = parameter->blendModeType;
    multiplyColor = WHITE;
    colorOffset = TRANSPARENT;
    baseColor = parameter->color;
    baseColorOffset = parameter->colorOffset;
    stencilRef = 0;
    blurQuality = parameter->blurQuality;
    blurPrecision = parameter->blurPrecision;
    blurValue = parameter->blurValue;
    // The record's own values must all be in place before CheckParentMotion, which replaces some
    // of them.
    CreateStencilRef();

    bool hasOwnLayer = !parameter->layerName.empty();
    layerName = hasOwnLayer ? parameter->layerName : asset.layerName;
    layerIndex = hasOwnLayer ? VxCommon::GetLayerIndex(layerName) : asset.LayerIndex();
    gameObject->layer = offsetObject->layer = layerIndex;

    sortOffset = 0;
    localSortOffset = parameter->sortOffset;
    sortLayerName = parameter->sortLayerName.empty() ? asset.sortLayerName : parameter->sortLayerName;
    isGrayscale = false;
    timeModeType = parameter->timeModeType;
    CheckParentMotion();
    CheckCollision();
    ResetPrevValue();
}

// All masked objects of one motion share a step of the root's counter.
void VxObjectBase::CreateStencilRef()
{
    localStencilRefOffset = 0;
    if (parameter->stencilRef == 0)
        return;
    // The exchange returns the old flag, so only the first masked object counts up. If the counter
    // then reads 4, objects with stencilRef 1 and 2 get 5 and 6.
    if (!std::exchange(parentMotion->existStencilRefCountUp, true))
        root->CountUpStencilRef();
    localStencilRefOffset = parameter->stencilRef + root->StencilRefCount();
}

// What the object that carries the motion says counts for everything in it.
void VxObjectBase::CheckParentMotion()
{
    // Values are replaced, not added: with 5 above and 2 here, the local sort offset becomes 5. A
    // neutral value above leaves this object's own alone. The object above must have been through
    // its own CreateData first; it then also hands down what it took over itself.
    const VxObject* above = parentMotion->ParentObject();
    if (!above)
        return;
    const VxRootParameter& asset = *root->Parameter();
    if (above->BlendModeType() != VxBlendModeTypes::Normal)
        blendModeType = above->BlendModeType();
    // Compares by position in the enum, so Mask and whatever follows it are handed down.
    if (above->ObjectType() >= VxObjectTypes::Mask)
        objectType = above->ObjectType();
    if (above->LayerName() != asset.layerName) {
        layerName = above->LayerName();
        layerIndex = above->LayerIndex();
        gameObject->layer = offsetObject->layer = layerIndex;
    }
    if (above->LocalSortOffset() != 0)
        localSortOffset = above->LocalSortOffset();
    if (above->LocalStencilRefOffset() != 0)
        localStencilRefOffset = above->LocalStencilRefOffset();
    if (above->SortLayerName() != asset.sortLayerName)
        sortLayerName = above->SortLayerName();
    // Only Normal is handed down. Another mode above leaves this object's own choice standing.
    if (above->TimeModeType() == VxTimeModeTypes::Normal)
        timeModeType = VxTimeModeTypes::Normal;
    if (above->BlurQuality() != 0)
        blurQuality = above->BlurQuality();
    if (above->BlurPrecision() != 0)
        blurPrecision = above->BlurPrecision();
    if (above->BlurValue() != Vector2())
        blurValue = above->BlurValue();
}

void VxObjectBase::ResetPrevValue()
{
    VxBase::ResetPrevValue();
    // Makes the next comparison find a difference, so that keyed values are written again even if
    // they equal the last ones.
    prevPosition = prevPositionOffset = prevRotate = prevScale = {NO_VALUE, NO_VALUE, NO_VALUE};
    prevShear = {NO_VALUE, NO_VALUE};
}

void VxObjectBase::FixData()
{
    // Needs the root's final counts, so all parts must have been created before.
    UpdateSortOrder();
    UpdateSortLayer();
    UpdateStencilRef(false);
    // Must come before SetDepth. The place offset includes the local z, so a depth added earlier
    // would be counted twice in keyed positions.
    CalculatePlaceOffset();
    SetDepth();
    UpdateShear();
    if (parameter->uiParameter.uiType != VxUITypes::None)
        root->FinalizeLater(*this);
}

void VxObjectBase::FinalizeData() { VxRootManager::Instance()->UIManager().CreateWidget(*this); }

// Parts that are built earlier lie in front.
void VxObjectBase::UpdateSortOrder()
{
    // With a final count of 10, a part that stored 3 gets 7 and one that stored 8 gets 2, before
    // the offsets. Parts that are drawn later, as texts may be, are counted separately.
    int place = root->DrawTextLater() ? root->SortOrderCountForDrawTextLater() - sortOrderIndexForDrawTextLater
                                      : root->SortOrderCount() - sortOrderIndex;
    sortOrder = place + sortOffset + root->DefaultSortOffset() + localSortOffset;
    UpdateColliderOrder();
}

// An anchored object keeps its distance from that corner or side when the screen has other proportions.
void VxObjectBase::CalculatePlaceOffset()
{
    VxPlaceAnchorTypes anchor = parameter->placeAnchorType;
    if (anchor == VxPlaceAnchorTypes::None)
        return;
    if (anchor == VxPlaceAnchorTypes::Fix) {
        // Undoes the change of screen scale: with a scale of 1 in the design and 2 now, the object
        // is drawn at half its scale.
        offsetObject->SetLocalScale(offsetObject->LocalScale() * (root->ScreenScale() / root->CurrentScreenScale()));
    } else {
        // The nine anchors must follow each other in the enum row by row from TopLeft. Place 5
        // gives column 5 % 3 = 2 and row 5 / 3 = 1, the middle of the right side. If that side was
        // at x = 5 and is now at 6, the object moves by 1.
        int place = static_cast<int>(anchor) - static_cast<int>(VxPlaceAnchorTypes::TopLeft);
        auto corner = [place](Vector2 right, Vector2 left) {
            float x[] = {left.x, 0, right.x}, y[] = {right.y, 0, left.y};
            return Vector3(x[place % 3], y[place / 3]);
        };
        gameObject->SetPosition(
            gameObject->Position() - corner(root->ScreenRightWorldPosition(), root->ScreenLeftWorldPosition()) +
            corner(root->CurrentScreenRightWorldPosition(), root->CurrentScreenLeftWorldPosition()));
    }
    // Keyed positions overwrite the local position, so the shift is kept to be added to each of
    // them.
    placeOffset = gameObject->LocalPosition() - Vector3(parameter->position.XY());
}

void VxObjectBase::SetDepth()
{
    fixLocalDepthOffset = 0;
    if (parameter->depthOffset == 0)
        return;
    // The depth is given in world units but keys work in local ones, so the local change is
    // measured. Under an unrotated parent scaled by 2 in z, a depth of 1 gives 0.5.
    float before = gameObject->LocalPosition().z;
    gameObject->SetPosition(gameObject->Position() + Vector3(0, 0, parameter->depthOffset));
    fixLocalDepthOffset = gameObject->LocalPosition().z - before;
}

void VxObjectBase::UpdateShear()
{
    // Kept ready so that sine and cosine are worked out only when the shear changes.
    float x = currentShear.x / DEGREES_PER_RADIAN, y = currentShear.y / DEGREES_PER_RADIAN;
    currentShearCosSin = {std::cos(x), std::sin(x), std::cos(y), std::sin(y)};
}

void VxObjectBase::UpdateFirst()
{
    bool isInitializing = root->IsInitializing();
    UpdateVisible();
    // While the root initializes, everything counts as visible, so that colour, transform and blur
    // get values at least once. It is set again below because UpdateColor may clear it for a
    // transparent object.
    visibleInHierarchy |= isInitializing;
    if (visibleInHierarchy)
        UpdateColor();
    visibleInHierarchy |= isInitializing;
    // Comes after the colour, so that an object faded out completely takes no touches either.
    UpdateEnableCollision(visibleInHierarchy);
    if (!visibleInHierarchy)
        return;
    UpdateTransform();
    UpdateBlurValue();
}

void VxObjectBase::UpdateSecond()
{
    VxBase::UpdateSecond();
    // Must wait until the frame's changes have been used, as they are found by comparing with
    // these.
    prevPosition = currentPosition;
    prevPositionOffset = currentPositionOffset;
    prevRotate = currentRotate;
    prevScale = currentScale;
    prevShear = currentShear;
}

void VxObjectBase::UpdateVisible()
{
    float time = parentMotion->ObjectTime();
    // A range of 1 to 2 shows the object at 1 and no longer at 2.
    if (time < parameter->timeRange.x || time >= parameter->timeRange.y) {
        visibleInHierarchy = isInTimeRange = false;
        return;
    }
    // On entering the range the key searches start over and the keyed values are written anew.
    // Initializing does not count as entering, so the first real frame still does this.
    if (!isInTimeRange && !root->IsInitializing()) {
        ResetTime();
        isInTimeRange = true;
    }
    visibleInHierarchy = parentMotion->VisibleInHierarchy() && visible && gameObject->IsActive();
}

template <int N>
void VxObjectBase::Evaluate(const VxKeyGroup<N>& keys, KeyPlaces<N>& places, float* values) const
{
    // values points to the first of N floats that lie side by side, such as x, y, z or r, g, b, a.
    // Each part receives the value already there as its starting point; a group without keys
    // changes nothing.
    if (keys.exists)
        for (int i = 0; i < N; i++)
            values[i] = keys.parts[i].GetValue(values[i], *parentMotion, places.index[i]);
}

void VxObjectBase::UpdateColor()
{
    colorChanged = colorOffsetChanged = false;
    Evaluate(parameter->colorKeys, colorPlaces, &currentColor.r);
    Evaluate(parameter->colorOffsetKeys, colorOffsetPlaces, &currentColorOffset.r);
    // The result goes back into currentColor, so the derived class has to set that afresh in each
    // frame, or the factors would pile up.
    currentColor = currentColor * multiplyColor * parentMotion->CurrentColor();
    currentColorOffset = VxCommon::AddColor(currentColorOffset, colorOffset);
    currentColorOffset = VxCommon::AddColor(currentColorOffset, parentMotion->CurrentColorOffset());
    // Both alphas count, so a transparent colour can still show through its offset.
    if (currentColor.a + currentColorOffset.a <= VxCommon::minAlphaValue) {
        visibleInHierarchy = false;
        return;
    }
    colorChanged = currentColor != prevColor;
    colorOffsetChanged = currentColorOffset != prevColorOffset;
}

// Without keys its place is the one that it was built with.
void VxObjectBase::UpdateTransform()
{
    currentPosition = parameter->position;
    currentPositionOffset = parameter->positionOffset;
    currentRotate = parameter->rotate;
    currentScale = parameter->scale;
    positionOffsetChanged = scaleChanged = shearChanged = false;
    // Nothing is written to the scene here, so a position set from outside stays.
    if (!parameter->hasTransformKeys) {
        currentShear = parameter->shear;
        return;
    }
    Evaluate(parameter->positionKeys, positionPlaces, &currentPosition.x);
    // The comparison uses the plain keyed position. Depth and anchor shift are added only on
    // writing, or keys would pull the object off its anchor.
    if (parameter->positionKeys.exists && currentPosition != prevPosition)
        gameObject->SetLocalPosition(currentPosition + Vector3(0, 0, fixLocalDepthOffset) + placeOffset);

    Evaluate(parameter->positionOffsetKeys, positionOffsetPlaces, &currentPositionOffset.x);
    positionOffsetChanged = parameter->positionOffsetKeys.exists && currentPositionOffset != prevPositionOffset;
    if (positionOffsetChanged)
        offsetObject->SetLocalPosition(currentPositionOffset);

    Evaluate(parameter->rotateKeys, rotatePlaces, &currentRotate.x);
    if (parameter->rotateKeys.exists && currentRotate != prevRotate)
        gameObject->SetLocalRotation(Quaternion::Euler(currentRotate));

    Evaluate(parameter->scaleKeys, scalePlaces, &currentScale.x);
    // Only noted: each derived class writes the scale where it needs it.
    scaleChanged = parameter->scaleKeys.exists && currentScale != prevScale;

    currentShear = parameter->shear;
    Evaluate(parameter->shearKeys, shearPlaces, &currentShear.x);
    shearChanged = parameter->shearKeys.exists && currentShear != prevShear;
    if (shearChanged)
        UpdateShear();
}

void VxObjectBase::UpdateBlurValue()
{
    blurChanged = false;
    currentBlurQuality = blurQuality >= 1 ? blurQuality : parentMotion->CurrentBlurQuality();
    if (currentBlurQuality < 1)
        return;
    // Its own precision wins if it has one. The motion's is used only when it is at least 1 and
    // this one is not. The blur values, unlike these two, are added together.
    currentBlurPrecision =
        blurPrecision > 0 || parentMotion->CurrentBlurPrecision() < 1 ? blurPrecision : parentMotion->CurrentBlurPrecision();
    currentBlurValue = blurValue;
    Evaluate(parameter->blurKeys, blurPlaces, &currentBlurValue.x);
    currentBlurValue = currentBlurValue + parentMotion->CurrentBlurValue();
    blurChanged = currentBlurValue != prevBlurValue;
}

void VxObjectBase::ResetTime()
{
    // The places are where the last key searches ended, which no longer fits once time has jumped
    // back.
    positionPlaces = positionOffsetPlaces = rotatePlaces = scalePlaces = {};
    shearPlaces = blurPlaces = {};
    colorPlaces = colorOffsetPlaces = {};
    ResetPrevValue();
}

void VxObjectBase::SetBaseColor(Color value)
{
    baseColor = value.WithAlpha(baseColor.a);
    Refresh();
}

void VxObjectBase::SetBaseAlpha(float value)
{
    baseColor.a = value;
    Refresh();
}

void VxObjectBase::SetBaseColorOffset(Color value)
{
    baseColorOffset = value.WithAlpha(baseColorOffset.a);
    Refresh();
}

void VxObjectBase::SetBaseAlphaOffset(float value)
{
    baseColorOffset.a = value;
    Refresh();
}

void VxObjectBase::SetSortOffset(int value)
{
    sortOffset = value;
    UpdateSortOrder();
}

void VxObjectBase::SetSortLayer(const std::string& name)
{
    sortLayerName = name;
    UpdateSortLayer();
    // The collider holds the index of the sort layer, so it has to follow the change.
    UpdateColliderOrder();
}

void VxObjectBase::SetBlurQuality(int quality, int precision, bool)
{
    blurQuality = quality;
    blurPrecision = precision;
    Refresh();
}

void VxObjectBase::SetBlurValue(Vector2 value, bool)
{
    blurValue = value;
    Refresh();
}

void VxObjectBase::CheckCollision()
{
    enableCollider = true;
    colliderThrough = false;
    collider = subCollider = nullptr;
    if (parameter->collisionParamList.IsEmpty())
        return;
    // Only the first entry decides whether touches go through. The collider itself is looked up on
    // the offset object and may be missing.
    colliderThrough = parameter->collisionParamList[0].through;
    collider = offsetObject->GetComponent<::Collider>();
}

void VxObjectBase::SetColliderThicknessOffset(float value, bool)
{
    colliderThicknessOffset = value;
    UpdateColliderThickness(false);
}

void VxObjectBase::UpdateColliderThickness(bool)
{
    BoxCollider* box = dynamic_cast<BoxCollider*>(collider.Get());
    // A depth of 0 marks a flat box, which stays flat. Otherwise a default of 10 and an offset of
    // 2 give 12. Spheres fail the cast and are left alone.
    if (box && box->size.z != 0)
        box->size.z = root->DefaultColliderThickness() + colliderThicknessOffset;
}

void VxObjectBase::SetEnableCollider(bool enable, bool)
{
    enableCollider = enable;
    // Takes effect at once, but a hidden object's collider stays off until UpdateFirst finds it
    // visible.
    if (collider)
        collider->SetEnabled(visibleInHierarchy && enable);
}

void VxObjectBase::UpdateEnableCollision(bool enable)
{
    // Switching off always goes through; switching on needs enableCollider as well.
    if (collider && collider->IsEnabled() != enable && (enableCollider || !enable))
        collider->SetEnabled(enable);
}

// What lies in front of it takes its touches.
void VxObjectBase::UpdateColliderOrder()
{
    if (!collider)
        return;
    // A negative index is raised to 0, the lowest that is passed on.
    collider->sortingLayer = std::max(VxRootManager::Instance()->GetSortingLayerIndex(sortLayerName), 0);
    collider->sortingOrder = sortOrder;
}

// A second collider is kept only beside a first one; otherwise the stored one is cleared.
void VxObjectBase::SetSubCollider(Ref<::Collider> value, bool) { subCollider = collider ? value : nullptr; }

void VxObjectBase::HideWithMotion()
{
    VxBase::HideWithMotion();
    // Switched off right here, without waiting for the next UpdateFirst.
    UpdateEnableCollision(false);
}

bool VxObjectBase::CheckParentVisibleInHierarchy() const
{
    return parentMotion->VisibleInHierarchy() && parentMotion->Visible() && parentMotion->GameObject()->IsActive() &&
           parentMotion->CheckParentVisibleInHierarchy();
}
