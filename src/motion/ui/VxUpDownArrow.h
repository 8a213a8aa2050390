// A number with two buttons that change it by one. It shows no number itself.
#pragma once

#include "motion/ui/VxButton.h"

class VxUpDownArrow final : public VxUIBase {
public:
    VxUpDownArrow() { Switches(VxInputTypes::Key).down = false; }   // direction keys press its arrows

    int Value() const { return value; }
    int MinValue() const { return minValue; }
    int MaxValue() const { return maxValue; }
    void SetValue(int newValue, bool executeAction = false);
    void SetRange(int min, int max);
    void SetEnableLoopValue(bool enable);   // behind the last one comes the first
    Ref<VxButton> UpButton() const { return upButton; }
    Ref<VxButton> DownButton() const { return downButton; }

    bool UpdateUI(VxUIInputDirectionTypes direction) override;
    void Fields(FieldList& list) override;

private:
    void InitializeThisData() override;
    Ref<VxButton> TakeButton(const std::string& motionName, int step);
    void OnArrowButton(const VxButton& button, int step, bool isBeginning);
    void UpdateValueChange() override;
    void UpdatePrevValueChange() override { prevValue = value; }
    void ResetPrevValue() override;
    void FireValueChangeStart() override;

    std::string upButtonMotion, downButtonMotion;   // settings
    int value = 5, minValue = 0, maxValue = 10;

    int prevValue = 0;
    bool enableLoopValue = false;
    Ref<VxButton> upButton, downButton;
};
