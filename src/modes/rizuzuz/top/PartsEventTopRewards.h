// The characters whom the event helps to get: their memories that the player has, and what else one takes.
#pragma once

#include "core/ManagerSingleton.h"
#include "modes/rizuzuz/top/EventTopButtons.h"

class PartsEventTopRewards final : public Component, private ManagerReferences {
public:
    void Show();

    void Fields(FieldList& list) override;

private:
    void ShowItem(const RewardItemGetInfo& place, int itemId);
    void ShowCondition(int unitId);

    List<RewardItemGetInfo> rewardItemInfos;
    Ref<CustomUILabel> rewardLimitdConditionText;   // for one who only joins during the event
};
