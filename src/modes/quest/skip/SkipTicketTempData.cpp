/*
 * Keeps the outcome of skipped runs and adds it up for display. ParseRandomSearchTask stores an
 * answer and derives the totals from it, while LookFor prepares the wanted material before runs
 * are skipped.
 */
#include "modes/quest/skip/SkipTicketTempData.h"

#include "ui/util/RewardUtility.h"

void SkipTicketTempData::ParseRandomSearchTask(const List<QuestResult>& questResultList,
                                               const List<InventoryInfo>& bonusRewardList, int levelUpgrade,
                                               const List<QuestResult>& crushRewardList)
{
    QuestResultList = questResultList;
    BonusRewardList = bonusRewardList;
    LevelUpgrade = levelUpgrade;
    CrushRewardList = crushRewardList;
    // Starts again from 0, since the object outlives an answer. The material and its numbers stay
    // as they were set before the request.
    TotalGold = TotalTeamExp = 0;

    List<InventoryInfo> rewards;
    for (const List<QuestResult>* runs : {&QuestResultList, &CrushRewardList})
        for (const QuestResult& run : *runs) {
            rewards.AddRange(run.RewardList);
            TotalTeamExp += run.AcquiredTeamExp;
            TotalGold += run.TotalGold();
        }
    rewards.AddRange(BonusRewardList);
    TotalRewardList = RewardUtility::CreateRewardinfoListForDisplay(rewards);
}

void SkipTicketTempData::LookFor(int itemId, int necessary, ItemIcon::Type type)
{
    auto skip = CreateInstance();
    // Has to come first: it sets all fields back to their defaults, the material's too.
    skip->Clear();
    skip->TargetMaterial = itemId;
    skip->MaterialNumNecessary = necessary;
    skip->MaterialItemType = type;
}
