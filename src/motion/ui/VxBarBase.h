// A value within a range. A motion shows it by its place on the timeline: the first frame of its label is the least
// value, the last frame the greatest. A knob that moves along with it can be dragged, and the track be touched.
#pragma once

#include "motion/ui/VxBlendValue.h"
#include "motion/ui/VxButton.h"

class VxBarBase : public VxUIBase {
public:
    float Value() const { return value; }
    float CurrentValue() const { return blendValue.CurrentValue(); }   // on its way there
    float MinValue() const { return minValue; }
    float MaxValue() const { return maxValue; }
    void SetValue(float newValue) { SetValue(newValue, false, false); }
    void SetValue(float newValue, bool animation, bool executeAction = true);
    void SetRange(float min, float max);
    void SetBlendTime(float seconds) { blendTime = seconds; }   // of changes that are animated
    void SetStepCount(int count);                               // values between the steps aren't taken; 0: all are
    bool IsDragged() const { return inputFlag; }

    VxMotion* BarMotion() const { return barMotion; }
    Ref<VxButton> MoveButton() const { return moveButton; }   // the knob; may be null

    using VxUIBase::SetEnable;
    void SetEnable(bool enable, VxUIEnableTypes type) override;
    void SetParentUI(Ref<VxUIBase> parent) override;
    bool UpdateUI(VxUIInputDirectionTypes direction) override;
    void Fields(FieldList& list) override;

protected:
    void InitializeThisData() override;
    void FindMoveButton();
    void UpdateValueChange() override;
    void ResetPrevValue() override { isShown = false; }
    void Reset() override;

    virtual float LastPart() const { return 1; }   // of the range that the value can reach
    virtual float KeyStep() const { return 0; }    // by which a direction key changes the value
    virtual void Show(float part) { ShowPart(*barMotion, part); }
    void ShowPart(VxMotion& shown, float part) const;

    std::string barMotionName, buttonMotionName;   // settings
    float value = 0, minValue = 0, maxValue = 100, blendTime = 0.5f;
    int stepCount = 0;

    VxMotion* barMotion = nullptr;
    SceneObject* marker = nullptr;   // stands where the value is
    bool isShown = false;

private:
    void InitializeValueChange() override;
    void Follow(const VxTouchInput& touch, bool isOnKnob);
    void UpdateRangePosition();
    float GetPercentValueFromPosition(Vector3 world);
    float FixValue(float wanted, float& part) const;

    Ref<VxButton> moveButton;
    VxBlendValue blendValue{VxBlendBase::BlendTypes::Down};
    Vector3 startPosition, endPosition;   // of the marker, in the world
    float grabbed = 0;                    // from the finger to the value: the knob doesn't jump
};
