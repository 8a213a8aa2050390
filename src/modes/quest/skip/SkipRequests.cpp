#include "modes/quest/skip/SkipRequests.h"

#include "data/CurrencyRecords.h"
#include "data/ExpStatus.h"
#include "modes/quest/skip/SkipTicketTempData.h"
#include "network/Api.h"
#include "player/UserData.h"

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
    auto skip = SkipTicketTempData::CreateInstance();
    int levelUpgrade = 0;
    if (LevelInfo) {
        Shared<ExpStatus> team = LevelInfo->ParsedLevelParam()->Team;
        levelUpgrade = team->Level - skip->BeforeLevel;
        user->UpdateTeamLevel(team->Level, team->Exp);
    }
    skip->ParseRandomSearchTask(QuestResultList, BonusRewardList, levelUpgrade);
    user->UpdateStaminaInfo(UserInfo->UserStamina, UserInfo->StaminaFullRecoveryTime);
}
