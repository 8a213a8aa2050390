/*
 * Carries the request that buys gold and takes its answer into the game: Apply hands the new
 * totals to UserData, then notes the purchase in the save data, and last counts the presents for
 * goods that he couldn't carry.
 */
#include "outgame/store/GoldRequests.h"

#include "data/CurrencyRecords.h"
#include "data/ShopRecords.h"
#include "network/Api.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "rules/PresentInfo.h"

FIELDS(ShopAlchemyPostParam, multipleCount, payOrFree, currentCurrencyNum)
FIELDS(ShopAlchemyReceiveParam, TeamLevel, Gold, AlchemyRewardList, PaidJewel, FreeJewel, PaidGold, FreeGold, Alchemy,
       UserJewel, Optional(UserGold), Optional(AlchemyRewardTime))

DEFINE_API(ShopAlchemy)

// What he couldn't carry waits in the box of presents: one for each kind of good.
static int PresentsIn(const List<AlchemyReward>& rewards)
{
    List<int> ids;
    // Received above Count marks goods that were left over. Ids are gathered without repeats, so
    // two purchases that both leave some of item 7 count as one present.
    for (const AlchemyReward& reward : rewards)
        for (const InventoryInfo& good : reward.RewardInfoList)
            if (good.Received > good.Count && !ids.Contains(good.Id))
                ids.Add(good.Id);
    return ids.Count();
}

void ShopAlchemyReceiveParam::Apply()
{
    auto user = UserData::Instance();
    user->SetAlchemyInfo(Alchemy);
    user->UpdateUserJewel(UserJewel);
    user->UpdateCurrencyAndInventory(UserGold, {});
    auto save = SaveDataManager::Instance();
    // GoldShopHistory::Recover adds a purchase only if it is later than this time.
    save->SetGoldShopLastBuyUnixTime(AlchemyRewardTime);
    save->SetGoldShopGetBuyHistoryListFlag(0);
    save->Save();
    if (int presents = PresentsIn(AlchemyRewardList))
        user->PresentInfo->AddPresentCount(presents);
}
