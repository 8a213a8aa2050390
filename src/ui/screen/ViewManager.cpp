/*
 * Carries a change of screen through as one routine: the old view leaves, its resources go, the
 * new view enters, fades in and at last gets touches. When both slide, the new one is loaded
 * before the old one leaves. ChangeView stops a change under way and starts anew with the same
 * members, so flags for a change must outlive it until the step that uses them up. Views answer by
 * callbacks that set a flag, and the routine looks at that flag each frame. The steps call the
 * view through Call, so that an exception doesn't halt the change.
 */
#include "ui/screen/ViewManager.h"

#include "core/Toolbox.h"
#include "core/dispatch/Answer.h"
#include "core/text/ConstText.h"
#include "core/util/FrameRateUtil.h"
#include "engine/base/Log.h"
#include "engine/input/BoxCollider.h"
#include "engine/input/Input.h"
#include "engine/render/Camera.h"
#include "engine/scene/Template.h"
#include "engine/ui/UITexture.h"
#include "player/PlayerEvents.h"
#include "resource/AssetManager.h"
#include "resource/EffectManager.h"
#include "resource/ResourceManager.h"
#include "rules/TutorialState.h"
#include "skeleton/SkeletonManager.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/header/FooterController.h"
#include "ui/header/HeaderController.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/PartsBackGround.h"
#include "ui/screen/PartsBand.h"
#include "ui/screen/ViewAnimationManager.h"
#include "ui/screen/ViewBackgroundController.h"
#include "ui/screen/ViewStandIn.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/PartsStarControl.h"
#include "ui/widget/TouchManager.h"

FIELDS(ViewManager, curCamera, ViewParent, viewArea, exceptUiRoot, noticeWindowParent, missionNoticeWindowParent,
       touchScreenCollider, backgroundController, partsBand)

using eStartTiming = ViewAnimationManager::eStartTiming;
using eCallPhaseType = TutorialDefine::eCallPhaseType;

static const ViewDefine::ViewData& DataOf(eViewId view) { return ViewDefine::viewDataDic[view]; }

void ViewManager::onInit()
{
    backgroundController->Init();
    blockLayerMgr->SetEnabledAll(false);
    partsBand->InitLeftRight();
    PlayerEvents::OnChange = Bind(this, &ViewManager::OnPlayerChange);
}

void ViewManager::ChangeView(eViewId next, bool enableLoadBlock)
{
    // The test stands before anything is touched, so after the exception a change under way goes
    // on as it was.
    if (!ViewDefine::viewDataDic.ContainsKey(next))
        throw std::invalid_argument("no screen has the id '" + NameOf(next) + "': see Views.inc");
    if (TutorialState::IsStartTutorial())
        loadingMgr->DisableTips();
    nextViewId = next;
    blockLayerMgr->SetBlockLoad(enableLoadBlock);
    loadingMgr->EnableConnect();
    if (currentView)
        Call(&ViewBase::NotifyChangeView);

    // The old routine is stopped first, then the view that it had loaded ahead is destroyed, so
    // that this change can't enter a view made for the other one.
    StopRoutine(change);
    if (nextView)
        nextView->sceneObject->Destroy();
    resourceMgr->ResetPreLoadBundleNameListUnloadFlag();   // also of one that was still loading
    // The routine gets its number by value, while changeCount goes on counting. A step that finds
    // them different knows that a later change has begun.
    change = Toolbox::AssetManager->ExceptionStopper(Change(++changeCount));
    StartRoutine(change);
}

void ViewManager::ChangeForceView(eViewId next)
{
    // Stays set until a new screen has started. A change that cuts in before then doesn't ask the
    // old screen either.
    isForceViewChange = true;
    ChangeView(next);
}

void ViewManager::DisableFadeOut()
{
    isDisableFadeOut = true;
    loadingMgr->ForceFadeOut();
}

void ViewManager::ChangeViewReturn()
{
    // A last entry that allows no return is dropped, and the one before it becomes the target.
    if (!viewStack.IsEmpty() && !DataOf(viewStack.Top()).isEnableReturn)
        viewStack.Pop();
    if (viewStack.IsEmpty())
        return;
    // Handed to ViewHistory::Move as isReturn. The target stays in the list here, because Move
    // removes it when the screen is entered.
    isCallChangeViewReturn = true;
    ChangeView(viewStack.Top());
}

