/*
 * Plays one tutorial story inside a dialog. The story's data goes into TempData first, then
 * InitParam creates the story manager and the choice controller, and a coroutine shows the dialog
 * once everything has loaded. From finishShow on the manager runs the story: taps turn its pages,
 * and its return delegate hides the dialog. Hiding gives up the manager first and the choice
 * controller second, and only then is the opener called back.
 */
#include "outgame/tutorial/DialogTutorialAdventure.h"

#include "core/dispatch/Answer.h"
#include "core/util/FrameRateUtil.h"
#include "engine/render/Camera.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UISprite.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "outgame/tutorial/TutorialStoryManager.h"
#include "player/TempData.h"
#include "resource/ResourceManager.h"
#include "story/player/StoryChoiceButton.h"
#include "story/player/StoryChoiceController.h"
#include "story/player/StoryMask.h"
#include "story/scene/AdvUtility.h"
#include "story/scene/StoryCharacter.h"
#include "ui/dialog/DialogManager.h"
#include "ui/effect/UIShake.h"
#include "ui/screen/ScreenWrapper.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(DialogBase, DialogTutorialAdventure, advBasePanel, textFrameObj, textFrame, arrowSprite, speechOptionSprites,
          mask, touchCollider, windowTouch, choiceButtons, storyCharacters, bustUpSoftClipPanel, shakeTextFrame,
          nameLabel, textLabel, doubleLabel, particleEffectObj, storyFadeLayer)

void Dialogs::OpenTutorialAdventure(int tutorialStoryId, Action<> finishHide, Action<> finishShow, bool isVoiceDownLoad)
{
    // Filled in before the dialog opens, so that the story is already chosen when InitParam
    // creates and initialises the manager.
    StoryTempData& story = TempData::Instance()->DialogStoryTemp;
    story.SetupTutorialStoryData(tutorialStoryId);
    story.SetVoiceDownload(isVoiceDownLoad);
    auto dialog =
        DialogManager::Instance()->Open(eDialogId::TUTORIAL_ADVENTURE)->GetComponent<DialogTutorialAdventure>();
    dialog->SetActive(true);
    dialog->InitParam(std::move(finishHide), std::move(finishShow));
}

// Valid only between InitParam and startHide, since storyManager is null outside that span.
StoryPlayer& DialogTutorialAdventure::Player() const { return *storyManager; }

void DialogTutorialAdventure::Init() { touchCollider->onClick = {Bind(this, &DialogTutorialAdventure::OnTap)}; }

void DialogTutorialAdventure::InitParam(Action<> finishHide, Action<> finishShow)
{
    MainObj()->SetLocalScale(ScreenWrapper::GetRestoreUiScaleVector3());
    MainObj()->SetLocalPosition(ScreenWrapper::GetRestoreUiOffsetYVector3());
    advBasePanel->sceneObject->SetLocalScale(ScreenWrapper::GetUiScaleVector3());
    finishHideCallBack = std::move(finishHide);
    finishShowCallBack = std::move(finishShow);

    // The manager knows its scene before its Init runs, and both exist before LoadAndShow, which
    // awaits the manager's download at once.
    storyManager = TutorialStoryManager::CreateInstance();
    storyManager->TutorialScene = this;
    storyManager->Init();
    storyManager->SetReturnDelegate(Bind(this, [this] { Hide(); }));
    for (const Ref<CustomUILabel>& label : {nameLabel, textLabel, doubleLabel})
        label->SetText("");
    auto choices = StoryChoiceController::CreateInstance();
    choices->Init();
    choices->Prepare(choiceButtons, Bind(storyManager, &TutorialStoryManager::SelectChoice),
                     Bind(storyManager, &TutorialStoryManager::CompleteInvisibleChoiceButton));
    StartRoutine(LoadAndShow());
}

// The dialog stays unshown during both waits, first for the story's bundles and then for the
// resources queued in the resource manager. Show leads on to finishShow.
Routine DialogTutorialAdventure::LoadAndShow()
{
    co_await storyManager->AssetBundleDownloadCoroutine(this);
    Answer<> isLoaded;
    resourceMgr->StartLoad(isLoaded);
    co_await isLoaded;
    FrameRateUtil::ChangeToDefaultRate();
    Show();
}

// The opener hears that the dialog stands before the first command of the story is carried out.
void DialogTutorialAdventure::finishShow()
{
    finishShowCallBack();
    storyManager->StartStory();
    storyManager->ExecCurrentCommand();
    mask->DisableMask(TempData::eStoryType::DIALOG);
}

