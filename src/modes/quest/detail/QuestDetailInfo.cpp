/*
 * Gathers one quest's details from whichever of three master tables holds its id, so that panels
 * need not know the table. Of fills the description once, while Tries reads the player's counts
 * anew at each call. A copy kept for long therefore still gives current tries, but its stamina
 * price is the one from when it was made.
 */
#include "modes/quest/detail/QuestDetailInfo.h"

#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/quest/MasterTrainingQuestData.h"
#include "data/master/rizuzuz/MasterRizuzuzQuest.h"
#include "modes/quest/QuestStart.h"
#include "modes/rizuzuz/quest/RizuzuzQuestDetail.h"
#include "player/UserData.h"
#include "rules/QuestUtility.h"

// Takes what the main and training tables have in common; rewards and background are added by Of.
static QuestDetailInfo InfoOf(const Master::AreaQuest& quest)
{
    return {.questId = quest.quest_id,
            .areaType = quest.area_type(),
            .name = quest.quest_name,
            .enemies = quest.enemy_icons,
            .drops = quest.reward_icons,
            .stamina = quest.stamina};
}

void QuestDetailInfo::AddRewards(int clearRewardGroup, int rankRewardGroup)
{
    rewards = QuestUtility::FetchQuestRewardDataList(clearRewardGroup);
    // Counted between the two fetches, because it marks where the second group starts: with 2
    // rewards for the clear and 3 for the stars it is 2, and the stars' rewards begin at index 2.
    firstClearRewardItemNum = rewards.Count();
    rewards.AddRange(QuestUtility::FetchQuestRewardDataList(rankRewardGroup));
}

QuestDetailInfo QuestDetailInfo::Of(int questId)
{
    auto master = MasterDataManager::Instance();
    if (auto quest = master->masterQuestData->Get(questId)) {
        QuestDetailInfo info = InfoOf(*quest);
        info.AddRewards(quest->clear_reward_group, quest->rank_reward_group);
        info.stamina = QuestStart::StaminaFor(questId);
        // The row keeps the normal price: 8 from StaminaFor against 10 in the row means that a
        // campaign is on.
        info.isStaminaCampaign = info.stamina < quest->stamina;
        info.backgroundId = quest->quest_detail_bg_id;
        info.backgroundPosition = quest->quest_detail_bg_position;
        return info;
    }
    if (auto quest = master->masterRizuzuzQuest->Get(questId))
        return DetailOf(*quest);
    // The id has to be in this table when the other two do not have it, as the row is used without
    // a test.
    const Master::TrainingQuestData& quest = *master->masterTrainingQuestData->Get(questId);
    QuestDetailInfo info = InfoOf(quest);
    info.AddRewards(0, quest.rank_reward_group);
    info.backgroundId = quest.training_quest_detail_bg_id;
    info.backgroundPosition = quest.training_quest_detail_bg_position;
    return info;
}

QuestDetailInfo::DailyTries QuestDetailInfo::Tries() const
{
    auto user = UserData::Instance();
    switch (areaType) {
    case AreaType::RIZUZUZ_HARD:
        // A maximum below 1 means no daily limit here, unlike in the two cases that this one
        // otherwise falls through to.
        if (QuestUtility::GetHardChallengableMaxNum(questId) < 1)
            return {};
        [[fallthrough]];
    case AreaType::HARD:
    case AreaType::UNIQUE_EQUIP:
        return {true, QuestUtility::CalcHardChallengableNum(questId), QuestUtility::GetHardChallengableMaxNum(questId)};
    case AreaType::RUPEE:
        // Training counts belong to the whole area and not to one questId: 3 of 5 used leaves 2
        // for all its quests together.
        return {true, user->TrainingQuestMaxCountGold - user->TrainingQuestCountGold, user->TrainingQuestMaxCountGold};
    case AreaType::EXP:
        return {true, user->TrainingQuestMaxCountExp - user->TrainingQuestCountExp, user->TrainingQuestMaxCountExp};
    default:
        // Not limited, and left is 0 all the same, so callers must look at isLimited first.
        return {};
    }
}
