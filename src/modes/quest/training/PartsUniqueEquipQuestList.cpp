/*
 * Lists quests whose conditions stand in a master table of their own, together with the tries left
 * for them. Initialize collects the ids of those with all conditions met and creates the plates;
 * the callback fills them. A change in the details, or closing them, fills the list again through
 * ForceItemUpdate.
 */
#include "modes/quest/training/PartsUniqueEquipQuestList.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterQuestConditionData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "rules/QuestUtility.h"
#include "ui/screen/TweenPatternSetting.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(PartsQuestPlate, PartsUniqueEquipQuestPlate, questChallengeNumObject, questChallengeNumLabel)

static Ref<const Master::QuestConditionData> ConditionsOf(int questId)
{
    // Null for a quest that the table doesn't hold. Both callers take that as locked.
    return MasterDataManager::Instance()->masterQuestConditionData->Get(questId);
}

static bool IsOpen(int questId)
{
    auto conditions = ConditionsOf(questId);
    // Without an entry the quest counts as closed, whereas an entry with an empty list would open
    // it.
    if (!conditions)
        return false;
    for (int id : conditions->condition_quest_id)
        if (!UserData::Instance()->IsConditionQuestCleared(id))
            return false;
    return true;
}

void PartsUniqueEquipQuestPlate::SetUniqueEquipQuestData(const Master::QuestData& quest, const List<int>& questIdList,
                                                         Action<> onChanged)
{
    auto conditions = ConditionsOf(quest.quest_id);
    // Without conditions ShowQuest gets an empty list and finds no quest to wait for, which is why
    // the lock follows separately.
    ShowQuest(quest, eResourceId::IMG_PATH_QUEST_UNIQUE_EQUIP_ICON,
              conditions ? conditions->condition_quest_id : List<int>());
    // Must come after ShowQuest, which would otherwise take the lock off again. The text for
    // "none" stands in place of a quest's name.
    if (!conditions) {
        std::string none = ConstText::Name(eTextId::NONE);
        Lock(ConstText::Format(eTextId::RELEASE_QUEST_TEXT, none),
             ConstText::Format(eTextId::QUEST_RELEASE_QUEST_CLEAR, none));
    }
    // The same callback for closing and for changes, so the tries are up to date after either.
    SetOnTap(questIdList, onChanged, onChanged);
    // This is the plate's own IsOpen, which hides the function above and reads the button. It has
    // to follow both ways of locking.
    questChallengeNumObject->SetActive(IsOpen());
    questChallengeNumLabel->SetText(eTextId::PROGRESS_PARAM, QuestUtility::CalcHardChallengableNum(quest.quest_id),
                                    QuestUtility::GetHardChallengableMaxNum(quest.quest_id));
}

void PartsUniqueEquipQuestScrollController::Initialize(const List<Quest>& quests)
{
    questDataList = quests;
    // Turned round by inserting at the front: open quests 3, 2, 1 are paged through as 1, 2, 3.
    for (const Quest& quest : quests)
        if (IsOpen(quest->quest_id))
            questIdList.Insert(0, quest->quest_id);
    Create(eResourceId::SCROLL_ITEM_PARTS_UNIQUE_EQUIP_QUEST_PLATE, quests.Count(), true);
}

void PartsUniqueEquipQuestScrollController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsUniqueEquipQuestPlate>(contents, dataIndex, questDataList.Count(), [this](auto& plate, int index) {
        // Who comes back from the details finds the tries that are left, and the list where it was.
        plate.SetUniqueEquipQuestData(*questDataList[index], questIdList,
                                      Bind(this, &PartsUniqueEquipQuestScrollController::ForceItemUpdate));
        TweenPatternSetting::CreateStepwise(plate, index);
    });
}
