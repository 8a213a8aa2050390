#include "story/menus/PartsDialogStoryStatusBonus.h"

#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/story/MasterCharaStoryStatus.h"
#include "data/master/story/MasterStoryDetail.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "player/TempData.h"
#include "resource/ResourceIcons.h"
#include "resource/ResourceId.h"
#include "rules/StoryUtility.h"
#include "story/menus/PartsDialogGuildMemberList.h"
#include "story/menus/PartsDialogStoryRewardResult.h"
#include "story/menus/StoryMenuDialogs.h"
#include "story/menus/ViewStoryDetail.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsStoryStatusBonusPlate, thumbNail, episodeLabel, storyTitleLabel, acquiredObject, statusBonusPlate, lockIcon)
FIELDS(PartsDialogStoryStatusBonus, scrollController, alertObject)
FIELDS(PartsDialogStoryBonusDetail, storyBonusStatusObjects, unitIcons, storyStatusBonusPlate)

using StoryDefine::StoryDetailType;

static bool IsLocked(int storyId)
{
    const UserStory* status = StoryUtility::StatusOfStory(storyId);
    return !status || status->State == static_cast<int>(eStoryStatus::LOCKED);
}

void PartsStoryStatusBonusPlate::SetData(const Master::StoryDetail& story, Action<> read)
{
    constexpr int EPISODE_DIGIT = 10;
    int storyId = story.story_id;
    const UserStory* status = StoryUtility::StatusOfStory(storyId);
    bool isLocked = IsLocked(storyId);
    thumbNail->SetMainTexture(ResourceIcons::LoadIconStoryImmediately(isLocked ? 0 : storyId));
    episodeLabel->SetText(eTextId::STORY_CHARACTER_DETAIL_EPISODE_TEXT, storyId % EPISODE_DIGIT);
    storyTitleLabel->SetText(story.sub_title);
    acquiredObject->SetActive(status && status->State == static_cast<int>(eStoryStatus::VIEWING));
    lockIcon->SetActive(read && isLocked);
    statusBonusPlate->SetEnabled(!read || !isLocked);
    statusBonusPlate->onClick = {read ? read : Bind(this, [storyId] { Dialogs::OpenStoryStatusBonus(storyId); })};
    statusBonusPlate->onDisabledClick = {Bind(this, [&story, storyId] {
        if (const UserStory* status = StoryUtility::StatusOfStory(storyId))
            Dialogs::OpenStoryLocks(StoryUtility::CreateStoryLockInfoText(story, *status, false));
    })};
}

void PartsStoryStatusBonusListController::Show(const List<Ref<const Master::StoryDetail>>& stories)
{
    storyDetailList = stories;
    Create(eResourceId::SCROLL_ITEM_PARTS_STORY_STATUS_BONUS_PLATE, stories.Count(), true);
}

void PartsStoryStatusBonusListController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsStoryStatusBonusPlate>(contents, dataIndex, storyDetailList.Count(),
                                             [this](auto& plate, int index) { plate.SetData(*storyDetailList[index]); });
}

ParamDialogStoryStatusBonus::ParamDialogStoryStatusBonus(int storyGroupId, int latestStoryId)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_STORY_STATUS_BONUS), StoryGroupId(storyGroupId),
      LatestStoryId(latestStoryId)
{
    SetTitle(eTextId::STATUS_UP_BONUS);
    SetOneButtonParam(eTextId::CLOSE, false);
}

void Dialogs::OpenStoryStatusBonusList(int characterId, int latestStoryId)
{
    DialogManager::Instance()->OpenBigCommon(eDialogId::STORY_STATUS_BONUS,
                                             MakeShared<ParamDialogStoryStatusBonus>(characterId, latestStoryId));
}

void PartsDialogStoryStatusBonus::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogStoryStatusBonus>();
    auto master = MasterDataManager::Instance();
    List<Ref<const Master::StoryDetail>> stories;
    for (auto story : master->masterStoryDetail->GetStoryGroupDataList(StoryDetailType::CHARACTER, param->StoryGroupId)) {
        if (!master->masterCharaStoryStatus->Get(story->story_id))
            continue;
        if (story->story_id > param->LatestStoryId && IsLocked(story->story_id))
            break;
        stories.Insert(0, story);
    }
    alertObject->SetActive(stories.IsEmpty());
    scrollController->SetActive(!stories.IsEmpty());
    scrollController->Show(stories);
}

ParamDialogStoryBonusDetail::ParamDialogStoryBonusDetail(int storyId)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_STORY_STATUS_BONUS_DETAIL), StoryId(storyId)
{
    SetTitle(eTextId::STATUS_UP_BONUS);
    SetOneButtonParam(eTextId::CLOSE, false);
}

void Dialogs::OpenStoryStatusBonus(int storyId)
{
    if (MasterDataManager::Instance()->masterCharaStoryStatus->Get(storyId))
        DialogManager::Instance()->OpenBigCommon(eDialogId::STORY_STATUS_BONUS_DETAIL,
                                                 MakeShared<ParamDialogStoryBonusDetail>(storyId));
}

void PartsDialogStoryBonusDetail::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    int storyId = given.As<ParamDialogStoryBonusDetail>()->StoryId;
    auto master = MasterDataManager::Instance();
    auto bonus = master->masterCharaStoryStatus->Get(storyId);
    for (int i = 0; i < storyBonusStatusObjects.Count(); i++) {
        storyBonusStatusObjects[i]->SetActive(bonus->status_type[i] != 0);
        storyBonusStatusObjects[i]->Init({static_cast<eParamType>(bonus->status_type[i]), bonus->status_rate[i]});
    }
    List<int> characters = bonus->chara_id;
    characters.RemoveAll([](int characterId) { return characterId == 0; });
    unitIcons->SetUp(characters, 0, false);

    storyStatusBonusPlate->SetData(*master->masterStoryDetail->Get(storyId), Bind(this, [storyId] {
        auto temp = TempData::Instance();
        temp->StoryTemp.ReturnViewId = eViewId::STORY_CHARACTER_DETAIL;
        temp->SelectStoryID = storyId;
        ReadChosenStory();
    }));
}
