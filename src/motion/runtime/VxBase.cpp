/*
 * Takes an update through a fixed order: the derived part works out what it shows, that is
 * remembered as the previous state, and then what lies below is updated. The setters for
 * visibility and colours store their value and run the same steps at once, with time standing
 * still; most others just store it.
 */
#include "motion/runtime/VxBase.h"

#include "motion/runtime/VxCommon.h"
#include "motion/runtime/VxRoot.h"
#include "motion/runtime/VxRootManager.h"
#include "ui/screen/LayerDefine.h"

VxBase::VxBase(VxRoot& root, SceneObject& gameObject) : root(&root), gameObject(&gameObject), life(gameObject.GetHandle())
{
    static int created = 0;
    id = std::to_string(++created);
}

void VxBase::ResetPrevValue()
{
    prevColor = prevColorOffset = {1, 0, 1, 1};
    prevBlurQuality = prevBlurPrecision = NO_NUMBER;
    prevBlurValue = {NO_VALUE, NO_VALUE};
}

void VxBase::Update()
{
    if (IsGone())
        return;
    updateFlag = true;
    UpdateFirst();
    UpdateSecond();
    UpdateBelow(false);
}

void VxBase::UpdateForce()
{
    if (IsGone())
        return;
    updateFlag = false;
    UpdateFirst();
    UpdateSecond();
    UpdateBelow(true);
}

void VxBase::UpdateSecond()
{
    // This has to come after UpdateFirst: copied earlier, the old values would be gone before a
    // change could be found.
    prevColor = currentColor;
    prevColorOffset = currentColorOffset;
    prevBlurQuality = currentBlurQuality;
    prevBlurPrecision = currentBlurPrecision;
    prevBlurValue = currentBlurValue;
    prevStencilRef = stencilRef;
}

void VxBase::Refresh()
{
    // Below something hidden the value is only stored. The part's own switch isn't asked, so
    // SetVisible(false) still gets the update that hides it.
    if (CheckParentVisibleInHierarchy())
        UpdateForce();
}

void VxBase::SetVisible(bool value)
{
    visible = value;
    Refresh();
}

void VxBase::SetMultiplyColor(Color value)
{
    // The alpha of the argument is dropped: with multiplyColor.a at 0.5, a value with alpha 1
    // leaves 0.5.
    multiplyColor = value.WithAlpha(multiplyColor.a);
    Refresh();
}

void VxBase::SetMultiplyAlpha(float value)
{
    multiplyColor.a = value;
    Refresh();
}

void VxBase::SetColorOffset(Color value)
{
    colorOffset = value.WithAlpha(colorOffset.a);
    Refresh();
}

void VxBase::SetAlphaOffset(float value)
{
    colorOffset.a = value;
    Refresh();
}

void VxBase::SetGrayscale(bool enable)
{
    isGrayscale = enable;
    SetGrayscaleBase(enable);
    prevIsGrayscale = isGrayscale;
}

void VxBase::SetLayer(const std::string& name)
{
    layerName = name;
    layerIndex = LayerDefine::IndexOf(name);
}

void VxBase::SetLayer(int index)
{
    layerIndex = index;
    layerName = LayerDefine::NameOf(index);
}

void VxBase::SetTimeModeType(VxTimeModeTypes value, bool) { timeModeType = value; }
void VxBase::SetMotionSpeed(float value, bool) { motionSpeed = value; }
void VxBase::SetColliderThrough(bool through, bool) { colliderThrough = through; }
void VxBase::SetColliderThicknessOffset(float value, bool) { colliderThicknessOffset = value; }
void VxBase::SetEnableCollider(bool enable, bool) { enableCollider = enable; }
void VxBase::SetBlurValue(Vector2 value, bool) { blurValue = value; }

void VxBase::SetBlurQuality(int quality, int precision, bool)
{
    blurQuality = quality;
    blurPrecision = precision;
}

void VxBase::UpdateSortLayer()
{
    // A name set before wins; the root's fills in only for an empty one.
    if (sortLayerName.empty())
        sortLayerName = root->Parameter()->sortLayerName;
}

void VxBase::UpdateStencilRef(bool)
{
    // With 10 from the root, 5 from the settings and 2 of its own it gets 17; with 0 of its own it
    // gets 0, whatever the others are.
    stencilRef = localStencilRefOffset < 1 ? 0
                                           : root->DefaultStencilRefOffset() +
                                                 VxRootManager::Instance()->Settings().stencilMaskOffset +
                                                 localStencilRefOffset;
    if (stencilRef == prevStencilRef)
        return;
    UpdateStencilRefBase();
    prevStencilRef = stencilRef;
}