void ViewManager::ChangeViewReturnId(eViewId target)
{
    const List<eViewId>& screens = viewStack.Screens();
    if (!screens.Contains(target)) {
        ChangeViewReturn();
        return;
    }
    int popped = 0;
    // Ends because the list contains the target. The target itself stays last, so that Move takes
    // the change for a way back.
    for (; viewStack.Top() != target; popped++)
        viewStack.Pop();
    forceChangeViewID = screens[std::max(0, screens.Count() - std::max(popped, 1))];
    ChangeView(target);
}

void ViewManager::ForceChangeViewStack(const List<eViewId>& screens)
{
    // An empty list is ignored, and the way stays as it was.
    if (!screens.IsEmpty())
        viewStack.Reset(screens);
}

Routine ViewManager::Change(int number)
{
    if (currentView && !isDisableFadeOut && !isForceViewChange) {
        isExecFade = isForceFade || DataOf(currentViewId).isShowForceFade || DataOf(nextViewId).isShowForceFade;
        // Without a cover the next view is loaded while the old one can still be seen. Under a
        // cover that waits until the old one is cleared, and EnterView does it. A view that is
        // kept needs no loading.
        if (!isExecFade && !isCacheView)
            co_await LoadNextView(true);
        co_await LeaveView();
    } else {
        // Nobody leaves here, so no cover is started; one that is already there still counts.
        isExecFade = loadingMgr->IsNowLoading();
        backgroundController->ClearMovie();   // also those of the old screen, which won't be asked
    }
    isDisableFadeOut = false;
    backgroundController->FinishView(nextViewId, isForceViewChange);
    if (DataOf(nextViewId).resetStarAnimation)
        PartsStarControl::StartTiming = 0;
    // The old view has to be cleared first: this step reads its id from currentViewId, which
    // EnterView overwrites.
    co_await ClearOldView();
    co_await EnterView();
    co_await backgroundController->StartView(nextViewId);
    co_await FadeIn(number);
    co_await GcCollectAsync();
    Settle(number);
}

Routine ViewManager::LeaveView()
{
    FrameRateUtil::ChangeToMaxRate();
    touchMgr->ResetView();
    backgroundController->SlideOut(nextViewId);
    if (currentView->IsAutoSlide()) {
        Call(&ViewBase::StartSlideOut);
        viewAnimationMgr->Play(eStartTiming::ON_START_VIEW_SLIDE_OUT);
    }
    co_await viewAnimationMgr->WaitFinish();

    if (isExecFade) {
        // If the music stays the same, the stop that follows is to be ignored, except on the way
        // to the two screens named here.
        if (!checkChangeBgm(nextViewId).ChangeBgm && nextViewId != eViewId::STORY_ADVENTURE &&
            nextViewId != eViewId::CHARACTER_VOTE_OPENING)
            SetIgnoreStopBgm();
        StopBgm();
        Answer<> isCovered;
        loadingMgr->StartFadeOut(isCovered);
        // The background is changed only once the cover is complete, so that nobody sees it.
        co_await isCovered;
    }

    Ref<PartsBackGround> background = CurPartsBackGround();
    background->BlackBG()->SetActive(true);
    background->SetEnableSafeAreaY(true);
    background->sceneObject->SetLocalScale({1, 1, 1});
    partsBand->SetActive(false);
    backgroundController->UnloadNaviCharacter();
    SetEnableNaviCharacterAnchor(true);

    // Cleared before the call, because a screen with nothing to end may call back from within
    // FinishView. Clearing it afterwards would lose that answer, and the loop below would wait
    // forever.
    isViewFinished = false;
    // After an exception the callback may never come, so the flag is set in its place.
    if (!Call(&ViewBase::FinishView))
        isViewFinished = true;
    if (isExecFade)
        backgroundController->ClearMovie();
    while (!isViewFinished)
        co_await NextFrame();
}

