/*
 * Shows the stories of one group, starts the chosen one and gives the reward after a first
 * reading. StartView reports the reading, Show fills the plates from the List of the derived
 * screen, and FinishFadeIn hands out the reward, so Show must have run before it. A plate leads to
 * ReadChosenStory, which goes on to the story's own view. The derived screens differ in where
 * TempData keeps their group, in their title and plate type, and in what they add around the list.
 */
#include "story/menus/ViewStoryDetail.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/story/MasterStoryData.h"
#include "data/master/unit/MasterGuild.h"
#include "engine/app/Application.h"
#include "modes/pct/MinigameDefine.h"
#include "modes/quest/PartsQuestMapEventButtonController.h"
#include "modes/rizuzuz/RizuzuzStories.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/tower/PartsTowerButtonCircle.h"
#include "outgame/release/ReleaseDialogs.h"
#include "outgame/tutorial/TutorialManager.h"
#include "player/TempData.h"
#include "story/StoryReading.h"
#include "story/menus/PartsStoryPlateController.h"
#include "story/menus/StoryLists.h"
#include "story/menus/StoryMenuDialogs.h"
#include "ui/dialog/DialogManager.h"
#include "ui/header/HeaderController.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS_ON(ViewBase, ViewStoryDetail, storyController)
FIELDS_ON(ViewStoryDetail, ViewStoryGuildDetail, guildMemberInfoButton)
FIELDS_ON(ViewStoryDetail, ViewStoryEventDetail, eventButtons)
FIELDS_ON(ViewStoryDetail, ViewStoryTowerDetail, towerButtonParent)

using StoryPlateType = PartsStoryPlate::StoryPlateType;

// Stands in SelectStoryID while no story is chosen.
static constexpr int NO_STORY = -1;

// The prologue, and behind it the first episode. It counts before it is read, for no list follows that would tell.
static void ReadStoryOfTutorial()
{
    // A constant, so the lambda below can use it without a capture.
    constexpr int storyId = TutorialDefine::STORY_TUTORIAL_INTERUDE_STORY_ID;
    auto temp = TempData::Instance();
    // The division drops the story's own digits and leaves its group, as 2001 is the group of
    // 2001001.
    temp->SelectStoryCategoryID = storyId / StoryDefine::STORY_GROUP_ID_DIGIT;
    temp->StoryTemp.SetupStoryData(storyId, eViewId::STORY_ADVENTURE, false);
    temp->SelectStoryID = storyId;
    StoryUtility::OpenDownloadDialog(Bind(ViewManager::Instance(), [] {
        StoryUtility::RequestStoryViewing(storyId, &StoryUtility::GoToStory);
    }));
}

// SelectStoryID has to be set before this runs. In the tutorial of the main story it is
// overwritten with the fixed one.
void ReadChosenStory()
{
    if (TutorialState::IsMainStoryTutorial())
        return ReadStoryOfTutorial();
    auto temp = TempData::Instance();
    temp->StoryTemp.StoryDetailId = temp->SelectStoryID;
    // The view changes only in the first callback. The second drops the choice, so that no id
    // stays behind for a story that wasn't opened.
    StoryUtility::OpenDownloadDialog([] { ViewManager::Instance()->ChangeView(eViewId::STORY_ADVENTURE); },
                                     [] { TempData::Instance()->SelectStoryID = NO_STORY; });
}

// Show runs whichever callback comes; they differ only in whether this was a first reading, on
// which the reward depends.
void ViewStoryDetail::StartView()
{
    TempData::Instance()->IsQuestReplayEnd = false;
    StoryUtility::RequestStoryViewing(Bind(this, &ViewStoryDetail::Show, true), Bind(this, &ViewStoryDetail::Show, false));
}

