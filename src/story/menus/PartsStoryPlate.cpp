#include "story/menus/PartsStoryPlate.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/QuestDefine.h"
#include "data/eCurrencyId.h"
#include "data/eInventoryType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/story/MasterCharaStoryStatus.h"
#include "data/master/story/MasterStoryData.h"
#include "data/master/story/MasterStoryDetail.h"
#include "engine/input/BoxCollider.h"
#include "engine/render/Texture.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceIcons.h"
#include "rules/StoryUtility.h"
#include "story/StoryReading.h"
#include "story/menus/StoryLists.h"
#include "story/menus/StoryMenuDialogs.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"
#include "ui/screen/TweenPatternSetting.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/RewardIcons.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsRewardParam, jewelSprite, iconTexture, numLabel)
FIELDS(PartsStoryPlate, plateButton, textArert, plate, storyImg, mainStoryTopTitleObject, mainStoryTitleLabel,
       mainStoryDetailLabel, titleObject, storyMainTitleLabel, storySubTitleLabel, storyLockObject, newIcon,
       firstViewingObject, statusUpIconObject, rewardParams)

static constexpr int UNVIEWED = static_cast<int>(eStoryStatus::UNVIEWED);
static constexpr int VIEWING = static_cast<int>(eStoryStatus::VIEWING);

std::pair<std::string, std::string> ChapterTitle(int storyGroupId)
{
    auto group = MasterDataManager::Instance()->masterStoryData->Get(storyGroupId);
    if (!group)
        return {};
    const std::string& title = group->rawTitle;
    size_t end = std::min(title.find('_'), title.size());
    return {title.substr(0, end), title.substr(std::min(end + 1, title.size()))};
}

void PartsStoryPlate::SetData(StoryPlateType type, int id, Action<> callback)
{
    plateType = type;
    selectId = id;
    callBack = std::move(callback);
    plateButton->onClick = {Bind(this, &PartsStoryPlate::onPushPlate)};
    textArert->SetActive(id == ALERT_ID);
    plate->SetActive(id != ALERT_ID);
    plateButton->CurBoxCollider()->SetEnabled(id != ALERT_ID);
    newIcon->SetActive(false);
    storyLockObject->SetActive(false);
    if (id == ALERT_ID)
        return;

    bool isChapter = type == StoryPlateType::MAIN_CHAPTER;
    mainStoryTopTitleObject->SetActive(isChapter);
    titleObject->SetActive(!isChapter);
    firstViewingObject->SetActive(false);
    plateButton->SetEnabled(true);
    if (isChapter)
        return ShowChapter();
    auto story = MasterDataManager::Instance()->masterStoryDetail->Get(id);
    const UserStory* status = StoryUtility::StatusOfStory(id);
    if (story && status)
        ShowStory(*story, *status);
}

void PartsStoryPlate::ShowStory(const Master::StoryDetail& story, const UserStory& status)
{
    storyMainTitleLabel->SetText(StoryUtility::GetStoryNumberText(story.title));
    if (status.State != VIEWING && story.GetRewardId(0) == static_cast<int>(eCurrencyId::FreeJewel))
        ShowRewards(story);
    bool isReadable = plateType == StoryPlateType::EXTRA_DETAIL ? StoryLists::IsExtraStoryReadable(selectId)
                                                                : status.State >= UNVIEWED;
    if (!isReadable) {
        storySubTitleLabel->SetText(eTextId::UNKNOWN_STORY_NAME);
        storyImg->SetMainTexture(ResourceIcons::LoadIconUnknownStoryImmediately());
        return ShowLock(Bind(this, &PartsStoryPlate::onPushDisablePlate));
    }
    newIcon->SetActive(status.State == UNVIEWED);
    storySubTitleLabel->SetText(story.sub_title);
    storyImg->SetMainTexture(ResourceIcons::LoadIconStoryImmediately(selectId));
}

void PartsStoryPlate::ShowLock(Action<> explain)
{
    storyLockObject->SetActive(true);
    plateButton->onDisabledClick = {std::move(explain)};
    plateButton->SetEnabled(false);
}

// From the right: the first one stands in the last of the places that are needed.
void PartsStoryPlate::ShowRewards(const Master::StoryDetail& story)
{
    firstViewingObject->SetActive(true);
    statusUpIconObject->SetActive(bool(MasterDataManager::Instance()->masterCharaStoryStatus->Get(story.story_id)));
    int count = story.GetRewardCount();
    for (int i = 0; i < rewardParams.Count(); i++) {
        rewardParams[i]->SetActive(i < count);
        if (int reward = count - 1 - i; reward >= 0)
            rewardParams[i]->Show(story.GetRewardId(reward), static_cast<eInventoryType>(story.GetRewardType(reward)),
                                  story.GetRewardCount(reward));
    }
}

void PartsRewardParam::Show(int id, eInventoryType type, int count)
{
    bool isJewel = type == eInventoryType::Jewel;
    jewelSprite->SetActive(isJewel);
    iconTexture->SetActive(!isJewel);
    if (!isJewel)
        iconTexture->SetMainTexture(ResourceDefine::GetRewardIconTexture(id, type));
    numLabel->SetTextNum(count);
}

