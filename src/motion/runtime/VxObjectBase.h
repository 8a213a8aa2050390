// Something placed in a motion: it is there for a time range of it, and moves, turns and colours itself by its keys. Only
// what changed is written to the scene.
#pragma once

#include "motion/runtime/VxBase.h"
#include "motion/runtime/VxObjectParameterBase.h"

class VxObjectBase : public VxBase {
public:
    VxObjectBase(VxMotion& motion, SceneObject& gameObject, const VxObjectParameterBase& parameter);

    const VxObjectParameterBase& Parameter() const { return *parameter; }
    VxMotion* ParentMotion() const { return parentMotion; }
    SceneObject* OffsetObject() const { return offsetObject; }   // carries what it shows; often its own object
    bool ExistOffsetObject() const { return offsetObject != gameObject; }
    VxBlendModeTypes BlendModeType() const { return blendModeType; }
    const std::string& GetFlagValue(int number) const;           // "" when there is none

    Vector3 CurrentPosition() const { return currentPosition; }
    Vector3 CurrentPositionOffset() const { return currentPositionOffset; }
    Vector3 CurrentRotate() const { return currentRotate; }
    Vector3 CurrentScale() const { return currentScale; }
    Vector2 CurrentShear() const { return currentShear; }

    // What its keys, the program and the motion multiply. The colours leave the alpha alone.
    Color BaseColor() const { return baseColor; }
    float BaseAlpha() const { return baseColor.a; }
    Color BaseColorOffset() const { return baseColorOffset; }
    float BaseAlphaOffset() const { return baseColorOffset.a; }
    void SetBaseColor(Color value);
    void SetBaseAlpha(float value);
    void SetBaseColorOffset(Color value);
    void SetBaseAlphaOffset(float value);

    Ref<::Collider> Collider() const { return collider; }
    void SetCollider(Ref<::Collider> value) { collider = value; }
    Ref<::Collider> SubCollider() const { return subCollider; }
    bool ExistSubCollider() const { return subCollider.IsSet(); }

    void CreateData() override;
    void FixData() override;
    void FinalizeData() override;
    void ResetPrevValue() override;
    void ResetTime() override;

    void SetSortOffset(int value) override;
    void SetSortLayer(const std::string& name) override;
    void SetColliderThicknessOffset(float value, bool affectChildren) override;
    void UpdateColliderThickness(bool affectChildren) override;
    void SetEnableCollider(bool enable, bool affectChildren) override;
    void SetSubCollider(Ref<::Collider> value, bool affectChildren) override;
    void SetBlurQuality(int quality, int precision, bool affectChildren) override;
    void SetBlurValue(Vector2 value, bool affectChildren) override;

    bool CheckParentVisibleInHierarchy() const override;
    void HideWithMotion() override;

protected:
    void UpdateFirst() override;
    void UpdateSecond() override;
    void UpdateSortOrder() override;
    virtual void UpdateColor();   // the kinds set what it starts from
    virtual void UpdateTransform();

    struct ShearAngles {
        float cosX = 1, sinX = 0, cosY = 1, sinY = 0;
    };

    VxMotion* parentMotion;
    const VxObjectParameterBase* parameter;
    SceneObject* offsetObject;
    VxBlendModeTypes blendModeType = VxBlendModeTypes::Normal;

    Vector3 currentPosition, currentPositionOffset, currentRotate, currentScale;
    Vector2 currentShear;
    ShearAngles currentShearCosSin;
    bool positionOffsetChanged = false, scaleChanged = false, shearChanged = false;   // in this frame
    bool colorChanged = false, colorOffsetChanged = false, blurChanged = false;
    Color baseColor = WHITE, baseColorOffset = TRANSPARENT;

private:
    template <int N>
    struct KeyPlaces {   // where the last search ended, for each part
        int index[N] = {};
    };
    template <int N>
    void Evaluate(const VxKeyGroup<N>& keys, KeyPlaces<N>& places, float* values) const;

    void CheckParentMotion();
    void CheckCollision();
    void CreateStencilRef();
    void CalculatePlaceOffset();
    void SetDepth();
    void UpdateVisible();
    void UpdateShear();
    void UpdateBlurValue();
    void UpdateEnableCollision(bool enable);
    void UpdateColliderOrder();

    bool isInTimeRange = false;
    Vector3 prevPosition, prevPositionOffset, prevRotate, prevScale;
    Vector2 prevShear;
    KeyPlaces<3> positionPlaces, positionOffsetPlaces, rotatePlaces, scalePlaces;
    KeyPlaces<2> shearPlaces, blurPlaces;
    KeyPlaces<4> colorPlaces, colorOffsetPlaces;

    Vector3 placeOffset;             // of its anchor, added to all keyed positions
    float fixLocalDepthOffset = 0;   // its depth, as seen from its parent
    Ref<::Collider> collider, subCollider;
};
