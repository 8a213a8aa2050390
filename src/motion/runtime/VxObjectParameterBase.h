// What an object of a motion is, as its file describes it: an object that carries another motion, a plane or a text.
#pragma once

#include "engine/base/Dictionary.h"
#include "engine/base/Shared.h"
#include "motion/runtime/VxKeyParameter.h"
#include "motion/runtime/VxTypes.h"

class SceneObject;
class VxMotion;
class VxObjectBase;
class VxRootParameter;

// A place that can be touched
struct VxCollisionParameter {
    void Fields(FieldList& list);
    void CreateHierarchy(const VxRootParameter& asset, SceneObject& parent) const;

    VxCollisionTypes collisionType = VxCollisionTypes::None;
    Vector3 offset;
    float scale = 0;        // in sizes of the root's empty objects
    bool through = false;   // what lies behind it is touched as well
};

// The widget that an object is, and its settings by name
struct VxUIParameter {
    enum ValueKind { TEXT, NUMBER, FLAG };

    // "" when there is none. Numbers are written with "_" for the point.
    std::string GetParameterValue(const std::string& key, ValueKind kind) const;

    VxUITypes uiType = VxUITypes::None;
    Dictionary<std::string, std::string> parameterTable;
};

class VxObjectParameterBase {
public:
    virtual ~VxObjectParameterBase() = default;

    virtual const char* Prefix() const = 0;   // of its scene object's name
    virtual std::unique_ptr<VxObjectBase> CreateObject(VxMotion& motion, SceneObject& object) const = 0;   // may be null
    virtual void Initialize();
    virtual void Fields(FieldList& list);

    std::string objectName;
    VxObjectTypes objectType = VxObjectTypes::Object;
    VxBlendModeTypes blendModeType = VxBlendModeTypes::Normal;
    Vector2 timeRange;                 // seconds of the motion; the end belongs to what follows
    Vector2 size;
    Vector3 position, positionOffset;  // the offset moves its content, and so the point about which it turns
    Vector3 rotate;                    // degrees
    Vector3 scale{1, 1, 1};
    Vector2 shear;                     // degrees
    Color color = WHITE;
    Color colorOffset = TRANSPARENT;
    VxPlaceAnchorTypes placeAnchorType = VxPlaceAnchorTypes::None;
    std::string layerName, sortLayerName;   // "": the root's
    int sortOffset = 0;
    float depthOffset = 0;
    int stencilRef = 0;                // 0 takes no part in masks
    VxTimeModeTypes timeModeType = VxTimeModeTypes::Normal;
    Vector2 blurValue;
    int blurQuality = 0;               // 1 to 3; below, it has none of its own
    int blurPrecision = 1;

    VxKeyGroup<3> positionKeys, positionOffsetKeys, rotateKeys, scaleKeys;
    VxKeyGroup<2> shearKeys, blurKeys;
    VxKeyGroup<4> colorKeys, colorOffsetKeys;
    bool hasTransformKeys = false;     // any of the first five

    List<VxCollisionParameter> collisionParamList;
    Dictionary<int, std::string> flagTable;
    VxUIParameter uiParameter;
};

class VxObjectParameter final : public VxObjectParameterBase {
public:
    const char* Prefix() const override;
    std::unique_ptr<VxObjectBase> CreateObject(VxMotion& motion, SceneObject& object) const override;
    void Fields(FieldList& list) override;

    std::string childMotionID;   // "": none
    VxResetModeTypes motionResetModeType = VxResetModeTypes::ResetAll;
};
