// What an item does at a level, in words for the player.
#pragma once

#include "engine/base/Object.h"

#include <string>

namespace Master {
struct RoomEffect;
struct RoomEffectRewardGet;
}

struct RoomEffectPackData {
    RoomEffectPackData(int roomItemId, int level);

    std::string GetEeffectText(bool isColoring) const;   // empty: nothing that is told

    Ref<const Master::RoomEffect> EffectRoot;            // null: it does nothing
    Ref<const Master::RoomEffectRewardGet> RewardGet;    // null: it makes nothing
};
