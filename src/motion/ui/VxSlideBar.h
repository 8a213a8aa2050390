// Lets the player choose a value: by its knob, by a touch of the track, or by direction keys.
#pragma once

#include "motion/ui/VxBarBase.h"

class VxSlideBar final : public VxBarBase {
public:
    VxSlideBar() { value = 50; }

private:
    void InitializeThisData() override;
    float KeyStep() const override
    {
        return (maxValue - minValue) / static_cast<float>(stepCount > 0 ? stepCount : 10);
    }
};