// Under the cover all at once; otherwise a step a frame, so that nothing jerks.
Routine ViewManager::ClearOldView()
{
    FrameRateUtil::ChangeToMaxRate();
    const ViewDefine::ViewData &old = DataOf(currentViewId), &next = DataOf(nextViewId);
    resourceMgr->RemoveRequestAbleAbandon();
    // What is still being loaded has to arrive before resources are cleared below.
    if (resourceMgr->IsExistRequestedJob() || resourceMgr->IsStartLoadExecuting())
        co_await resourceMgr->WaitLoadCompleteForViewChangeRoutine();

    if (headerController) {
        headerController->SetTitleText(ConstText::Name(next.titleTextId));
        headerController->SetDetailText("");
    }
    if (!isCacheView) {
        dialogMgr->ClearForViewChange();
        effectMgr->ClearForView();
    }
    // Takes the first child until none is left, which relies on Destroy removing it from its
    // parent at once.
    while (exceptUiRoot->ChildCount() > 0)
        exceptUiRoot->Child(0)->Destroy();
    if (!isExecFade)
        co_await NextFrame();

    bool isResourceClear = old.isResourceClear || next.isResourceClear;
    if (isResourceClear) {
        // A voice is waited for only when resources are about to go. Between two screens that keep
        // them it simply speaks on. Voices also stay loaded within one category.
        while (old.isNonstopVoice && soundMgr->IsPlayVoice())
            co_await NextFrame();
        if (old.viewCategory != next.viewCategory)
            soundMgr->RemoveAllVoiceCueSheet();
    }
    // Goes before the resources are released, as it may still be using them.
    if (currentView && !isCacheView)
        currentView->sceneObject->Destroy();
    if (!isResourceClear)
        co_return;
    if (!isExecFade)
        co_await NextFrame();
    // The kept view still needs what it has loaded, so only unused assets are swept, and the
    // skeletons' data stay.
    if (isCacheView) {
        Answer<> isSwept;
        resourceMgr->KickUnloadUnusedAssets(isSwept);
        co_await isSwept;
        co_return;
    }
    skeletonMgr->ResetAllData();
    if (isExecFade)
        resourceMgr->ClearForViewChange();
    else
        co_await resourceMgr->ClearForViewChangeAsync();
}

Routine ViewManager::LoadNextView(bool isPreload)
{
    if (nextViewId != eViewId::NONE) {
        Answer<Ref<SceneObject>> original;
        resourceMgr->AddLoadViewId(nextViewId, isPreload, original);
        resourceMgr->StartLoad();
        co_await original;
        nextView = MakeView(*original);
        if (!nextView)
            Log::Error("the screen '" + NameOf(nextViewId) + "' can't be shown: " +
                       (*original ? "its template has no view's class" : "its template can't be used, as said above"));
    }
    if (!nextView)
        nextView = MakeView(Template::Load("view/ViewStandIn"));
    co_await NextFrame();
}

// It sleeps until the old one has gone.
Ref<ViewBase> ViewManager::MakeView(Ref<SceneObject> original)
{
    if (!original || !original->GetComponent<ViewBase>())
        return nullptr;
    // Switched off before it is copied, so that the copy begins switched off as well. EnterView
    // activates the copy, and enables it only just before StartView.
    original->SetActive(false);
    Ref<ViewBase> view = SceneObject::Instantiate(*original, ViewParent)->GetComponent<ViewBase>();
    view->SetEnabled(false);
    // The callbacks do no more than set a flag, so a screen may call them at any moment, even from
    // within StartView or FinishView.
    view->SetViewCallBack(Bind(this, [this] { isViewStarted = true; }), Bind(this, [this] { isViewFinished = true; }));
    return view;
}

Routine ViewManager::EnterView()
{
    // Keeping the view needs one to keep; without a current view the request is passed over and a
    // new one is made.
    if (!isCacheView || !currentView) {
        if (!nextView)
            co_await LoadNextView(false);
        co_await EndOfFrame();   // so that its parts have started before they are drawn
        // nextView is emptied in the same step, or the next ChangeView would destroy the view that
        // is being shown.
        currentView = std::exchange(nextView, nullptr);
        resourceMgr->ResetPreLoadBundleNameListUnloadFlag();
        currentView->SetActive(true);
        if (!currentView->IsAutoSlide())
            viewAnimationMgr->Play(eStartTiming::ON_CHANGE_VIEW__NO_AUTO_SLIDE);
    }
    isCacheView = false;

    bool isArenaTutorial = TutorialState::IsArenaReleaseTutorial() || TutorialState::IsGrandArenaReleaseTutorial();
    // currentViewId is still the old screen here, so the history has to move before the ids do.
    // The very first screen comes from nowhere and adds nothing.
    if (currentViewId != eViewId::NONE)
        viewStack.Move(currentViewId, nextViewId,
                       {isCallChangeViewReturn, TutorialState::IsMainStoryTutorial(), isArenaTutorial});
    // From SHOP to GACHA_TOP, beforeViewId becomes SHOP and currentViewId GACHA_TOP.
    beforeViewId = std::exchange(currentViewId, nextViewId);
    if (footerController) {
        footerController->RestoreEnableByStateSave();
        footerController->SetStatus(DataOf(currentViewId).viewCategory);
        footerController->UpdateNewIcon();
    }
    partsBand->SetActive(DataOf(currentViewId).isUseBand);

    // Cleared before StartView for the same reason as isViewFinished before FinishView.
    isViewStarted = false;
    currentView->SetEnabled(true);
    if (!Call(&ViewBase::StartView))
        isViewStarted = true;
    while (!isViewStarted)
        co_await NextFrame();
    isForceViewChange = false;
}

