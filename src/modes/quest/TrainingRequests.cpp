#include "modes/quest/TrainingRequests.h"

#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterTrainingQuestData.h"
#include "network/Api.h"
#include "player/TempData.h"
#include "player/UserData.h"

FIELDS(TrainingQuestStartPostParam, questId, token)
FIELDS(TrainingQuestFinishPostParam, questId, remainTime, unitHpList)
OPTIONAL_FIELDS(TrainingQuestFinishReceiveParam, LevelInfo, QuestId, ClearFlag, ResultType, QuestChallengeCount, Rewards,
                AddPresentCount, UserInfo)
FIELDS(TrainingQuestRetirePostParam, questId)

DEFINE_API(TrainingQuestStart)
DEFINE_API(TrainingQuestFinish)
DEFINE_API(TrainingQuestRetire)

void TrainingQuestStartReceiveParam::Apply()
{
    SetStage(MasterDataManager::Instance()->masterTrainingQuestData->Get(QuestId), eBattleCategory::TRAINING);
}

// Without levels nothing has happened. Rewards beside those of the battle are only told: they come as presents.
void TrainingQuestFinishReceiveParam::Apply()
{
    if (!LevelInfo)
        return;
    auto user = UserData::Instance();
    if (QuestChallengeCount) {
        user->TrainingQuestCountGold = QuestChallengeCount->GoldQuest;
        user->TrainingQuestCountExp = QuestChallengeCount->ExpQuest;
    }
    List<InventoryInfo> told = std::exchange(Rewards, {});
    QuestFinishReceiveParam::Apply();
    Rewards = told;
}
