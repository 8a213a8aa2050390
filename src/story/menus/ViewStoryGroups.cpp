#include "story/menus/ViewStoryGroups.h"

#include "data/player/TempData.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "story/StoryUtility.h"
#include "story/menus/PartsStoryGroupPlate.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS_ON(ViewBase, ViewStoryGroups, howToPlayButton, groupController)

using StoryDefine::StoryDetailType;

void ViewStoryGroups::StartView()
{
    StoryUtility::UpdateStoryStatusDictionary(Describe().type, Bind(this, &ViewStoryGroups::Show));
}

void ViewStoryGroups::Show()
{
    Contents contents = Describe();
    groupController->Show(contents.groups(), Bind(this, [this](int id) { onChosen(id); }));
    howToPlayButton->SetActive(static_cast<bool>(contents.howToPlay));
    howToPlayButton->onClick = {contents.howToPlay};
    callbackStartView();
}

ViewStoryGroups::Contents ViewStoryGuildTop::Describe() const
{
    return {StoryDetailType::GUILD, &StoryLists::Guilds, [] { Dialogs::OpenTutorial(eTutorialId::GUILD_STORY, nullptr); }};
}

void ViewStoryGuildTop::onChosen(int guildId)
{
    TempData::Instance()->SelectStoryGuildIndex = guildId;
    viewMgr->ChangeView(eViewId::STORY_GUILD_DETAIL);
}

ViewStoryGroups::Contents ViewStoryEventTop::Describe() const
{
    return {StoryDetailType::EVENT, &StoryLists::Events, nullptr};
}

void ViewStoryEventTop::onChosen(int storyGroupId)
{
    TempData::Instance()->SelectStoryEventGroupID = storyGroupId;
    viewMgr->ChangeView(eViewId::STORY_EVENT_DETAIL);
}

ViewStoryGroups::Contents ViewStoryTowerTop::Describe() const
{
    return {StoryDetailType::TOWER, &StoryLists::TowerSeasons, nullptr};
}

void ViewStoryTowerTop::onChosen(int storyGroupId)
{
    TempData::Instance()->SelectStoryTowerGroupID = storyGroupId;
    viewMgr->ChangeView(eViewId::STORY_TOWER_DETAIL);
}

ViewStoryGroups::Contents ViewStoryExtraTop::Describe() const
{
    return {StoryDetailType::EXTRA, &StoryLists::ExtraKinds, [] { Dialogs::OpenTutorial(eTutorialId::EXTRA_STORY, nullptr); }};
}

void ViewStoryExtraTop::onChosen(int storyGroupId)
{
    constexpr int EVENTS = 4004, TOWER = 4005;
    TempData::Instance()->SelectStoryCategoryID = storyGroupId;
    viewMgr->ChangeView(storyGroupId == EVENTS  ? eViewId::STORY_EVENT_TOP
                        : storyGroupId == TOWER ? eViewId::STORY_TOWER_TOP
                                                : eViewId::STORY_EXTRA_DETAIL);
}
