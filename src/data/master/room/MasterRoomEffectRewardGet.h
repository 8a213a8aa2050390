// What an item makes while time passes, by its level.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct RoomEffectRewardGet {
    COLUMNS(
        int id = 0, level = 0;
        int rewardType = 0, rewardId = 0;   // an eInventoryType, and which of them
        int maxCount = 0;                   // how many pile up
        int incStep = 0, intervalSecond = 0;
    )
    PRIMARY_KEY(id, level)
};

}

class MasterRoomEffectRewardGet final : public MasterTable<Master::RoomEffectRewardGet> {};
