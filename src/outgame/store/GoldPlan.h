// What the next purchases of gold cost and bring at least. Prices rise through the day; purchases that cost the same
// can be made as a set.
#pragma once

#include "data/master/goldset/MasterGoldsetData.h"
#include "outgame/store/GoldShopHistory.h"

struct GoldPlan {
    GoldPlan();   // for the player as he is now

    static bool IsBuyCountLimit();                                               // that was all for today
    static int CalcLowerGetGold(const Master::GoldsetData& first, int buyCount);

    Master::GoldsetData next;   // or the last one of the day
    int setCount = 1;
    AlchemyRewardData::JewelType jewelType = AlchemyRewardData::JewelType::None;   // that pays; free ones go first
    int jewels = 0;                                                               // how many of them he has
    bool isReachMaxGoldBuyOne = false, isReachMaxGoldBuySet = false;              // he can't carry so much gold
};
