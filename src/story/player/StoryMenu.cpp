/*
 * Runs the story's sliding menu: Init wires the buttons, and the slider, skip and log taps are
 * handled here, while auto play and full display go straight to the scene. IsOpen holds the side
 * the menu is on or heading for, and isMove blocks the slider until the slide has ended. Init
 * needs the story manager to have its scene already, because the buttons are bound to it.
 */
#include "story/player/StoryMenu.h"

#include "core/text/TextId.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/tween/UITweener.h"
#include "story/player/ParamDialogStoryLog.h"
#include "story/player/StoryChoiceController.h"
#include "story/player/StoryManager.h"
#include "story/player/StoryTitleTelop.h"
#include "story/scene/StoryScene.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(StoryMenu, sliderButton, skipButton, autoPlayButton, logButton, fullDispButton, autoLabel, autoIcon,
       storyTitleTelop, tweenObject)

void StoryMenu::Init()
{
    IsOpen = isMove = false;
    storyManager = StoryManager::Instance();
    dialogManager = DialogManager::Instance();
    slideTween = tweenObject ? tweenObject->GetComponentsInChildren<UITweener>(true) : List<Ref<UITweener>>();
    for (const auto& tween : slideTween) {
        tween->ResetToBeginning();
        tween->SetEnabled(false);
    }
    // The first tween speaks for all of them: when it finishes, the slider takes taps again.
    if (!slideTween.IsEmpty())
        slideTween[0]->SetOnFinished(Bind(this, [this] { isMove = false; }));

    Ref<StoryScene> scene = storyManager->StoryScene;
    sliderButton->onClick = {Bind(this, &StoryMenu::OnClickSlider)};
    skipButton->onClick = {Bind(this, &StoryMenu::OnClickSkip)};
    autoPlayButton->onClick = {Bind(scene, &StoryScene::OnClickAutoPlay)};
    logButton->onClick = {Bind(this, &StoryMenu::OnClickLog)};
    fullDispButton->onClick = {Bind(scene, &StoryScene::OnClickFullDisp)};
}

void StoryMenu::OnClickSlider()
{
    // A tap in mid-slide is dropped, so the direction can't flip before the tweens are through.
    if (isMove)
        return;
    if (IsOpen)
        CloseMenu();
    else
        OpenMenu();
}

void StoryMenu::OpenMenu()
{
    if (IsOpen)
        return;
    Slide(true);
    if (storyTitleTelop)
        storyTitleTelop->CutOffBlur();
}

void StoryMenu::CloseMenu()
{
    if (IsOpen)
        Slide(false);
}

void StoryMenu::Slide(bool isOpening)
{
    IsOpen = isOpening;
    // Set only if there are tweens. Without them no finish handler would clear it, and the slider
    // would stay blocked after one tap.
    isMove = !slideTween.IsEmpty();
    for (const auto& tween : slideTween)
        tween->Play(isOpening);
    // The sound belongs to the next tap, so an opening menu gets the closing sound.
    sliderButton->ChangeEnabledSE(isOpening ? CustomUIButton::eButtonSE::CLOSE_MENU : CustomUIButton::eButtonSE::OPEN_MENU);
}

void StoryMenu::OnClickSkip()
{
    storyManager->StoryScene->StopAutoPlay();
    // Made once and reused; the texts are set again on each tap because they depend on where the
    // story stands.
    if (!storySkipParam)
        storySkipParam = MakeShared<ParamDialogStorySkip>();
    int index = storyManager->GetCurrentIndex(), from = storyManager->StartInsertStoryIndex,
        to = storyManager->EndInsertStoryIndex;
    // Both ends count: with 40 to 60, row 60 is still inside. Two zeros mean there is no insert
    // story; without that test, row 0 would pass as one.
    bool isInsertStory = (from != 0 || to != 0) && from <= index && index <= to;
    const auto& story = storyManager->StorySkipDialogParams;
    storySkipParam->StoryChapterTitleText = story.GetTitleLabelText(isInsertStory);
    storySkipParam->StoryChapterDetailText = story.GetSynopsisLabelText(isInsertStory);
    storySkipParam->SetTitle(eTextId::DIALOG_STORY_SKIP_TITLE_TEXT);
    storySkipParam->SetAlert(eTextId::STORY_SKIP_CAUTION_MESSAGE);
    storySkipParam->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::SKIP, Bind(storyManager, [manager = storyManager] {
                                          manager->SkipStory();
                                      }));
    dialogManager->OpenSmallCommon(eDialogId::STORY_SKIP, storySkipParam);
}

void StoryMenu::OnClickLog()
{
    storyManager->StoryScene->StopAutoPlay();
    // A waiting choice keeps the log shut even while its button is enabled.
    if (!logButton->IsEnabled() || StoryChoiceController::Instance()->IsWaitSelect)
        return;
    auto param = MakeShared<ParamDialogStoryLog>();
    param->SetTitle(eTextId::DIALOG_STORY_BACKLOG_TITLE);
    param->SetOneButtonParam(eTextId::CLOSE, false);
    param->center.enabledSe = CustomUIButton::eButtonSE::OK;
    dialogManager->OpenFullSizeCommon(eDialogId::STORY_LOG, param);
}

void StoryMenu::SetLogButtonEnabled(bool isEnabled) { logButton->SetEnabled(isEnabled); }
void StoryMenu::SetSkipButtonEnabled(bool isEnabled) { skipButton->SetEnabled(isEnabled); }

// Changes only the look, not whether auto play runs. The button names what a tap will do, so it
// offers to stop while auto play is on.
void StoryMenu::ChangeAutoButton(bool isAutoPlay)
{
    autoLabel->SetText(isAutoPlay ? eTextId::STORY_STOP_AUTO_PLAY : eTextId::STORY_AUTO_PLAY);
    autoIcon->SetSpriteName(isAutoPlay ? "adv_btn_icon_stop" : "adv_btn_icon_auto");
    // Fits the icon to the size of the sprite just chosen.
    autoIcon->MakePixelPerfect();
}
