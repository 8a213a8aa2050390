/*
 * Runs the story screen from its entry to the way out. StartView may first ask the server about
 * maintenance, SetupStory then creates the story manager, PrepareStory waits for its downloads,
 * and FinishFadeIn starts the story. From then on Update turns pages during automatic reading,
 * while taps and the back key come in as events. At the end ReturnPrevScene chooses the next view
 * or finishes this one. The manager held in storyManager is the shared state: LeaveScreen sets it
 * to null, and IsPlaying guards the input and the frame update against that.
 */
#include "story/scene/StoryScene.h"

#include "core/util/FrameRateUtil.h"
#include "data/TutorialDefine.h"
#include "engine/animator/Animator.h"
#include "engine/render/Camera.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "network/ApiManager.h"
#include "network/QuendoNetworkDefine.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/profile/ProfileDialogs.h"
#include "outgame/tutorial/TutorialManager.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "skeleton/UiSkeletonRenderTexture.h"
#include "sound/SoundManager.h"
#include "sound/movie/MovieManager.h"
#include "story/StoryReading.h"
#include "story/StoryRequests.h"
#include "story/player/StoryChoiceButton.h"
#include "story/player/StoryChoiceController.h"
#include "story/player/StoryFindHelper.h"
#include "story/player/StoryManager.h"
#include "story/player/StoryMask.h"
#include "story/player/StoryMenu.h"
#include "story/player/StoryTitleTelop.h"
#include "story/scene/AdvDefine.h"
#include "story/scene/StoryCharacter.h"
#include "story/scene/StoryDialogs.h"
#include "story/scene/StoryPlaceObjcet.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/PartsBackGround.h"
#include "ui/screen/ScreenWrapper.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

static constexpr int PROLOGUE_END_STORY = TutorialDefine::STORY_TUTORIAL_STORY_ID;

FIELDS_ON(ViewBase, StoryScene, storyMenuBar, storyMenuBaseSprite, autoStopButton, autoAnnounce,
          choiceButtons, situationSprite, situationTelopObj, titleTelop, placeIcon, storyMask, touchCollider,
          windowTouchObj, hideScreenObject, stillShake, shakeBGCamera, storyCharacters, bustUpSoftClipPanel, shakeTextFrame,
          nameLabel, textLabel, doubleLabel, particleEffectObj, storyFadeLayer, backgroundTexture, backgroundAnimation,
          decorationTexture, cinemaScope, splitSlideBackgroundObject, splitBackgroundPanel, splitBackgroundParentObject,
          splitBackgroundTexture, splitBackgroundLineParentObject, splitBackgroundLine, stillTexture, stillSubTexture,
          unitStillTexture)

StoryPlayer& StoryScene::Player() const { return *storyManager; }

void StoryScene::StartView()
{
    // The picture fills the screen, the menu and the window keep to its safe part.
    sceneObject->SetLocalScale(ScreenWrapper::GetRestoreUiScaleVector3());
    sceneObject->SetLocalPosition(ScreenWrapper::GetRestoreUiOffsetYVector3());
    auto parts = StoryFindHelper::Instance();
    for (const Ref<SceneObject>& panel : {parts->MenuPanelObj(), parts->WindowPanelObj()})
        panel->SetLocalScale(ScreenWrapper::GetUiScaleVector3());

    auto temp = TempData::Instance();
    // The flag is cleared as it is read, so it spares just one story the check. In the tutorial
    // the first condition already decides and the flag stays as it is.
    if (TutorialState::IsStartTutorial() || std::exchange(temp->IsIgoreStoryMaintenanceCheckAPI, false))
        return SetupStory();
    apiMgr->AddStoryMaintenanceCheckPostParam({.storyId = temp->SelectStoryID});
    apiMgr->Exec(Bind(this, &StoryScene::SetupStory), [](int resultCode) {
        // Both ends of the range count as maintenance. Other errors leave IsStoryViewing
        // untouched, and after any error the story isn't set up.
        if (resultCode >= QuendoNetworkDefine::RESULT_CODE_MAINTENANCE_FROM &&
            resultCode <= QuendoNetworkDefine::RESULT_CODE_MAINTENANCE_TO)
            TempData::Instance()->IsStoryViewing = false;
    });
}

