#include "story/menus/PartsStoryGroupPlate.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/etc/MasterContentReleaseData.h"
#include "data/master/story/MasterStoryDetail.h"
#include "engine/render/Texture.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "resource/ResourceIcons.h"
#include "resource/ResourceId.h"
#include "rules/QuestUtility.h"
#include "rules/StoryUtility.h"
#include "story/menus/StoryMenuDialogs.h"
#include "ui/screen/TweenPatternSetting.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsStoryGroupPlate, headerNameLabel, plateButton, storyImg, storyMainTitleLabel, catchCopyLabel,
       releaseCountLabel, cvLabel, newIcon, lockObject)

static Ref<Texture> PictureOf(int storyGroupId)
{
    switch (StoryUtility::GetStoryDetailType(storyGroupId)) {
    case StoryDefine::StoryDetailType::CHARACTER:
        return ResourceIcons::LoadIconStoryCharaTopImmediately(UnitUtility::GetUnitId(storyGroupId, 1));
    case StoryDefine::StoryDetailType::GUILD:
        return ResourceIcons::LoadIconStoryGuildTopImmediately(storyGroupId);
    case StoryDefine::StoryDetailType::EVENT:
        return ResourceIcons::LoadIconStoryEventTopImmediately(storyGroupId);
    case StoryDefine::StoryDetailType::TOWER:
        return ResourceIcons::LoadIconStoryTowerTopImmediately(storyGroupId);
    default:
        return ResourceIcons::LoadIconStoryExtraTopImmediately(storyGroupId);
    }
}

// The quest that opens the feature which its stories tell of
static void TellWhatOpens(int storyGroupId)
{
    auto master = MasterDataManager::Instance();
    int questId = 0;
    for (auto story : master->masterStoryDetail->dictionary())
        if (auto release = master->masterContentReleaseData->Get(story->requirement_id);
            story->story_group_id == storyGroupId && release && questId == 0)
            questId = release->quest_id;
    if (questId == 0)
        Dialogs::OpenStoryLocks({ConstText::Name(eTextId::EXTRA_TOP_EVENT_PLATE_LOCK_TEXT)});
    else
        Dialogs::OpenStoryLocks({ConstText::Format(eTextId::STORY_LOCK_QUEST_CLEAR,
                                                   QuestUtility::CreateMainQuestName(questId))},
                                questId);
}

void PartsStoryGroupPlate::SetData(const StoryLists::Group& group, Action<int> onChosen)
{
    headerNameLabel->SetActive(group.id == 0);
    plateButton->SetActive(group.id != 0);
    lockObject->SetActive(!group.isOpen);
    if (group.id == 0)
        return headerNameLabel->SetText(group.title);

    catchCopyLabel->SetText(group.detail);
    storyMainTitleLabel->SetText(group.isOpen ? group.title : ConstText::Name(eTextId::UNKNOWN_STORY_NAME));
    storyImg->SetMainTexture(group.isOpen ? PictureOf(group.storyGroupId)
                                          : ResourceIcons::LoadIconUnknownStoryImmediately());
    bool isInPeopleBook = !group.voice.empty();
    releaseCountLabel->SetActive(group.count > 0);
    releaseCountLabel->SetText(isInPeopleBook ? eTextId::PEOPLE_PICTURE_BOOK_WORLDS : eTextId::PROGRESS_PARAM,
                               group.reached, group.count);
    cvLabel->SetActive(isInPeopleBook);
    cvLabel->SetText(eTextId::PEOPLE_PICTURE_BOOK_VOICE, group.voice);
    newIcon->SetActive(group.isNew && group.isOpen);
    plateButton->SetEnabled(group.isOpen);
    plateButton->onClick = {Bind(this, [onChosen, id = group.id] { onChosen(id); })};
    plateButton->onDisabledClick = {Bind(this, [id = group.storyGroupId] { TellWhatOpens(id); })};
}

void PartsStoryGroupPlateController::Show(const List<StoryLists::Group>& newGroups, Action<int> onChosen)
{
    groups = newGroups;
    callback = std::move(onChosen);
    buttons.Clear();
    List<int> heights;
    for (const StoryLists::Group& group : groups)
        heights.Add(group.id == 0 ? PartsStoryGroupPlate::TITLE_HEIGHT : StoryDefine::SCROLL_LIST_STORY_PLATE_HEIGHT);
    CreateVariable(eResourceId::SCROLL_ITEM_PARTS_STORY_EVENT_PLATE, groups.Count(), heights, true);
}

void PartsStoryGroupPlateController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsStoryGroupPlate>(contents, dataIndex, groups.Count(), [this](auto& plate, int index) {
        plate.SetData(groups[index], callback);
        buttons.Set(groups[index].id, plate.Button());
        TweenPatternSetting::CreateStepwise(plate, index);
    });
}