Routine ViewManager::FadeIn(int number)
{
    if (headerController)
        headerController->SetCampaignIcons();
    Call(&ViewBase::StartFadeIn);
    TellTutorial(eCallPhaseType::VIEW_FADEIN_START);
    // The calls above may have led to another ChangeView. This code then has to end before it uses
    // up isForceFade, which now belongs to the newer change.
    if (number != changeCount)
        co_return;

    // The exchange stands first so that it is carried out every time; behind another operand, ||
    // could skip it and the flag would last into a later change. The screen before counts too, as
    // the cover may have come on its account.
    bool isCovered = std::exchange(isForceFade, false) || DataOf(currentViewId).isShowForceFade ||
                     DataOf(beforeViewId).isShowForceFade || loadingMgr->IsNowLoading();
    if (isCovered) {
        PlayBgm();
        CurPartsBackGround()->DeleteSubTexture();
        Answer<> isUncovered;
        loadingMgr->StartFadeIn(isUncovered);
        co_await isUncovered;
    } else {
        // Runs beside the slides, which don't wait for the music.
        StartRoutine(PlayFadeBgm());
    }
    if (currentView->IsAutoSlide()) {
        backgroundController->SlideIn(currentViewId, beforeViewId);
        viewAnimationMgr->Play(eStartTiming::ON_START_VIEW_SLIDE_IN);
        Call(&ViewBase::StartSlideIn);
        TellTutorial(eCallPhaseType::VIEW_SLIDE_IN);
    }
    if (isCovered)
        TellTutorial(eCallPhaseType::VIEW_FADE_BGM);
    // Also waits for what EnterView has played for a screen without automatic slides.
    co_await viewAnimationMgr->WaitFinish();
}

void ViewManager::Settle(int number)
{
    viewAnimationMgr->DestroySlideInTweenParam(currentViewId);
    isCallChangeViewReturn = false;
    // After a return over several screens, the id noted by ChangeViewReturnId replaces the one
    // that EnterView has set, and is used up.
    if (forceChangeViewID != eViewId::NONE)
        beforeViewId = std::exchange(forceChangeViewID, eViewId::NONE);
    FrameRateUtil::ChangeToDefaultRate();
    OpenMissionNoticeWindow(true);
    Call(&ViewBase::FinishFadeIn);
    TellTutorial(eCallPhaseType::VIEW_FADEIN_FINISH);
    // Going on would lift the block that the newer change has just set, and let touches through in
    // the middle of it.
    if (number != changeCount)   // the screen has left for another one
        return;
    touchMgr->AddTouch(touchScreenCollider, Bind(this, &ViewManager::OnTouchScreen));
    blockLayerMgr->SetBlockLoad(false);
    resourceMgr->RemoveAssetForceTemporary();
}

// An error in a screen must not leave the game covered, or deaf to touches. Answers whether there was none.
bool ViewManager::Call(void (ViewBase::*step)())
{
    // Catches only what is thrown before the step returns. The call is virtual, so the derived
    // screen's own method runs.
    try {
        ((*currentView).*step)();
        return true;
    } catch (const std::exception& error) {
        Log::Error("the screen '" + NameOf(currentViewId) + "' has failed: " + error.what());
        return false;
    }
}

void ViewManager::OnTouchScreen()
{
    if (currentView)
        currentView->OnTouchScreen();
}

void ViewManager::Update()
{
    // The key does nothing while a finger is on the screen.
    if (currentView && Input::IsBackPressed() && Input::Touches().IsEmpty())
        OnBackKey();
}

void ViewManager::OnBackKey()
{
    // The first tutorial switches the key off, except in a battle or a story.
    bool isLedByTutorial = TutorialState::IsStartTutorial() && currentViewId != eViewId::BATTLE &&
                           currentViewId != eViewId::STORY_ADVENTURE;
    bool isKeyOff = isLedByTutorial || TutorialState::FocusButtonExist();
    // The order matters: dialogs are asked only if neither a block nor the tutorial holds the key
    // back, and if they answer true the screen doesn't get it. Buttons that call this method pass
    // the same tests.
    if (blockLayerMgr->IsColliderEnabled() || isKeyOff || dialogMgr->CloseBackKey() || !currentView)
        return;
    if (DataOf(currentViewId).isPlayBackKeySe)
        soundMgr->PlaySe(eSE::SYS_CANCEL);
    currentView->OnBackKey();
}
