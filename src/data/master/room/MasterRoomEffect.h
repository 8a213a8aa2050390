// What an item does beyond standing there.
#pragma once

#include "data/master/table/MasterTable.h"

namespace Master {

struct RoomEffectRewardGet;

struct RoomEffect {
    COLUMNS(
        int id = 0;
        int rewardGet = 0;   // what it makes, in room_effect_reward_get; 0: nothing
        bool jukebox = false;
        bool vudire = false;   // brings the mascot into the room
    )
    PRIMARY_KEY(id)

    Ref<const RoomEffectRewardGet> GetRewardGet(int level) const;
};

}

class MasterRoomEffect final : public MasterTable<Master::RoomEffect> {};
