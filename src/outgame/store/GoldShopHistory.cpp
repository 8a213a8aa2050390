/*
 * Keeps the day's purchases of gold as JSON text in the save data. Today drops the text when the
 * daily reset time has changed and reads what is left; Add makes entries of a batch, appends them
 * and stores the whole list again; Recover calls Add only for a batch later than the last one
 * noted. The daily count in UserData must already include a batch when it is added.
 */
#include "outgame/store/GoldShopHistory.h"

#include "data/master/MasterDataManager.h"
#include "data/master/goldset/MasterGoldsetData.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "player/UserUtil.h"

FIELDS(AlchemyReward, RewardInfoList)

// As it is stored
struct AlchemyRewardSaveData {
    void Fields(FieldList& list);

    List<AlchemyRewardData> RewardDatas;   // the oldest first
};

FIELDS(AlchemyInventoryData, Id, Type, Count, Received)
FIELDS(AlchemyRewardData, UseJewelType, UseJewel, LowerGold, BonusFreeGold, InventoryDatas)
FIELDS(AlchemyRewardSaveData, RewardDatas)

static List<AlchemyRewardData> EntriesOf(const GoldShopHistory::Batch& batch)
{
    MasterGoldsetData& prices = *MasterDataManager::Instance()->masterGoldsetData;
    List<AlchemyRewardData> entries;
    // Gold and rewards are read side by side, so the shorter list sets the number of entries.
    int count = std::min(batch.gold.Count(), batch.rewards.Count());
    // With 5 bought today and a batch of 2, first is 4, and the batch takes rows 4 and 5.
    int first = std::max(0, UserData::Instance()->DailyGoldShopBuyCount - count + 1);
    auto firstPrice = prices.Get(first);
    if (!firstPrice)   // after a change of the day nobody knows any more which ones they were
        return entries;
    int lowerGold = UserUtil::CalcGoldShopTeamLevelGold() + firstPrice->GetGoldCount;
    for (int i = 0; i < count; i++) {
        auto price = prices.Get(first + i);
        if (!price)
            break;
        // A single free jewel among those spent marks the whole batch as Free.
        AlchemyRewardData entry{batch.freeJewel >= 1 ? AlchemyRewardData::JewelType::Free
                                                     : AlchemyRewardData::JewelType::Paid,
                                price->UserJewelCount,
                                lowerGold,
                                batch.gold[i] - lowerGold,
                                {}};
        for (const InventoryInfo& reward : batch.rewards[i].RewardInfoList)
            entry.InventoryDatas.Add({reward.Id, static_cast<int>(reward.Type), reward.Count, reward.Received});
        entries.Add(entry);
    }
    return entries;
}

static AlchemyRewardSaveData Stored()
{
    AlchemyRewardSaveData history;
    std::string stored = SaveDataManager::Instance()->GoldShopBuyHistory();
    // Empty text means that nothing is stored yet, and gives an empty list without a warning.
    if (!stored.empty() && !FromJson(stored, history))
        Log::Warning("the history of the gold shop can't be read, and begins anew");
    return history;
}

List<AlchemyRewardData> GoldShopHistory::Today()
{
    auto save = SaveDataManager::Instance();
    int64_t reset = UserData::Instance()->DailyResetTime;
    // Any other reset time, earlier or later, drops the list. The new time is stored along with
    // that, so the next call keeps what has been added since.
    if (save->GoldShopResetTime() != reset) {
        save->SetGoldShopResetTime(reset);
        save->SetGoldShopBuyHistory("");
    }
    return Stored().RewardDatas;
}

List<AlchemyRewardData> GoldShopHistory::Add(const Batch& batch)
{
    auto save = SaveDataManager::Instance();
    // Today runs first, so the new entries never join those of an earlier day.
    AlchemyRewardSaveData history{Today()};
    List<AlchemyRewardData> entries = EntriesOf(batch);
    if (!entries.IsEmpty()) {
        history.RewardDatas.AddRange(entries);
        save->SetGoldShopBuyHistory(ToJson(history));
    }
    // Noted even if no entries could be made; otherwise Recover would take the same batch for a
    // missing one again.
    save->SetGoldShopLastBuyUnixTime(batch.time);
    save->SetGoldShopGetBuyHistoryListFlag(0);
    return entries;
}

void GoldShopHistory::Recover(const Batch& batch)
{
    auto save = SaveDataManager::Instance();
    // A time of 0 means that there is nothing to recover. With 100 noted, a batch of time 100 is
    // left alone, and one of time 101 is added if it took jewels.
    if (batch.time == 0)
        save->SetGoldShopGetBuyHistoryListFlag(0);
    else if (save->GoldShopLastBuyUnixTime() < batch.time && (batch.paidJewel > 0 || batch.freeJewel >= 1))
        Add(batch);
}
