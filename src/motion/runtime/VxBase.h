// What all parts of a motion asset have in common: motions, and the objects, planes and texts in them. Each drives one
// scene object. Visibility and colours combine on the way down the tree; all other values are handed down.
#pragma once

#include "engine/scene/SceneObject.h"
#include "motion/runtime/VxTypes.h"

#include <limits>

class Collider;
class VxRoot;

class VxBase : public Object {
public:
    VxBase(VxRoot& root, SceneObject& gameObject);

    VxRoot* Root() const { return root; }
    SceneObject* GameObject() const { return gameObject; }
    bool IsGone() const { return !life.IsAlive(); }   // somebody has destroyed its object, though not the whole asset
    const std::string& ID() const { return id; }
    VxObjectTypes ObjectType() const { return objectType; }
    VxTimeModeTypes TimeModeType() const { return timeModeType; }
    bool Visible() const { return visible; }
    bool VisibleInHierarchy() const { return visibleInHierarchy; }
    bool IsGrayscale() const { return isGrayscale; }

    // As set, and as shown: combined with everything above
    Color MultiplyColor() const { return multiplyColor; }
    float MultiplyAlpha() const { return multiplyColor.a; }
    Color ColorOffset() const { return colorOffset; }
    float AlphaOffset() const { return colorOffset.a; }
    Color CurrentColor() const { return currentColor; }
    float CurrentAlpha() const { return currentColor.a; }
    Color CurrentColorOffset() const { return currentColorOffset; }
    float CurrentAlphaOffset() const { return currentColorOffset.a; }
    Vector2 BlurValue() const { return blurValue; }
    int BlurQuality() const { return blurQuality; }
    int BlurPrecision() const { return blurPrecision; }
    Vector2 CurrentBlurValue() const { return currentBlurValue; }
    int CurrentBlurQuality() const { return currentBlurQuality; }
    int CurrentBlurPrecision() const { return currentBlurPrecision; }

    const std::string& LayerName() const { return layerName; }
    int LayerIndex() const { return layerIndex; }
    int SortOffset() const { return sortOffset; }
    int LocalSortOffset() const { return localSortOffset; }
    const std::string& SortLayerName() const { return sortLayerName; }
    int SortOrderIndex() const { return sortOrderIndex; }
    int SortOrder() const { return sortOrder; }
    int StencilRef() const { return stencilRef; }
    int LocalStencilRefOffset() const { return localStencilRefOffset; }
    bool EnableCollider() const { return enableCollider; }
    bool ColliderThrough() const { return colliderThrough; }

    // The root builds all parts step by step: each step of all of them before the next one.
    virtual void CreateData() {}
    virtual void FixData() {}
    virtual void FinalizeData() {}
    virtual void ResetPrevValue();   // the next update writes everything again

    void Update();        // time moves on
    void UpdateForce();   // changes show at once, and time stands still
    virtual void ResetTime() {}

    // These show in the same frame. A colour leaves the alpha alone.
    void SetVisible(bool value);
    void SetMultiplyColor(Color value);
    void SetMultiplyAlpha(float value);
    void SetColorOffset(Color value);
    void SetAlphaOffset(float value);
    void SetGrayscale(bool enable);

    void SetLayer(const std::string& name);
    void SetLayer(int index);

    // These replace the values of everything below, some only if asked to.
    virtual void SetSortOffset(int value) { sortOffset = value; }
    virtual void SetSortLayer(const std::string& name) { sortLayerName = name; }
    virtual void SetTimeModeType(VxTimeModeTypes value, bool affectChildren);
    virtual void SetMotionSpeed(float value, bool affectChildren);
    virtual void SetColliderThrough(bool through, bool affectChildren);
    virtual void SetColliderThicknessOffset(float value, bool affectChildren);
    virtual void UpdateColliderThickness(bool /*affectChildren*/) {}
    virtual void SetEnableCollider(bool enable, bool affectChildren);
    virtual void SetSubCollider(Ref<Collider> /*subCollider*/, bool /*affectChildren*/) {}
    virtual void SetBlurQuality(int quality, int precision, bool affectChildren);
    virtual void SetBlurValue(Vector2 value, bool affectChildren);
    virtual void UpdateStencilRef(bool affectChildren);

    // Whether everything above it is shown; its own switch isn't asked.
    virtual bool CheckParentVisibleInHierarchy() const = 0;
    virtual void HideWithMotion() { visibleInHierarchy = false; }   // one above it, which then updates nothing below

protected:
    virtual void UpdateFirst() = 0;      // works out what it shows, and updates what is below
    virtual void UpdateSecond();         // remembers it, to find the next change
    virtual void UpdateBelow(bool /*isForced*/) {}   // after both steps
    virtual void SetGrayscaleBase(bool /*enable*/) {}
    virtual void UpdateSortOrder() = 0;
    virtual void UpdateSortLayer();
    virtual void UpdateStencilRefBase() {}
    void Refresh();

    static constexpr int NO_NUMBER = std::numeric_limits<int>::max();
    static constexpr float NO_VALUE = std::numeric_limits<float>::max();

    VxRoot* root;
    SceneObject* gameObject;
    Handle life;                // of that
    std::string id;   // different from that of every other part
    VxObjectTypes objectType = VxObjectTypes::Object;
    VxTimeModeTypes timeModeType = VxTimeModeTypes::Normal;
    bool visible = false;
    bool visibleInHierarchy = false;
    bool updateFlag = false;   // time moves on in this update

    Color multiplyColor = WHITE, colorOffset = TRANSPARENT;
    Color currentColor = BLACK, prevColor = BLACK;
    Color currentColorOffset = BLACK, prevColorOffset = BLACK;
    Vector2 blurValue, currentBlurValue, prevBlurValue{NO_VALUE, NO_VALUE};
    int blurPrecision = 0, currentBlurPrecision = 0, prevBlurPrecision = NO_NUMBER;
    int blurQuality = 0, currentBlurQuality = 0, prevBlurQuality = NO_NUMBER;
    bool isGrayscale = false, prevIsGrayscale = false;

    std::string layerName;
    int layerIndex = 0;
    std::string sortLayerName;
    int sortOffset = 0;        // from the program or from above
    int localSortOffset = 0;   // from the asset
    int sortOrderIndex = 0;    // its place in the root's order of drawing
    int sortOrderIndexForDrawTextLater = 0;
    int sortOrder = 0;

    float motionSpeed = 0;
    bool enableCollider = true;
    bool colliderThrough = false;
    float colliderThicknessOffset = 0;

    int stencilRef = 0, prevStencilRef = NO_NUMBER;
    int localStencilRefOffset = 0;   // below 1 it takes no part in masks
};