void StoryScene::SetupStory()
{
    // Its own camera draws what lies behind everything.
    viewMgr->CurPartsBackGround()->BlackBG()->SetActive(false);
    // If this camera cleared the screen, it would wipe out what the background's camera has drawn.
    // LeaveScreen turns the clearing on again for the screens that follow.
    viewMgr->CurCamera()->isClearing = false;
    bgCamera = shakeBGCamera->GetComponent<Camera>();

    // Has to be asked before CreateInstance. A manager kept alive by IgnoreDeleteInstance means
    // that one story follows another, and then the music plays on.
    if (!StoryManager::Instance())
        soundMgr->StopBgm();
    storyManager = StoryManager::CreateInstance();
    storyManager->Init();
    storyManager->SetReturnDelegate(Bind(this, &StoryScene::ReturnPrevScene));
    StoryChoiceController::CreateInstance()->Init();
    StartRoutine(PrepareStory());
    backgroundAnimation->SetEnabled(false);
}

// Nothing is reset or connected before the download is through. callbackStartView comes last, when
// buttons, choices and touch handlers are in place.
Routine StoryScene::PrepareStory()
{
    co_await storyManager->AssetBundleDownloadCoroutine(this);
    backgroundTexture->SetMainTexture(nullptr);
    storyManager->SetTextFrameVisible(false);
    StopAutoPlay();

    StoryChoiceController::Instance()->Prepare(choiceButtons, Bind(storyManager, &StoryManager::SelectChoice),
                                               Bind(storyManager, &StoryManager::CompleteInvisibleChoiceButton));
    isFullDisplay = false;
    TempData::Instance()->AdvChoiceButtonAffectParam = 0;
    StoryFindHelper::Instance()->SituationAnimController()->SetEnabled(false);
    situationSprite->SetActive(false);

    autoStopButton->onClick = {Bind(this, &StoryScene::StopAutoPlay)};
    touchCollider->onClick = {Bind(this, &StoryScene::onTouchColliderClickNextCommand)};
    touchCollider->onPressNow = {Bind(this, &StoryScene::onPressNowFastForwardMode)};
    callbackStartView();
}

// The story starts through a routine of its own and doesn't wait for the icons requested below.
// The base class hears of the finished fade only once those are loaded.
void StoryScene::FinishFadeIn()
{
    StartRoutine(Timer(Bind(this, [this] {
        storyManager->StartStory();
        storyManager->ExecCurrentCommand();
        // The mask goes after the first command has run, so the reader doesn't see the stage
        // before that command has set it up.
        storyMask->DisableMask(TempData::eStoryType::NORMAL);
    })));

    loadedUnitIconMaterialDictionary.Clear();
    for (int charaId : storyManager->LogIconIdList)
        resourceMgr->AddLoadResourceId(eResourceId::STORY_BACKLOG_UNIT_ICON, charaId,
                                       Bind(this, [this, charaId](Ref<Object> icon) {
                                           // Anything that isn't a texture is passed over, and
                                           // GetBackLogIconTexture then returns null for that
                                           // character.
                                           if (Ref<Texture> picture = dynamic_cast<Texture*>(icon.Get()))
                                               loadedUnitIconMaterialDictionary.Set(charaId, picture);
                                       }));
    resourceMgr->StartLoad(Bind(this, [this] {
        FrameRateUtil::ChangeToDefaultRate();
        ViewBase::FinishFadeIn();
    }));
}

void StoryScene::StartStory()
{
    for (const Ref<StoryCharacter>& character : storyCharacters)
        character->StartStory();
    shakeUICamera = viewMgr->CurCamera()->GetComponent<UIShake>();
    commandTimeScale = AdvDefine::DEFAULT_COMMAND_TIME_SCALE;
    SetTouchEnabled(true);
}

// The null test comes first because Update and input can still arrive after LeaveScreen has let
// the manager go.
bool StoryScene::IsPlaying() const { return storyManager && storyManager->PlayingStory; }

