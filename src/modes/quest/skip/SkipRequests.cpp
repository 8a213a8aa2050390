/*
 * Carries the answer to a skip request over into the player's data. SkipReceiveParam::Apply does
 * what both kinds of quest share: counts, inventory, level, stamina and shops. It also fills a new
 * SkipTicketTempData, from which the result dialogs read. The two derived answers call it and add
 * their own counts or points.
 */
#include "modes/quest/skip/SkipRequests.h"

#include "data/CurrencyRecords.h"
#include "data/ExpStatus.h"
#include "data/ShopRecords.h"
#include "modes/quest/QuestRequests.h"
#include "modes/quest/skip/SkipTicketTempData.h"
#include "network/Api.h"
#include "outgame/shop/ShopUtility.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/PresentInfo.h"
#include "rules/QuestUtility.h"

// UserInfo isn't optional, and Apply relies on that: it reads the stamina without a test, while
// LevelInfo is tested first.
FIELDS(SkipReceiveParam, QuestResultList, Optional(BonusRewardList), Optional(LevelInfo), Optional(UserGold),
       Optional(ItemData), ItemList, UserInfo, Optional(DailyClearCount), Optional(LimitedShopList),
       Optional(AddPresentCount))
FIELDS(QuestSkipPostParam, questId, randomCount, currentTicketNum)
FIELDS_ON(SkipReceiveParam, QuestSkipReceiveParam, Optional(DailyChallengeCount), FlagExchangeTeamExp,
          Optional(ClanPoint))
FIELDS_ON(SkipReceiveParam, TrainingQuestSkipReceiveParam, QuestChallengeCount)

DEFINE_API(QuestSkip)
DEFINE_API(TrainingQuestSkip)

// What was won is added to what the player has; of tickets and the like he is told what is left.
void SkipReceiveParam::Apply()
{
    auto user = UserData::Instance();
    auto temp = TempData::Instance();
    UserQuestInfo* record = user->QuestMapParameterDictionary.TryGet(temp->SelectedQuestId);
    // A count of 0, as when the answer has none, keeps the old one, and so does a quest that isn't
    // a main quest or has no record.
    if (record && DailyClearCount > 0 && QuestUtility::IsMainQuest(record->QuestId))
        record->DailyClearCount = DailyClearCount;
    temp->IsSendPresent = AddPresentCount > 0;
    user->PresentInfo->AddPresentCount(AddPresentCount);
    List<List<InventoryInfo>> rewards{BonusRewardList};
    for (const QuestResult& result : QuestResultList)
        rewards.Add(result.RewardList);
    user->UpdateCurrencyAndAddInventory(UserGold, rewards);
    user->UpdateCurrencyAndInventory(nullptr, ItemData);
    user->UpdateUserInventoryByList(eInventoryType::Item, ItemList);
    auto skip = SkipTicketTempData::CreateInstance();
    // From BeforeLevel 48 to level 50 this becomes 2. Without LevelInfo it stays 0.
    int levelUpgrade = 0;
    if (LevelInfo) {
        Shared<ExpStatus> team = LevelInfo->ParsedLevelParam()->Team;
        levelUpgrade = team->Level - skip->BeforeLevel;
        user->UpdateTeamLevel(team->Level, team->Exp);
    }
    skip->ParseRandomSearchTask(QuestResultList, BonusRewardList, levelUpgrade);
    user->UpdateStaminaInfo(UserInfo->UserStamina, UserInfo->StaminaFullRecoveryTime);
    ShopUtility::UpdateLimitedShopList(LimitedShopList);
}

void QuestSkipReceiveParam::Apply()
{
    // The shared part runs only because it is called here by name.
    SkipReceiveParam::Apply();
    UpdateTeamExpExchanged(FlagExchangeTeamExp);
    UpdateClanPoint(ClanPoint);
}

void TrainingQuestSkipReceiveParam::Apply()
{
    auto user = UserData::Instance();
    // A negative count leaves the player's own untouched, whereas 0 is a real count and is stored.
    if (QuestChallengeCount.GoldQuest >= 0)
        user->TrainingQuestCountGold = QuestChallengeCount.GoldQuest;
    if (QuestChallengeCount.ExpQuest >= 0)
        user->TrainingQuestCountExp = QuestChallengeCount.ExpQuest;
    SkipReceiveParam::Apply();
}
