// What a dialog tells of one good: a piece of equipment, an item, gold.
#pragma once

#include "data/eInventoryType.h"

class Texture;

struct ItemDetailInfo {
    ItemDetailInfo() = default;
    ItemDetailInfo(int itemId, eInventoryType itemType);

    int ItemId = 0;
    eInventoryType ItemType = eInventoryType::INVALID_VALUE;
    std::string ItemName;
    Ref<Texture> ItemIcon;
    std::string Description;
    int PossessionNum = 0;   // that the player has
    int SellPrice = 0;       // for each; 0: nobody buys it
};