// Keeps the flag for FinishFadeIn, which comes later. The start is reported last, when title and
// plates are in place.
void ViewStoryDetail::Show(bool isFirstReading)
{
    TempData::Instance()->IsStoryViewing = false;
    storyViewingFlag = isFirstReading;
    Contents contents = List();
    headerInstance->SetTitleText(contents.title);
    storyController->Show(contents.plateType, contents.storyIds, &ReadChosenStory);
    callbackStartView();
}

// The id goes to GiveReward by value before the reference clears it, so a dialog that answers
// later still has the right story. During a tutorial the reward is left out, but the id is cleared
// all the same.
void ViewStoryDetail::FinishFadeIn()
{
    int& storyId = TempData::Instance()->SelectStoryID;
    if (storyViewingFlag && !TutorialState::IsActive())
        GiveReward(storyId);
    storyId = NO_STORY;
}

// Needs the plates that Show has made, so the screens call it after the fade.
void ViewStoryDetail::PointAt(TutorialDefine::SceneID scene, int storyId)
{
    tutorialMgr->SetTutorialButtonInfo({scene, storyController->GetPlateButton(storyId)});
}

void ViewStoryDetail::GiveReward(int) { StoryUtility::OpenStoryRewardDialog(false); }

void ViewStoryDetail::OnBackKey()
{
    // Set before GoBack, because FinishView reads it to tell the back key from other ways out.
    isBackKeyProcess = true;
    GoBack();
}

// After the back key the screen ends at once; otherwise StoryBattleFinishView gets the callback
// and decides when to call it.
void ViewStoryDetail::FinishView()
{
    if (isBackKeyProcess)
        callbackFinishView();
    else
        StoryUtility::StoryBattleFinishView(callbackFinishView);
}

// A group without a row gives an empty title.
static std::string TitleOfGroup(int storyGroupId)
{
    auto group = MasterDataManager::Instance()->masterStoryData->Get(storyGroupId);
    return group ? group->Title() : "";
}

ViewStoryDetail::Contents ViewStoryMainDetail::List() const
{
    int chapter = TempData::Instance()->SelectStoryCategoryID;
    return {ChapterTitle(chapter).first, StoryPlateType::MAIN_DETAIL, StoryLists::MainStories(chapter)};
}

void ViewStoryMainDetail::GoBack() { viewMgr->ChangeView(eViewId::STORY_MAIN_TOP); }

// The base call may open the reward, so the dialog about released content comes only when there
// was no first reading. The flag can still be asked here, as the base clears the id but not the
// flag.
void ViewStoryMainDetail::FinishFadeIn()
{
    PointAt(TutorialDefine::SceneID::MAIN_STORY_MAIN_STORY_DETAIL, TutorialDefine::STORY_TUTORIAL_INTERUDE_STORY_ID);
    ViewStoryDetail::FinishFadeIn();
    if (!storyViewingFlag && !TutorialState::IsActive())
        Dialogs::CheckAndOpenContentReleaseStory(nullptr);
}

// After 2001005 a question comes first, and the reward follows whether he agrees or cancels. Both
// answers hold their own copy of giveReward, since this method has returned by then.
void ViewStoryMainDetail::GiveReward(int storyId)
{
    constexpr int STORY_AFTER_WHICH_HE_KNOWS_THE_GAME = 2001005;
    Action<> giveReward = [] { StoryUtility::OpenStoryRewardDialog(false); };
    if (storyId != STORY_AFTER_WHICH_HE_KNOWS_THE_GAME)
        return giveReward();
    dialogMgr->OpenConfirm(ConstText::Name(eTextId::REVIEW_REQUEST_TITLE),
                           ConstText::Name(eTextId::REVIEW_REQUEST_MAIN_TEXT), Bind(this, [giveReward] {
                               Application::OpenURL(ConstText::Name(eTextId::SNS_INSTALL_URL_ANDROID));
                               giveReward();
                           }),
                           {.onCancel = giveReward});
}