void StoryScene::Update()
{
    if (!IsPlaying())
        return;
    // Automatic reading also waits for the voice to end, which a tap need not do.
    if (isAutoPlay && IsReadyForNextPage() && !storyManager->IsVoicePlay())
        onClickNextCommand(true);
    playLipsync();
    // Counts frames down to 0 and stops there. It is set by a tap and runs only while a story is
    // playing.
    tapWaitTime = std::max(tapWaitTime - 1, 0);
    AdvanceFastForward();
}

// Uses the manager without testing it, so callers check IsPlaying first.
bool StoryScene::IsReadyForNextPage() const
{
    return !storyManager->IsTypeWriting() && !storyManager->CheckFeedPage() && !movieMgr->IsPlay();
}

// A click counts only if its kind fits the mode: taps are ignored during automatic reading, and
// automatic clicks outside it. With the text hidden, the first click merely brings it back and
// turns no page.
void StoryScene::onClickNextCommand(bool autoClick)
{
    if (autoClick != isAutoPlay || !IsPlaying())
        return;
    if (isFullDisplay) {
        soundMgr->PlaySe(eSE::SYS_BUTTON_SMALL);
        setFullDisp(false);
    } else {
        storyManager->FeedPage(true, true);
    }
}

void StoryScene::onTouchColliderClickNextCommand()
{
    if (tapWaitTime > 0)
        return;
    // Set before the click is judged, so a tap that has no effect starts the wait too. Automatic
    // clicks don't pass through here and are not held up.
    tapWaitTime = AdvDefine::TAP_WAIT_FRAME;
    onClickNextCommand(false);
}

// The order sets the priority. Automatic reading is stopped first, even if a choice is waiting;
// next, a choice or a movie swallows the key. After that the key undoes what is open, full display
// before menu, and with nothing open it hides the text.
void StoryScene::OnBackKey()
{
    if (!IsPlaying())
        return;
    if (isAutoPlay) {
        soundMgr->PlaySe(eSE::SYS_BUTTON);
        StopAutoPlay();
    } else if (StoryChoiceController::Instance()->IsWaitSelect || IsMoviePlay) {
        return;
    } else if (isFullDisplay) {
        soundMgr->PlaySe(eSE::SYS_BUTTON_SMALL);
        setFullDisp(false);
    } else if (storyMenuBar->IsOpen) {
        soundMgr->PlaySe(eSE::SYS_CLOSE_MENU);
        storyMenuBar->CloseMenu();
    } else {
        soundMgr->PlaySe(eSE::SYS_BUTTON);
        setFullDisp(true);
    }
}

// What may still need the manager comes before LeaveScreen, which lets it go. The callback is
// last, when the screen has given up everything.
void StoryScene::FinishView()
{
    ReleasePictures();
    loadedUnitIconMaterialDictionary.Clear();
    for (const Ref<StoryCharacter>& character : storyCharacters)
        character->EmptyPlace();
    DeleteBustUp();
    StopFastForwardMode();
    LeaveScreen();
    callbackFinishView();
}

void StoryScene::LeaveScreen()
{
    StoryChoiceController::DeleteInstance();
    // OnDestroy can come here when the view manager or its camera is already gone.
    if (viewMgr && viewMgr->CurCamera())
        viewMgr->CurCamera()->isClearing = true;
    // The field is emptied before the manager is dealt with, so OnDestroy finds null after a
    // regular FinishView and doesn't repeat the work. With IgnoreDeleteInstance set, the manager
    // outlives this screen once, and the flag is cleared for the next time.
    if (Ref<StoryManager> manager = std::exchange(storyManager, nullptr)) {
        manager->NowTalkUnitID = AdvDefine::INVALID_TALK_UNIT_ID;
        if (!std::exchange(manager->IgnoreDeleteInstance, false))
            StoryManager::DeleteInstance();
    }
}

// An error may force another screen at any time.
void StoryScene::OnDestroy()
{
    if (storyManager)
        LeaveScreen();
}

// The main story begins with two that follow each other.
static void GoOnToNextPrologue()
{
    auto temp = TempData::Instance();
    // Read before SetupStoryData and written back after it, so the setting for voices carries over
    // to the second story.
    bool hasVoices = temp->StoryTemp.VoiceDownload();
    temp->StoryTemp.SetupStoryData(PROLOGUE_END_STORY, eViewId::STORY_MAIN_DETAIL, false);
    temp->StoryTemp.SetVoiceDownload(hasVoices);
    temp->SelectStoryID = PROLOGUE_END_STORY;
    StoryUtility::GoToStory();
}

