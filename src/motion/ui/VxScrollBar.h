// Shows which part of something long is to be seen, and brings another one there. Its value is where that part begins.
// The knob is a motion that shows its length: by its first frame as nothing, by its last one as the whole track.
#pragma once

#include "motion/ui/VxBarBase.h"

class VxScrollBar final : public VxBarBase {
public:
    float RangeValue() const { return rangeValue; }   // of the part that is seen
    void SetRange(float min, float max, float range);
    void Fields(FieldList& list) override;

private:
    void InitializeThisData() override;
    void Show(float part) override;
    float LastPart() const override { return 1 - SeenPart(); }
    float KeyStep() const override { return 50; }
    float SeenPart() const { return maxValue > minValue ? Clamp01(rangeValue / (maxValue - minValue)) : 1; }

    std::string moveMotionName;   // settings
    float rangeValue = 10;

    VxMotion* moveMotion = nullptr;
};
