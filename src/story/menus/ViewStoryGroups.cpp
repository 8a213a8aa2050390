/*
 * Runs the screens that list groups of stories, with one shared flow in the base class. StartView
 * has the story states of one type updated, and Show then fills the plates and reports the start
 * through callbackStartView, so the screen is not ready before that update has called back.
 * FinishFadeIn opens the explanation of the first visit. Subclasses supply the data through
 * Describe and the way onward through onChosen, which notes the choice in TempData before it
 * changes the view. An override of StartView or FinishFadeIn has to call the base, or these steps
 * are lost.
 */
#include "story/menus/ViewStoryGroups.h"

#include "data/master/MasterDataManager.h"
#include "data/master/story/MasterStoryData.h"
#include "modes/quest/PartsQuestMapEventButtonController.h"
#include "modes/rizuzuz/RizuzuzTutorials.h"
#include "modes/tower/PartsTowerButtonCircle.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "outgame/tutorial/TutorialManager.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "player/TempData.h"
#include "rules/StoryUtility.h"
#include "story/menus/PartsStoryGroupPlate.h"
#include "ui/header/HeaderController.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS_ON(ViewBase, ViewStoryGroups, howToPlayButton, Optional(howToPlayLockIcon), groupController)
FIELDS_ON(ViewStoryGroups, ViewStoryEventTop, eventButtons)
FIELDS_ON(ViewStoryGroups, ViewStoryTowerTop, bannerButtonParent)

using StoryDefine::StoryDetailType;

void ViewStoryGroups::StartView()
{
    StoryUtility::UpdateStoryStatusDictionary(Describe().type, Bind(this, &ViewStoryGroups::Show));
}

void ViewStoryGroups::Show()
{
    // Describe hands over a function, not a list. It is called on the next line, after the update,
    // so the groups are built from the new states.
    Contents contents = Describe();
    groupController->Show(contents.groups(), Bind(this, [this](int id) { onChosen(id); }));
    howToPlayButton->SetActive(contents.howToPlay.has_value());
    // The id is dereferenced unchecked when tapped. That holds because the button is hidden
    // whenever there is no id.
    howToPlayButton->onClick = {Bind(this, [id = contents.howToPlay] { Dialogs::OpenTutorial(*id, nullptr); })};
    howToPlayButton->SetEnabled(!contents.isHowToPlayLocked);
    // The lock icon is an optional field, so a screen without one passes here.
    if (howToPlayLockIcon)
        howToPlayLockIcon->SetActive(contents.isHowToPlayLocked);
    callbackStartView();
}

void ViewStoryGroups::FinishFadeIn()
{
    Contents contents = Describe();
    // The dialog waits while the guild story tutorial runs, so that the two do not overlap, and
    // while the button that explains the same thing is locked.
    if (contents.howToPlay && !contents.isHowToPlayLocked && !TutorialState::IsGuildStoryTutorial())
        TutorialUtility::CheckAndStartTutorialDialog(*contents.howToPlay, nullptr);
}

void ViewStoryGroups::SetTitleOf(int kindOfStories)
{
    // If the master data has no such kind, the header keeps the title it had.
    if (auto kind = masterDataMgr->masterStoryData->Get(kindOfStories))
        headerInstance->SetTitleText(kind->Title());
}

void ViewStoryGuildTop::FinishFadeIn()
{
    constexpr int FIRST_GUILD = 1;
    // The plate is looked up only now because Show has to fill the controller first.
    tutorialMgr->SetTutorialButtonInfo(
        {TutorialDefine::SceneID::GUILD_STORY_GUILD_TOP_FIRST, groupController->GetPlateButton(FIRST_GUILD)});
    ViewStoryGroups::FinishFadeIn();
}

void ViewStoryGuildTop::OnBackKey() { viewMgr->ChangeViewReturnId(eViewId::STORY_TOP); }

ViewStoryGroups::Contents ViewStoryGuildTop::Describe() const
{
    return {StoryDetailType::GUILD, &StoryLists::Guilds, eTutorialId::GUILD_STORY};
}

void ViewStoryGuildTop::onChosen(int guildId)
{
    TempData::Instance()->SelectStoryGuildIndex = guildId;
    viewMgr->ChangeView(eViewId::STORY_GUILD_DETAIL);
}

