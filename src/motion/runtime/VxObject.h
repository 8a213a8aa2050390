// Draws nothing itself: it moves, colours and hides the motion that it carries.
#pragma once

#include "motion/runtime/VxMotion.h"
#include "motion/runtime/VxObjectBase.h"

// Joins two motions: the parent motion places it and sets its time, and the child motion gets its
// updates and settings through it.
class VxObject final : public VxObjectBase {
public:
    // Keeps the address of the record, which must therefore outlive the object. The base class
    // holds the same record under its base type; the second pointer saves a cast.
    VxObject(VxMotion& motion, SceneObject& gameObject, const VxObjectParameter& parameter)
        : VxObjectBase(motion, gameObject, parameter), objectParameter(&parameter)
    {
    }

    const VxObjectParameter& ObjectParameter() const { return *objectParameter; }
    VxMotion* ChildMotion() const { return childMotion; }   // null: none
    // Only stores the pointer. Settings made earlier are not repeated for the new motion, and the
    // object does not own it.
    void SetChildMotion(VxMotion* motion) { childMotion = motion; }
    bool ExistChildMotion() const { return childMotion; }

    void CreateData() override;
    void ResetTime() override;

    void SetSortOffset(int value) override;
    void SetSortLayer(const std::string& name) override;
    void SetTimeModeType(VxTimeModeTypes value, bool affectChildren) override;
    void SetMotionSpeed(float value, bool affectChildren) override;
    void SetColliderThrough(bool through, bool affectChildren) override;
    void SetColliderThicknessOffset(float value, bool affectChildren) override;
    void UpdateColliderThickness(bool affectChildren) override;
    void SetEnableCollider(bool enable, bool affectChildren) override;
    void SetSubCollider(Ref<::Collider> value, bool affectChildren) override;
    void SetBlurQuality(int quality, int precision, bool affectChildren) override;
    void SetBlurValue(Vector2 value, bool affectChildren) override;
    void UpdateStencilRef(bool affectChildren) override;

private:
    void UpdateBelow(bool isForced) override;
    void SetGrayscaleBase(bool enable) override;
    // Colour and scale are the two steps where the base class needs the derived one to complete
    // the work.
    void UpdateColor() override;
    void UpdateTransform() override;

    const VxObjectParameter* objectParameter;
    VxMotion* childMotion = nullptr;
};
