/*
 * Shows the chapters of the main story as plates, any of which leads to the detail screen. Unlike
 * the group screens it waits for no update, so StartView fills the plates and reports the start in
 * one go.
 */
#include "story/menus/ViewStoryMainTop.h"

#include "outgame/tutorial/TutorialDialogDefine.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "outgame/tutorial/TutorialManager.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "story/menus/PartsStoryPlateController.h"
#include "story/menus/StoryLists.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS_ON(ViewBase, ViewStoryMainTop, howToPlayButton, storyController)

void ViewStoryMainTop::StartView()
{
    StoryLists::Chapters chapters = StoryLists::MainChapters();
    // One callback serves every plate and takes no argument, so it cannot tell which chapter was
    // tapped.
    storyController->Show(PartsStoryPlate::StoryPlateType::MAIN_CHAPTER, chapters.groupIds,
                          Bind(this, [this] { viewMgr->ChangeView(eViewId::STORY_MAIN_DETAIL); }), chapters.lockedGroupId);
    howToPlayButton->onClick = {Bind(this, [] { Dialogs::OpenTutorial(eTutorialId::MAIN_STORY, nullptr); })};
    callbackStartView();
}

void ViewStoryMainTop::FinishFadeIn()
{
    constexpr int FIRST_CHAPTER = 2001;
    // Needs the plates that StartView made, and is set whether or not the tutorial runs.
    tutorialMgr->SetTutorialButtonInfo(
        {TutorialDefine::SceneID::MAIN_STORY_MAIN_STORY_TOP_1SYOU, storyController->GetPlateButton(FIRST_CHAPTER)});
    // While the tutorial itself leads the reader, the explanation is held back.
    if (!TutorialState::IsMainStoryTutorial())
        TutorialUtility::CheckAndStartTutorialDialog(eTutorialId::MAIN_STORY, nullptr);
}

void ViewStoryMainTop::OnBackKey() { viewMgr->ChangeView(eViewId::STORY_TOP); }
