// Tells the widget under the mouse that it is there. Its button is a finger.
#pragma once

#include "motion/ui/VxInputBase.h"

class VxMouseInput final : public VxInputBase {
public:
    VxMouseInput(VxUIManager& manager, int player) : VxInputBase(manager, VxInputTypes::Mouse, player) {}

private:
    void Sample() override;
    VxInputRangeTypes RangeOf(const VxUIBase&) const override { return VxInputRangeTypes::None; }

    Vector2 prevScreenPosition{-1, -1};
};
