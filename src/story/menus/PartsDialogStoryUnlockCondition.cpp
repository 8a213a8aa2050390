#include "story/menus/PartsDialogStoryUnlockCondition.h"

#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/story/MasterStoryDetail.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "resource/ResourceId.h"
#include "rules/StoryUtility.h"
#include "story/menus/StoryMenuDialogs.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogStoryUnlockCondition, labelStoryTitle, labelUnlockConditions)

// The quest of the main story that he must clear for it, or 0
static int MissingQuestOf(int storyId)
{
    auto story = MasterDataManager::Instance()->masterStoryDetail->Get(storyId);
    int questId = story ? story->unlock_quest_id : 0;
    bool isShown = !UserUtil::IsUnlockQuestClear(questId) && MasterDataManager::Instance()->masterQuestData->Get(questId);
    return isShown ? questId : 0;
}

ParamDialogStoryUnlockCondition::ParamDialogStoryUnlockCondition(int storyId)
    : ParamDialogCommonAbstract(MissingQuestOf(storyId) ? eResourceId::PARTS_DIALOG_STORY_UNLOCK_CONDITION_QUEST
                                                        : eResourceId::PARTS_DIALOG_STORY_UNLOCK_CONDITION),
      StoryId(storyId)
{
    SetTitle(eTextId::STORY_LOCK_HEADER);
}

bool ParamDialogStoryUnlockCondition::IsQuestDialog() const
{
    return PartsResourceId == eResourceId::PARTS_DIALOG_STORY_UNLOCK_CONDITION_QUEST;
}

void Dialogs::OpenStoryUnlockCondition(int storyId)
{
    auto param = MakeShared<ParamDialogStoryUnlockCondition>(storyId);
    param->SetOneButtonParam(eTextId::CLOSE, false);
    if (!param->IsQuestDialog())
        return DialogManager::Instance()->OpenMiddleCommon(eDialogId::STORY_UNLOCK_CONDITION, param);
    if (!UserData::Instance()->QuestMapParameterDictionary.ContainsKey(MissingQuestOf(storyId)))
        // The map leads to it, from the newest quest that he has.
        param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::MAIN_QUEST, Bind(ViewManager::Instance(), [] {
                                     auto temp = TempData::Instance();
                                     temp->ViewQuestMapStartId = temp->SelectedAreaId = -1;
                                     ViewManager::Instance()->ChangeView(eViewId::QUEST_MAP);
                                 }));
    DialogManager::Instance()->OpenBigCommon(eDialogId::STORY_UNLOCK_CONDITION_QUEST, param);
}

void PartsDialogStoryUnlockCondition::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    int storyId = given.As<ParamDialogStoryUnlockCondition>()->StoryId;
    auto story = MasterDataManager::Instance()->masterStoryDetail->Get(storyId);
    const UserStory* status = StoryUtility::StatusOfStory(storyId);
    labelStoryTitle->SetText(story ? story->title : "");
    std::string conditions;
    if (story && status)
        for (const std::string& condition : StoryUtility::CreateStoryLockInfoText(*story, *status, false))
            conditions += (conditions.empty() ? "" : "\n") + condition;
    labelUnlockConditions->SetText(conditions);
}
