// What the player has bought in the gold shop today, as the device remembers it. When the answer to a purchase gets
// lost, the next answer for home brings that purchase again.
#pragma once

#include "data/InventoryInfo.h"

// The goods that came along with one purchase
struct AlchemyReward {
    void Fields(FieldList& list);

    List<InventoryInfo> RewardInfoList;
};

namespace GoldShopHistory {

enum class JewelType : int { None, Paid, Free };

// Some purchases made at once. Gold and rewards are in their order.
struct Batch {
    int64_t time = 0;   // 0: none
    int paidJewel = 0, freeJewel = 0;
    List<int> gold;
    List<AlchemyReward> rewards;
};

void Recover(const Batch& batch);   // adds it if it is missing

}
