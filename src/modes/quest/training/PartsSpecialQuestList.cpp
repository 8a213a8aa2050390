/*
 * Lists the levels of a training and makes them playable by tap. Initialize stores the quests,
 * collects the ids of the open ones for the arrows and creates the plates, which the callback
 * fills through the base plate's ShowQuest and SetOnTap.
 */
#include "modes/quest/training/PartsSpecialQuestList.h"

#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "ui/screen/TweenPatternSetting.h"

void PartsSpecialQuestPlate::SetSpecialQuestData(const Master::TrainingQuestData& quest, const List<int>& questIdList,
                                                 Action<> onSkip)
{
    ShowQuest(quest, eResourceId::IMG_PATH_QUEST_SPECIAL_ICON, quest.unlock_quest_id);
    // Nothing happens on closing; only a change in the details calls back.
    SetOnTap(questIdList, nullptr, std::move(onSkip));
}

// The list begins with the highest level, the arrows lead upwards.
void PartsSpecialQuestScrollController::Initialize(const List<Quest>& quests, Action<> onSkip)
{
    auto user = UserData::Instance();
    questDataList = quests;
    onQuestDetailDialogClose = std::move(onSkip);
    // Emptied first, or a second call would add its ids to the old ones.
    questIdList.Clear();
    // Inserting at the front turns the order round: open quests 30, 20, 10 become 10, 20, 30.
    for (const Quest& quest : quests)
        if (quest->limit_team_level <= user->UserInfo->TeamLevel && user->IsConditionQuestCleared(quest->unlock_quest_id[1]))
            questIdList.Insert(0, quest->quest_id);
    Create(eResourceId::SCROLL_ITEM_PARTS_SPECIAL_QUEST_PLATE, quests.Count(), true);
}

void PartsSpecialQuestScrollController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsSpecialQuestPlate>(contents, dataIndex, questDataList.Count(), [this](auto& plate, int index) {
        plate.SetSpecialQuestData(*questDataList[index], questIdList, onQuestDetailDialogClose);
        TweenPatternSetting::CreateStepwise(plate, index);
    });
}
