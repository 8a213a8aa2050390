// Selects what a ray points at, such as a player's view, and presses it by a button or by pointing at it for a while.
#pragma once

#include "motion/ui/VxInputBase.h"

class VxRayInput final : public VxInputBase {
public:
    VxRayInput(VxUIManager& manager, int player) : VxInputBase(manager, VxInputTypes::Ray, player) {}

private:
    void Sample() override;
    void UpdateWait() override;
    void UpdateDown() override;
    void UpdateSelect() override;
    VxInputRangeTypes RangeOf(const VxUIBase& widget) const override;
    bool IsStillSelected() const;

    Ref<VxUIBase> currentInputUI;   // that it selects and presses
};