// Its picture is that of the last story that he has reached.
void PartsStoryPlate::ShowChapter()
{
    if (selectId == MainChapterLockGroupId) {
        mainStoryTitleLabel->SetText(eTextId::UNKNOWN_STORY_NAME);
        mainStoryDetailLabel->SetText("");
        storyImg->SetMainTexture(ResourceIcons::LoadIconUnknownStoryImmediately());
        return ShowLock(Bind(this, &PartsStoryPlate::onClickChapterLock));
    }
    auto master = MasterDataManager::Instance();
    auto [title, detail] = ChapterTitle(selectId);
    mainStoryTitleLabel->SetText(title);
    mainStoryDetailLabel->SetText(detail);
    int thumbnailId = 0;
    for (const auto& [storyId, status] : UserData::Instance()->MainStoryStatusDictionary) {
        auto story = master->masterStoryDetail->Get(storyId);
        if (!story || story->story_group_id != selectId || status.State < UNVIEWED)
            continue;
        thumbnailId = storyId;
        if (status.State == UNVIEWED)
            newIcon->SetActive(true);
    }
    if (StoryUtility::IsGroupEndStoryViewed(StoryDefine::StoryDetailType::MAIN, selectId))
        thumbnailId = master->masterStoryData->Get(selectId)->thumbnail_id;
    storyImg->SetMainTexture(thumbnailId == 0 ? ResourceIcons::LoadIconUnknownStoryImmediately()
                                              : ResourceIcons::LoadIconStoryImmediately(thumbnailId));
}

void PartsStoryPlate::SetUnreadStoryDialog() { newIcon->SetActive(false); }

void PartsStoryPlate::onPushPlate()
{
    auto temp = TempData::Instance();
    auto choose = [&](eViewId returnView) {
        temp->SelectStoryID = selectId;
        temp->StoryTemp.ReturnViewId = returnView;
    };
    switch (plateType) {
    case StoryPlateType::MAIN_CHAPTER:
        temp->SelectStoryCategoryID = selectId;
        break;
    case StoryPlateType::MAIN_DETAIL:
        choose(eViewId::STORY_MAIN_DETAIL);
        break;
    case StoryPlateType::CHARACTER_DETAIL:
        choose(eViewId::STORY_CHARACTER_DETAIL);
        break;
    case StoryPlateType::GUILD_DETAIL:
        choose(eViewId::STORY_GUILD_DETAIL);
        break;
    case StoryPlateType::EVENT_DETAIL:
    case StoryPlateType::TOWER_DETAIL:
    case StoryPlateType::EXTRA_DETAIL:
        choose(ViewManager::Instance()->CurrentViewId());
        break;
    default:
        break;
    }
    callBack();
}

void Dialogs::OpenStoryLocks(const List<std::string>& messages, int questId)
{
    auto param = MakeShared<ParamDialogBulkConfirm>(eDialogSize::Small);
    param->SetTitle(eTextId::STORY_LOCK_HEADER);
    for (const std::string& message : messages)
        param->SetText(message, ParamDialogBulkConfirm::TablePos::CENTER);
    param->SetOneButtonParam(eTextId::CLOSE, false);
    if (questId != 0)
        param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::MAIN_QUEST, Bind(ViewManager::Instance(), [questId] {
                                     TempData::Instance()->ViewQuestMapStartId = questId;
                                     ViewManager::Instance()->ChangeView(eViewId::QUEST_MAP);
                                 }));
    DialogManager::Instance()->OpenSmallCommon(eDialogId::BULK_CONFIRM_SMALL, param);
}

void PartsStoryPlate::onPushDisablePlate()
{
    auto story = MasterDataManager::Instance()->masterStoryDetail->Get(selectId);
    if (StoryUtility::GetStoryDetailType(story->story_group_id) == StoryDefine::StoryDetailType::MAIN)
        Dialogs::OpenStoryUnlockCondition(selectId);
    else
        Dialogs::OpenStoryLocks(StoryUtility::CreateStoryLockInfoText(*story, *StoryUtility::StatusOfStory(selectId), false));
}

void PartsStoryPlate::onClickChapterLock()
{
    auto stories = MasterDataManager::Instance()->masterStoryDetail;
    std::string before;
    for (auto story : stories->GetStoryGroupDataList(StoryDefine::StoryDetailType::MAIN, selectId)) {
        if (auto last = stories->Get(story->pre_story_id))
            before = last->sub_title;
        break;
    }
    int questId = StoryUtility::SearchMainStoryUnlockQuestId(selectId);
    Dialogs::OpenStoryLocks({ConstText::Format(eTextId::STORY_TOP_CHAPTER_LOCK_CONDITION_TEXT, ChapterTitle(selectId).first,
                                 QuestDefine::QuestIdToAreaNumber(questId), QuestDefine::QuestIdToQuestNumber(questId),
                                 before)});
}
