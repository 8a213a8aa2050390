// What lies in a box of the world raid
#pragma once

#include "modes/quest/detail/PartsDropRewardList.h"
#include "resource/ResourceId.h"

class PartsSekaiDropRewardPlate final : public PartsDropRewardPlate {};

class PartsSekaiDropRewardList final : public PartsDropRewardList {
private:
    eResourceId Plate() const override { return eResourceId::PARTS_SEKAI_DROP_REWARD_PLATE; }
};
