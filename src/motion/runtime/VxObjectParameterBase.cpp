/*
 * Turns the description of an object into what the runtime works with. The field lists tie names
 * in the file to members, Initialize prepares the keys, and the remaining methods build colliders
 * and the runtime object from the record, which that object goes on using.
 */
#include "motion/runtime/VxObjectParameterBase.h"

#include "engine/input/BoxCollider.h"
#include "engine/input/SphereCollider.h"
#include "motion/runtime/VxCommon.h"
#include "motion/runtime/VxObject.h"
#include "motion/runtime/VxRootParameter.h"

FIELDS(VxCollisionParameter, collisionType, offset, scale, through)
FIELDS(VxObjectParameterBase, Named("type", objectType), Named("blend", blendModeType), size, position, positionOffset,
       rotate, scale, shear, color, colorOffset, Named("anchor", placeAnchorType), Named("layer", layerName),
       Named("sortLayer", sortLayerName), sortOffset, depthOffset, stencilRef, Named("time", timeModeType),
       Named("blur", blurValue), blurQuality, blurPrecision)
FIELDS_ON(VxObjectParameterBase, VxObjectParameter, Named("motion", childMotionID), Named("reset", motionResetModeType))

void VxCollisionParameter::CreateHierarchy(const VxRootParameter& asset, SceneObject& parent) const
{
    // A base size of 100 and a scale of 0.5 give a box with sides of 50 or a ball with a radius of
    // 25.
    float size = asset.baseNullSize * scale;
    if (collisionType == VxCollisionTypes::Square || collisionType == VxCollisionTypes::Square2D) {
        bool isFlat = collisionType == VxCollisionTypes::Square2D;
        Ref<BoxCollider> box = parent.AddComponent<BoxCollider>();
        // The depth of 0 also tells VxObjectBase::UpdateColliderThickness to leave the box flat.
        box->size = {size, size, isFlat ? 0 : asset.colliderThickness};
        box->center = isFlat ? Vector3(offset.XY()) : offset;
    } else if (collisionType != VxCollisionTypes::None) {
        Ref<SphereCollider> ball = parent.AddComponent<SphereCollider>();
        ball->radius = size * 0.5f;
        ball->center = collisionType == VxCollisionTypes::Circle2D ? Vector3(offset.XY()) : offset;
    }
}

std::string VxUIParameter::GetParameterValue(const std::string& key, ValueKind kind) const
{
    const std::string* found = parameterTable.TryGet(key);
    if (!found)
        return "";
    // Any text but "0" counts as true, even an empty one. A missing key has already returned "",
    // not "false".
    if (kind == FLAG)
        return *found == "0" ? "false" : "true";
    std::string value = *found;
    // "1_5" becomes "1.5".
    if (kind == NUMBER)
        std::replace(value.begin(), value.end(), '_', '.');
    return value;
}

void VxObjectParameterBase::Initialize()
{
    positionKeys.Initialize();
    positionOffsetKeys.Initialize();
    rotateKeys.Initialize();
    scaleKeys.Initialize();
    shearKeys.Initialize();
    colorKeys.Initialize();
    colorOffsetKeys.Initialize();
    blurKeys.Initialize();
    // Lets UpdateTransform stop early. Colour and blur keys are left out because they are
    // evaluated elsewhere.
    hasTransformKeys =
        positionKeys.exists || positionOffsetKeys.exists || rotateKeys.exists || scaleKeys.exists || shearKeys.exists;
}

const char* VxObjectParameter::Prefix() const { return VxCommon::ObjectPrefix; }

std::unique_ptr<VxObjectBase> VxObjectParameter::CreateObject(VxMotion& motion, SceneObject& object) const
{
    return std::make_unique<VxObject>(motion, object, *this);
}