// Does its own part before the base, whose update may lead on to Show and the end of the start.
void ViewStoryEventTop::StartView()
{
    eventButtons->ShowEvents();
    SetTitleOf(StoryDefine::EXTRA_STORY_CHECK_EVENT_CONTENTS_ID);
    ViewStoryGroups::StartView();
}

void ViewStoryEventTop::FinishFadeIn()
{
    eventButtons->PlayButtonAnimation();
    ViewStoryGroups::FinishFadeIn();
    if (RizuzuzUtility::IsQuestOpenTutorialEnable())
        RizuzuzUtility::StartQuestOpenTutorial();
}

ViewStoryGroups::Contents ViewStoryEventTop::Describe() const
{
    // Without a tutorial id, the base hides the button for it and opens no dialog.
    return {StoryDetailType::EVENT, &StoryLists::Events, std::nullopt};
}

void ViewStoryEventTop::onChosen(int storyGroupId)
{
    TempData::Instance()->SelectStoryEventGroupID = storyGroupId;
    viewMgr->ChangeView(eViewId::STORY_EVENT_DETAIL);
}

void ViewStoryTowerTop::StartView()
{
    // Loaded here because FinishFadeIn starts its animation without a check.
    partsTowerButton = PartsTowerButtonCircle::Load(bannerButtonParent);
    SetTitleOf(StoryDefine::EXTRA_STORY_CHECK_TOWER_CONTENTS_ID);
    ViewStoryGroups::StartView();
}

void ViewStoryTowerTop::FinishFadeIn()
{
    partsTowerButton->StartAnimation();
    ViewStoryGroups::FinishFadeIn();
}

ViewStoryGroups::Contents ViewStoryTowerTop::Describe() const
{
    return {StoryDetailType::TOWER, &StoryLists::TowerSeasons, std::nullopt};
}

void ViewStoryTowerTop::onChosen(int storyGroupId)
{
    TempData::Instance()->SelectStoryTowerGroupID = storyGroupId;
    viewMgr->ChangeView(eViewId::STORY_TOWER_DETAIL);
}

void ViewStoryExtraTop::OnBackKey() { viewMgr->ChangeViewReturnId(eViewId::STORY_TOP); }

// The explanation stays locked until some kind other than the tower is open. With only the tower
// open, each step leaves isLocked true; one open event kind makes its term false, and the &= keeps
// it false for the rest. An empty list also stays locked.
ViewStoryGroups::Contents ViewStoryExtraTop::Describe() const
{
    bool isLocked = true;   // the tower explains itself
    for (const StoryLists::Group& kind : StoryLists::ExtraKinds())
        isLocked &= !kind.isOpen || kind.id == StoryDefine::EXTRA_STORY_CHECK_TOWER_CONTENTS_ID;
    return {StoryDetailType::EXTRA, &StoryLists::ExtraKinds, eTutorialId::EXTRA_STORY, isLocked};
}

// Events lead to their own list of groups, the tower to its seasons or straight to the stories,
// and the other kinds to the common detail screen.
void ViewStoryExtraTop::onChosen(int storyGroupId)
{
    using namespace StoryDefine;
    TempData::Instance()->SelectStoryCategoryID = storyGroupId;
    if (storyGroupId == EXTRA_STORY_CHECK_EVENT_CONTENTS_ID)
        return viewMgr->ChangeView(eViewId::STORY_EVENT_TOP);
    if (storyGroupId != EXTRA_STORY_CHECK_TOWER_CONTENTS_ID)
        return viewMgr->ChangeView(eViewId::STORY_EXTRA_DETAIL);
    List<StoryLists::Group> seasons = StoryLists::TowerSeasons();
    // A list with one entry is skipped, but only if that entry is the first group. One season with
    // another id, or two seasons, still open the list, where ViewStoryTowerTop::onChosen stores
    // the id. On the short way that step is missing, so the id is set to 0 here and no earlier
    // choice remains.
    bool isFirstOnly = seasons.Count() == 1 && seasons[0].id == TOWER_STORY_FIRST_GROUP_ID;
    if (isFirstOnly)
        TempData::Instance()->SelectStoryTowerGroupID = 0;
    viewMgr->ChangeView(isFirstOnly ? eViewId::STORY_TOWER_DETAIL : eViewId::STORY_TOWER_TOP);
}