// GoTo sets isChangeView, so further calls have no effect once a change of view is under way. The
// tutorial cases come first because they override the stored return view.
void StoryScene::ReturnPrevScene()
{
    if (isChangeView)
        return;
    const eViewId next = TempData::Instance()->StoryTemp.ReturnViewId;
    if (TutorialState::IsStartTutorial())
        ReturnFromTutorial();
    else if (TutorialState::IsMainStoryTutorial() && next == eViewId::STORY_ADVENTURE)
        StoryUtility::RequestStoryViewing(PROLOGUE_END_STORY, &GoOnToNextPrologue);
    else if (viewMgr->CurrentViewId() != eViewId::STORY_ADVENTURE)
        StartRoutine(Timer(Bind(this, &StoryScene::FinishView)));   // it plays within another screen
    else
        GoTo(next);
}

// The view one came from is reached as a return, any other as a new change.
void StoryScene::GoTo(eViewId view)
{
    isChangeView = true;
    if (view == viewMgr->BeforeViewId())
        viewMgr->ChangeViewReturnId(view);
    else
        viewMgr->ChangeView(view);
}

void StoryScene::ReturnFromTutorial()
{
    using enum TutorialDefine::TutorialStep;
    if (TutorialUtility::CheckLessCurrentStep(QUEST_1)) {
        TutorialUtility::ExecTaskUpdateStep([] {
            LoadingManager::Instance()->DisableTips();
            // Looked up inside the callback, after the step has been updated, so it finds the
            // story of the new step and not of the one just read.
            auto scene = TutorialDefine::dicStoryIdInfo[TutorialUtility::GetConvertEnumCurrentTutorialStep()];
            ViewUtil::SetUpAndGoTutotialStory(scene.StoryId, scene.QuestId);
        });
        return;
    }
    loadingMgr->DisableTips();
    tutorialMgr->StartTutorialEntry(static_cast<TutorialDefine::TutorialStep>(UserData::Instance()->UserInfo->TutorialFlag));
    const eViewId next = TempData::Instance()->StoryTemp.ReturnViewId;
    // Coming from the download to the home view, the change is told neither to start nor to stop
    // music. Both must be set before GoTo begins it.
    if (next == eViewId::HOME && viewMgr->BeforeViewId() == eViewId::ASSETS_DOWNLOAD) {
        viewMgr->SetIgnorePlayBgm();
        viewMgr->SetIgnoreStopBgm();
    }
    GoTo(next);
}

void StoryScene::EndStory()
{
    // Otherwise Update would go on turning pages behind the dialog. OpenStoryStartTouch does the
    // same.
    StopAutoPlay();
    Dialogs::OpenStoryEndTouch();
}

void StoryScene::OpenStoryStartTouch(Action<> dialogCloseCallback)
{
    StopAutoPlay();
    Dialogs::OpenStoryStartTouch(dialogCloseCallback);
}

void StoryScene::OpenPlayerNameRegistrationDialog(Action<> finishCallback)
{
    Dialogs::OpenRegistrationPlayerName(finishCallback);
}

// The object is active while touch is off, hence the negation.
void StoryScene::SetTouchEnabled(bool isEnable) { windowTouchObj->SetActive(!isEnable); }

void StoryScene::SetEnableMask(bool isEnable, int sortingOrder)
{
    if (isEnable)
        storyMask->EnableMask(sortingOrder);
    else
        storyMask->DisableMask(TempData::eStoryType::NORMAL);
}

Ref<Texture> StoryScene::GetBackLogIconTexture(int charaId) const
{
    return loadedUnitIconMaterialDictionary.Get(charaId, nullptr);
}

// Only raises a flag; each character acts on it by itself, so the positions are not yet stored
// when this returns.
void StoryScene::SetStoryChearcterPositionToTempDataAtUpdate()
{
    for (const Ref<StoryCharacter>& character : storyCharacters)
        character->IsPositionStoreToTempDataAtUpdate = true;
}
