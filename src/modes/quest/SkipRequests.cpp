#include "modes/quest/SkipRequests.h"

#include "data/CurrencyRecords.h"
#include "data/ExpStatus.h"
#include "network/Api.h"
#include "player/UserData.h"
#include "ui/util/RewardUtility.h"

FIELDS(QuestSkipPostParam, questId, randomCount, currentTicketNum)
FIELDS(QuestSkipReceiveParam, QuestResultList, Optional(BonusRewardList), Optional(LevelInfo), Optional(UserGold),
       Optional(ItemData), ItemList, UserInfo, FlagExchangeTeamExp)

DEFINE_API(QuestSkip)

// What was won is added to what the player has; of tickets and the like he is told what is left.
void QuestSkipReceiveParam::Apply()
{
    auto user = UserData::Instance();
    List<List<InventoryInfo>> rewards{BonusRewardList};
    for (const QuestResult& result : QuestResultList)
        rewards.Add(result.RewardList);
    user->UpdateCurrencyAndAddInventory(UserGold, rewards);
    user->UpdateCurrencyAndInventory(nullptr, ItemData);
    user->UpdateUserInventoryByList(eInventoryType::Item, ItemList);
    if (LevelInfo) {
        Shared<ExpStatus> team = LevelInfo->ParsedLevelParam()->Team;
        user->UpdateTeamLevel(team->Level, team->Exp);
    }
    user->UpdateStaminaInfo(UserInfo->UserStamina, UserInfo->StaminaFullRecoveryTime);
}

SkipResult::SkipResult(const QuestSkipReceiveParam& answer) : RunCount(answer.QuestResultList.Count())
{
    List<InventoryInfo> rewards;
    for (const QuestResult& result : answer.QuestResultList) {
        rewards.AddRange(result.RewardList);
        TotalTeamExp += result.AcquiredTeamExp;
        TotalGold += result.AcquiredGold;
        for (const SkipGoldRewardInfo& more : result.AcquiredGoldList)
            TotalGold += more.Count;
    }
    rewards.AddRange(answer.BonusRewardList);
    TotalRewardList = RewardUtility::CreateRewardinfoListForDisplay(rewards);
}
