/*
 * Works out from today's number of purchases which price row comes next, which kind of jewel pays
 * for it, how many purchases in a row cost the same and whether their gold would pass the limit.
 * The constructor asks IsBuyCountLimit first and fills in the rest only while something can still
 * be bought.
 */
#include "outgame/store/GoldPlan.h"

#include "data/CurrencyRecords.h"
#include "data/master/MasterDataManager.h"
#include "player/InitSettingParameter.h"
#include "player/UserData.h"
#include "player/UserUtil.h"

static MasterGoldsetData& Prices() { return *MasterDataManager::Instance()->masterGoldsetData; }

bool GoldPlan::IsBuyCountLimit()
{
    auto user = UserData::Instance();
    return user->DailyGoldShopBuyCount >= user->GoldShopBuyCountMax || !Prices().Get(user->DailyGoldShopBuyCount + 1);
}

int GoldPlan::CalcLowerGetGold(const Master::GoldsetData& first, int buyCount)
{
    int gold = 0;
    for (int i = 0; i < buyCount; i++)
        if (auto price = Prices().Get(first.BuyCount + i))
            gold += UserUtil::CalcGoldShopTeamLevelGold() + price->GetGoldCount;
    return gold;
}

GoldPlan::GoldPlan()
{
    using enum AlchemyRewardData::JewelType;
    auto user = UserData::Instance();
    int made = user->DailyGoldShopBuyCount;
    if (IsBuyCountLimit()) {
        // With nothing left to buy, next becomes the row with the highest BuyCount, while setCount
        // stays 1 and jewelType None.
        for (const auto& price : Prices().dictionary())
            if (price->BuyCount > next.BuyCount)
                next = *price;
        return;
    }
    // The row exists, because IsBuyCountLimit has just looked up the same key.
    next = *Prices().Get(made + 1);
    // Free jewels pay only if they cover one purchase by themselves: with 30 free ones and a price
    // of 50, Paid is chosen.
    jewelType = user->FreeJewel() >= next.UserJewelCount ? Free : Paid;
    jewels = jewelType == Free ? user->FreeJewel() : user->PaidJewel();
    auto costsTheSame = [&](int count) {
        auto price = Prices().Get(count);
        return price && price->UserJewelCount == next.UserJewelCount && count <= user->GoldShopBuyCountMax;
    };
    // With 3 bought, rows 4 to 6 at one price and row 7 dearer, setCount grows from 1 to 3.
    while (costsTheSame(next.BuyCount + setCount))
        setCount++;
    int64_t room = user->InitSettingParameter->Limit->LimitGold - user->TotalGold();
    isReachMaxGoldBuyOne = room < CalcLowerGetGold(next, 1);
    isReachMaxGoldBuySet = room < CalcLowerGetGold(next, setCount);
}
