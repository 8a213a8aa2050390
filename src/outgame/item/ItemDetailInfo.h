// What a dialog tells of one good: a piece of equipment, an item, gold.
#pragma once

#include "engine/base/Object.h"

#include <string>

class Texture;
enum class eInventoryType : int;

struct ItemDetailInfo {
    ItemDetailInfo(int itemId, eInventoryType itemType);

    std::string ItemName;
    Ref<Texture> ItemIcon;
    std::string Description;
    int PossessionNum = 0;   // that the player has
};
