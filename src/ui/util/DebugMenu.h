// For a debug button: shows on every label the id of its text, and back.
#pragma once

#include "engine/scene/Component.h"

class DebugMenu final : public Component {
public:
    static constexpr int POSITION_ADJUSTMENT_VALUE_MAX = 8;
    static inline int PositionAdjustmentValueArray[POSITION_ADJUSTMENT_VALUE_MAX] = {};

    bool IsShowTextId() const { return isShowTextId; }
    void onClickSwitchLabelText();

private:
    bool isShowTextId = false;
};
