/*
 * Runs two screens: the tabs of characters who have stories, and the stories of the one chosen
 * there. Both bring the story statuses up to date first and fill their lists only in the callback.
 * The choice passes between them through TempData as a unit id, which has to be set before the
 * view changes. TempData also keeps the last tab, so the first screen can open on it again. The
 * second screen leaves showing and reading the stories to ViewStoryDetail and adds the header
 * text, the bond level and the bonus list.
 */
#include "story/menus/ViewStoryCharacter.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitProfile.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/StoryUtility.h"
#include "story/StoryReading.h"
#include "story/menus/PartsStoryGroupPlate.h"
#include "story/menus/StoryMenuDialogs.h"
#include "ui/dialog/DialogManager.h"
#include "ui/header/HeaderController.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/TabObject.h"

FIELDS_ON(ViewBase, ViewStoryCharacterTop, tabObjects, tabNewBadgeObj, howToPlayButton, characterListController)
FIELDS_ON(ViewStoryDetail, ViewStoryCharacterDetail, loveLabel, statusBonusButton)

using StoryDefine::CharacterTabState, StoryDefine::StoryDetailType;

// As plain numbers, because TabObject and TempData keep tabs as int.
static constexpr int NEW = static_cast<int>(CharacterTabState::NEW), ALL = static_cast<int>(CharacterTabState::ALL);

// Show calls callbackStartView itself, so the screen counts as started only when the statuses have
// arrived and the list is filled.
void ViewStoryCharacterTop::StartView()
{
    StoryUtility::UpdateStoryStatusDictionary(StoryDetailType::CHARACTER, Bind(this, &ViewStoryCharacterTop::Show));
}

void ViewStoryCharacterTop::FinishFadeIn()
{
    TutorialUtility::CheckAndStartTutorialDialog(eTutorialId::CHARA_STORY, nullptr);
}

// New ones first: they are what somebody comes for.
void ViewStoryCharacterTop::Show()
{
    howToPlayButton->onClick = {Bind(this, [] { Dialogs::OpenTutorial(eTutorialId::CHARA_STORY, nullptr); })};
    bool hasNew = !StoryLists::Characters(CharacterTabState::NEW).IsEmpty();
    tabNewBadgeObj->SetActive(hasNew);
    tabObjects->SetTabButtonCallback(Bind(this, &ViewStoryCharacterTop::onClickTabButton),
                                     Bind(this, &ViewStoryCharacterTop::onClickDisableTabButton));
    if (!hasNew)
        tabObjects->SetForceDisableButton(NEW);
    // A kept NEW or ALL is decided afresh: ALL becomes NEW once something is unread, and NEW
    // becomes ALL when nothing is. A tab of letters stays as he left it.
    int tab = TempData::Instance()->CharacterStorySortType;
    if (tab == NEW || tab == ALL)
        tab = hasNew ? NEW : ALL;
    tabObjects->SetSelectedTab(tab);
    // Called directly to fill the list for the starting tab; it also stores the tab just decided
    // on.
    onClickTabButton(tab);
    callbackStartView();
}

// The number is cast to CharacterTabState as it is, so the order of the tabs in the scene has to
// match the values of that enum.
void ViewStoryCharacterTop::onClickTabButton(int tab)
{
    TempData::Instance()->CharacterStorySortType = tab;
    characterListController->Show(StoryLists::Characters(static_cast<CharacterTabState>(tab)),
                                  Bind(this, &ViewStoryCharacterTop::onChosen));
}

void ViewStoryCharacterTop::onClickDisableTabButton(int tab)
{
    TempData::Instance()->CharacterStorySortType = tab;   // the one to open when there is something new
    dialogMgr->OpenSubmit(ConstText::Name(eTextId::STORY_CHARACTER_TITTLE),
                          ConstText::Name(eTextId::STORY_CHARACTER_TOP_DISABLE_NEW_TAB_TEXT));
}

void ViewStoryCharacterTop::onChosen(int characterId)
{
    TempData::Instance()->SelectedUnitId = UnitUtility::GetUnitId(characterId, 1);
    viewMgr->ChangeView(eViewId::STORY_CHARACTER_DETAIL);
}

void ViewStoryCharacterTop::OnBackKey() { viewMgr->ChangeView(eViewId::STORY_TOP); }

// The choice is kept as a unit id, while lists and parameters go by character, so it is turned
// back here.
static int SelectedCharacter() { return UnitUtility::GetCharaId(TempData::Instance()->SelectedUnitId); }

void ViewStoryCharacterDetail::StartView()
{
    auto profile = MasterDataManager::Instance()->masterUnitProfile->Get(UnitUtility::GetUnitId(SelectedCharacter(), 1));
    headerInstance->SetDetailText(profile ? profile->catch_copy : "");
    Shared<UserChara> character = UserData::Instance()->SearchCharaParam(SelectedCharacter());
    // Without an entry for this character, level 1 is shown.
    loveLabel->SetTextNum(character ? character->LoveLevel : 1);
    statusBonusButton->onClick = {Bind(this, &ViewStoryCharacterDetail::onClickStatusBonus)};
    // The lambda names the base class on purpose. A bound pointer to the virtual StartView would
    // arrive at this override again and ask for the statuses without end.
    StoryUtility::UpdateStoryStatusDictionary(StoryDetailType::CHARACTER,
                                              Bind(this, [this] { ViewStoryDetail::StartView(); }));
}

ViewStoryDetail::Contents ViewStoryCharacterDetail::List() const
{
    auto profile = MasterDataManager::Instance()->masterUnitProfile->Get(UnitUtility::GetUnitId(SelectedCharacter(), 1));
    return {profile ? profile->UnitNameOnly() : "", PartsStoryPlate::StoryPlateType::CHARACTER_DETAIL,
            StoryLists::CharacterStories(SelectedCharacter())};
}

// Passes true where the other screens pass false, and needs no story id.
void ViewStoryCharacterDetail::GiveReward(int) { StoryUtility::OpenStoryRewardDialog(true); }

// Takes the highest id rather than the first entry. A locked next story is in the list too: with
// 1001001 open and 1001002 locked, 1001002 is passed on. An empty list gives 0.
void ViewStoryCharacterDetail::onClickStatusBonus()
{
    int latestStoryId = 0;
    for (int storyId : StoryLists::CharacterStories(SelectedCharacter()))
        latestStoryId = std::max(latestStoryId, storyId);
    Dialogs::OpenStoryStatusBonusList(SelectedCharacter(), latestStoryId);
}