void DialogTutorialAdventure::StartStory()
{
    // Character i takes entry i of the depth table, so the table needs at least as many entries as
    // there are characters.
    for (int i = 0; i < storyCharacters.Count(); i++)
        storyCharacters[i]->StartStory(Depth(), AdvDefine::TUTORIAL_ADV_CHARACTER_ADD_DEPTH[i]);
    // ShakeScreen and StopShake use this component, so neither may be called before StartStory has
    // found it.
    uiShakeCamera = viewMgr->CurCamera()->GetComponent<UIShake>();
    SetTouchEnabled(true);
}

void DialogTutorialAdventure::Update()
{
    playLipsync();
    // Counts frames and stops at zero. After a tap with a wait of 3, three updates give 2, 1 and
    // 0, and the next tap counts again.
    tapWaitTime = std::max(tapWaitTime - 1, 0);
}

void DialogTutorialAdventure::OnTap()
{
    // A tap that comes too early is dropped, not kept for later.
    if (tapWaitTime > 0)
        return;
    tapWaitTime = AdvDefine::TAP_WAIT_FRAME;
    if (storyManager && storyManager->PlayingStory)
        storyManager->FeedPage(true, true);
}

void DialogTutorialAdventure::startHide()
{
    for (const Ref<StoryCharacter>& character : GetActiveCharacter(false))
        character->TutorialCharacterReset();
    DeleteBustUp();
    // Effects are destroyed while the manager still holds their dictionary. Entries may be empty
    // if an effect has already gone.
    for (const auto& [id, effect] : storyManager->StoryPlayEffectDic)
        if (effect)
            effect->Destroy();
    // The empty reference also tells onDestroy that the manager has been given up here.
    storyManager = nullptr;
    TutorialStoryManager::DeleteInstance();
}

void DialogTutorialAdventure::finishHide()
{
    StoryChoiceController::DeleteInstance();
    // The member is emptied before the call, so a callback that opens the next story can store a
    // new one here without losing it.
    std::exchange(finishHideCallBack, nullptr)();
}

// The screen may change below it.
void DialogTutorialAdventure::onDestroy()
{
    // Null when the dialog was never set up or has already begun to hide.
    if (!storyManager)
        return;
    TutorialStoryManager::DeleteInstance();
    StoryChoiceController::DeleteInstance();
}

// Keeps the text window 50 above the dialog in both panel depth and sorting order: a dialog at 100
// puts its text at 150.
void DialogTutorialAdventure::SetDepth(int depth)
{
    constexpr int TEXT_OVER_CHARACTERS = 50;
    DialogBase::SetDepth(depth);
    advBasePanel->SetDepth(depth + TEXT_OVER_CHARACTERS);
    advBasePanel->SetSortingOrder(depth + TEXT_OVER_CHARACTERS);
}

void DialogTutorialAdventure::SetTouchEnabled(bool isEnable) { windowTouch->SetActive(!isEnable); }
void DialogTutorialAdventure::SetTextWindowVisible(bool isVisible) { advBasePanel->SetActive(isVisible); }

void DialogTutorialAdventure::SetEnableMask(bool isEnable, int sortingOrder)
{
    // The sorting order matters only when the mask is switched on.
    if (isEnable)
        mask->EnableMask(sortingOrder);
    else
        mask->DisableMask(TempData::eStoryType::DIALOG);
}

void DialogTutorialAdventure::ChangeTextFrameSprite(int windowType, int posIndex)
{
    using enum AdvDefine::eWindowType;
    // Remembered for DispSpeechOption, which decides by it whether a tail is shown, so the frame
    // has to be changed first.
    nowWindoType = windowType;
    auto type = static_cast<AdvDefine::eWindowType>(windowType);
    AdvUtility::ChangeTextFrameSprite(type, *textFrame, posIndex);
    textFrameObj->SetLocalPosition(type == FEELING    ? AdvDefine::DIALOG_ADV_FEELING_WINDOW_POS
                                   : type == EMPHASIS ? AdvDefine::DIALOG_ADV_EMPHASIS_WINDOW_POS
                                                      : AdvDefine::DIALOG_ADV_NORMAL_WINDOW_POS);
}

void DialogTutorialAdventure::DispSpeechOption(int talkUnitId)
{
    // The speaker is recorded even when the window is of a kind that shows no tail. Only a FEELING
    // window has one; for the others a tail left from before is hidden.
    storyManager->NowTalkUnitID = talkUnitId;
    if (nowWindoType == static_cast<int>(AdvDefine::eWindowType::FEELING))
        AdvUtility::DispSpeechOption(talkUnitId, nowDispSpeechOption, speechOptionSprites, storyCharacters);
    else
        AdvUtility::HideSpeechOption(nowDispSpeechOption);
}

void DialogTutorialAdventure::ShakeScreen(Action<> callback)
{
    uiShakeCamera->Shake(callback);
}

void DialogTutorialAdventure::StopShake()
{
    // Stops the text frame too, although ShakeScreen moves only the camera.
    shakeTextFrame->StopShake();
    uiShakeCamera->StopShake();
}
