// Buys gold for jewels.
#pragma once

#include "data/BaseReceiveParam.h"
#include "outgame/store/GoldShopHistory.h"

struct Alchemy;
struct UserGold;
struct UserJewel;

struct ShopAlchemyPostParam {
    void Fields(FieldList& list);

    int multipleCount;        // purchases at once
    int payOrFree;            // an AlchemyRewardData::JewelType
    int currentCurrencyNum;   // the jewels of this kind that he was shown
};
struct ShopAlchemyReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    int TeamLevel = 0;
    List<int> Gold;                          // of each purchase
    List<AlchemyReward> AlchemyRewardList;   // and what came along
    int PaidJewel = 0, FreeJewel = 0;        // that it took
    int PaidGold = 0, FreeGold = 0;          // that it brought
    Shared<::Alchemy> Alchemy;
    Shared<::UserJewel> UserJewel;
    Shared<::UserGold> UserGold;
    int64_t AlchemyRewardTime = 0;
};
