// The player's gold before and after he borrows a unit.
#pragma once

#include "engine/scene/Component.h"

class CustomUILabel;

class PartsPartyEditCost final : public Component {
public:
    void Init(int64_t gold);
    void SetUseGold(int gold);   // 0: nothing is to be paid

    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> beforeGoldLabel, afterGoldLabel;
    int64_t beforeGold = 0;
};
