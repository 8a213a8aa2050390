// What the player has bought in the gold shop today, as the device remembers it. When the answer to a purchase gets
// lost, the next answer for home brings that purchase again.
#pragma once

#include "data/InventoryInfo.h"

// The goods that came along with one purchase
struct AlchemyReward {
    void Fields(FieldList& list);

    List<InventoryInfo> RewardInfoList;
};

// As they are stored
struct AlchemyInventoryData {
    void Fields(FieldList& list);

    int Id = 0, Type = 0, Count = 0, Received = 0;
};
struct AlchemyRewardData {
    enum class JewelType : int { None, Paid, Free };
    void Fields(FieldList& list);

    JewelType UseJewelType{};
    int UseJewel = 0;
    int LowerGold = 0, BonusFreeGold = 0;   // what is sure, and what luck has added
    List<AlchemyInventoryData> InventoryDatas;
};

namespace GoldShopHistory {

// Some purchases made at once. Gold and rewards are in their order.
struct Batch {
    int64_t time = 0;   // 0: none
    int paidJewel = 0, freeJewel = 0;
    List<int> gold;
    List<AlchemyReward> rewards;
};

List<AlchemyRewardData> Today();                     // the oldest first; what is of another day is forgotten
List<AlchemyRewardData> Add(const Batch& batch);     // the latest ones; answers what has come to the list
void Recover(const Batch& batch);                    // adds it if it is missing

}
