// Moves a player's selection from widget to widget with direction keys, and presses what is selected.
#pragma once

#include "motion/ui/VxInputBase.h"

// A key that is held works at once, again after a while, and then at short intervals.
class VxInputRepeater {
public:
    bool Update(bool isHeld, float deltaTime);   // whether it works in this frame

private:
    bool wasHeld = false, hasRepeated = false;
    float currentRepeatTime = 0;
};

class VxKeyInput final : public VxInputBase {
public:
    VxKeyInput(VxUIManager& manager, int player) : VxInputBase(manager, VxInputTypes::Key, player) {}

private:
    void Sample() override;
    void UpdateWait() override;
    void UpdateDown() override;
    void UpdateSelect() override;
    VxInputRangeTypes RangeOf(const VxUIBase& widget) const override;
    void UpdateSelection();
    Ref<VxUIBase> FindInDirection(const VxUIBase& from);

    VxInputRepeater repeater;
    Vector2 currentSelectDirection;   // zero while it doesn't work
    Ref<VxUIBase> currentInputUI;     // that it presses
};
