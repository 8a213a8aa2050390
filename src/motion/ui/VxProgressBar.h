// Shows how far something is. It can't be touched.
#pragma once

#include "motion/ui/VxBarBase.h"

class VxProgressBar final : public VxBarBase {
private:
    // Without a range it is full.
    void Show(float part) override { ShowPart(*barMotion, maxValue > minValue ? part : 1); }
};
