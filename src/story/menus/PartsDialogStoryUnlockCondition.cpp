#include "story/menus/PartsDialogStoryUnlockCondition.h"

#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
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

ParamDialogStoryUnlockCondition::ParamDialogStoryUnlockCondition(int storyId)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_STORY_UNLOCK_CONDITION), StoryId(storyId)
{
    SetTitle(eTextId::STORY_LOCK_HEADER);
}

void Dialogs::OpenStoryUnlockCondition(int storyId)
{
    auto param = MakeShared<ParamDialogStoryUnlockCondition>(storyId);
    auto story = MasterDataManager::Instance()->masterStoryDetail->Get(storyId);
    bool isQuestMissing = story && !UserUtil::IsUnlockQuestClear(story->unlock_quest_id) &&
                          !UserData::Instance()->QuestMapParameterDictionary.ContainsKey(story->unlock_quest_id);
    if (isQuestMissing)   // the map leads to it, from the newest quest that he has
        param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::MAIN_QUEST, Bind(ViewManager::Instance(), [] {
                                     auto temp = TempData::Instance();
                                     temp->ViewQuestMapStartId = temp->SelectedAreaId = -1;
                                     ViewManager::Instance()->ChangeView(eViewId::QUEST_MAP);
                                 }));
    else
        param->SetOneButtonParam(eTextId::CLOSE, false);
    DialogManager::Instance()->OpenMiddleCommon(eDialogId::STORY_UNLOCK_CONDITION, param);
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
