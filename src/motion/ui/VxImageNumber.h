// A number of which each digit is a motion: its frames 0 to 9 are the digits. They are the objects PREFIX00 (the last
// digit), PREFIX01 and so on. When their motions have the labels In, Loop and Out, they come and go one after the
// other, and the first object in each carries the frames.
#pragma once

#include "motion/ui/VxBlendValue.h"
#include "motion/ui/VxUIBase.h"

NAMED_ENUM(VxUIAlignTypes, Right, Center, Left)

class VxImageNumber final : public VxUIBase {
public:
    int Value() const { return value; }
    int CurrentValue() const { return blendValue.CurrentValue(); }   // while it counts
    void SetValue(int newValue) { SetValue(newValue, false, false); }
    void SetValue(int newValue, bool animation, bool executeAction = true);
    void SetBlendTime(float seconds) { blendTime = seconds; }
    void SetAlignType(VxUIAlignTypes type);
    void SetDigit(int count);   // always so many, with zeros before it; 0: as many as it needs
    int MaxDigit() const { return static_cast<int>(digits.size()); }

    // When they come and go, in seconds; below 0 they don't do so
    void SetInDelayTime(float seconds) { inDelayTime = seconds; }
    void SetOutStartTime(float seconds) { outStartTime = seconds; }
    void SetOutDelayTime(float seconds) { outDelayTime = seconds; }
    void SetAnimationFromLower(bool fromLower) { animationFromLower = fromLower; }   // the last digit first

    // These digits show a frame of their own, such as a point, until they are all let go again.
    struct CustomFrame {
        int digit, frame;
    };
    void SetCustomFrame(const List<CustomFrame>& frames);

    void Fields(FieldList& list) override;

private:
    struct Digit {
        SceneObject* place;
        VxMotion* motion;
        VxMotion* frames;
        bool isCustom = false;
    };

    void InitializeThisData() override;
    void InitializeValueChange() override;
    void UpdateValueChange() override;
    void ResetPrevValue() override { isShown = false; }
    void UpdateNumberMotionList(int number);
    void UpdateAlign(int shown);
    void UpdateAnimation();

    std::string objectPrefix, align = "Right";   // settings
    int value = 0, digit = 0;
    float blendTime = 0, inDelayTime = 0.05f, outStartTime = 1, outDelayTime = 0.05f;
    bool animationFromLower = false;

    VxUIAlignTypes alignType = VxUIAlignTypes::Right;
    std::vector<Digit> digits;   // the last one first
    int shownDigits = 0;
    bool isShown = false;
    bool isAnimationNumber = false;   // its digits come and go
    float currentTime = 0;            // since the last change
    VxBlendIntValue blendValue{VxBlendBase::BlendTypes::Linear};
};