void ViewStoryGuildDetail::StartView()
{
    // The guild is looked up at the click, not when the handler is set.
    guildMemberInfoButton->onClick = {
        Bind(this, [] { Dialogs::OpenGuildMember(TempData::Instance()->SelectStoryGuildIndex); })};
    ViewStoryDetail::StartView();
}

void ViewStoryGuildDetail::FinishFadeIn()
{
    PointAt(TutorialDefine::SceneID::GUILD_STORY_GUILD_DETAIL, TutorialDefine::STORY_TUTORIAL_GUILD_STORY_ID);
    ViewStoryDetail::FinishFadeIn();
}

ViewStoryDetail::Contents ViewStoryGuildDetail::List() const
{
    // Despite its name this is used as a guild id, not as a position in a list.
    int guildId = TempData::Instance()->SelectStoryGuildIndex;
    const auto* guild = MasterDataManager::Instance()->masterGuild->GetGuildData(guildId);
    return {guild ? guild->GuildName : "", StoryPlateType::GUILD_DETAIL, StoryLists::GuildStories(guildId)};
}

void ViewStoryEventDetail::StartView()
{
    eventButtons->ShowEvents();
    ViewStoryDetail::StartView();
}

void ViewStoryEventDetail::FinishFadeIn()
{
    eventButtons->PlayButtonAnimation();
    ViewStoryDetail::FinishFadeIn();
}

// A story can open the event's minigame, which is announced where it is played.
void ViewStoryEventDetail::GiveReward(int storyId)
{
    // The minigame is looked at only in the callback of the reward dialog, so changing the view
    // doesn't cut the reward short.
    StoryUtility::OpenStoryRewardDialog(false, Bind(this, [this, storyId] {
        constexpr int STORY_VIEWED = static_cast<int>(MinigameDefine::eMinigameUnlockType::STORY_VIEWED);
        auto group = masterDataMgr->masterStoryData->Get(TempData::Instance()->SelectStoryEventGroupID);
        // The missing row is tested first, since the second half reads group->value. That is the
        // event's id, as 10001 for group 5001.
        if (!group || !RizuzuzUtility::ReserveMinigameUnlock(group->value, STORY_VIEWED, storyId))
            return;
        // The event's data is set up before the change of view, so it is in place when its screen
        // starts.
        RizuzuzUtility::SelectedEvent().InitializeRizuzuzData(group->value);
        viewMgr->ChangeView(eViewId::RIZUZUZ_TOP);
    }));
}

ViewStoryDetail::Contents ViewStoryEventDetail::List() const
{
    int group = TempData::Instance()->SelectStoryEventGroupID;
    return {TitleOfGroup(group), StoryPlateType::EVENT_DETAIL, StoryLists::EventStories(group)};
}

void ViewStoryTowerDetail::StartView()
{
    // Loaded before the base starts, because FinishFadeIn animates it.
    partsTowerButton = PartsTowerButtonCircle::Load(towerButtonParent);
    ViewStoryDetail::StartView();
}

void ViewStoryTowerDetail::FinishFadeIn()
{
    partsTowerButton->StartAnimation();
    ViewStoryDetail::FinishFadeIn();
}

ViewStoryDetail::Contents ViewStoryTowerDetail::List() const
{
    // 0 stands for the first season, which takes the general title of the tower instead of one
    // from the table.
    int group = TempData::Instance()->SelectStoryTowerGroupID;
    return {group != 0 ? TitleOfGroup(group) : ConstText::Name(eTextId::TOWER), StoryPlateType::TOWER_DETAIL,
            StoryLists::TowerStories(group)};
}

ViewStoryDetail::Contents ViewStoryExtraDetail::List() const
{
    // The same field that holds the chapter on the screen of the main story; here it is a group of
    // extra stories.
    int group = TempData::Instance()->SelectStoryCategoryID;
    return {TitleOfGroup(group), StoryPlateType::EXTRA_DETAIL, StoryLists::ExtraStories(group)};
}
