// What the view manager passes on, and what stays on the screen while the views change.
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/TutorialDefine.h"
#include "engine/input/BoxCollider.h"
#include "engine/render/Camera.h"
#include "engine/ui/UIRoot.h"
#include "player/PlayerEvents.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/boot/SoftwareReset.h"
#include "ui/dialog/DialogManager.h"
#include "ui/figure/PartsNaviCharacter.h"
#include "ui/header/FooterController.h"
#include "ui/header/HeaderController.h"
#include "ui/screen/LayerDefine.h"
#include "ui/screen/MissionNoticeWindowBase.h"
#include "ui/screen/PartsBand.h"
#include "ui/screen/PartsNoticeWindow.h"
#include "ui/screen/ScreenWrapper.h"
#include "ui/screen/ViewBackgroundController.h"
#include "ui/screen/ViewBase.h"
#include "ui/screen/ViewManager.h"
#include "ui/setting/LocalPushManager.h"

// Only formats the text; whether a window is there to show it is left to the overload below.
void ViewManager::OpenNotice(eTextId text, const FormatArguments& arguments)
{
    OpenNotice(ConstText::FormatWith(text, arguments));
}

void ViewManager::OpenNotice(const std::string& text)
{
    // With no window yet the text is dropped, not kept for later, so CreateNoticeWindow has to run
    // before the first notice that matters.
    if (partsNoticeWindow)
        partsNoticeWindow->OpenWindow(text);
}

void ViewManager::OpenMissionNoticeWindow(bool isViewCheck)
{
    if (partsMissionNoticeWindow)
        partsMissionNoticeWindow->Open(isViewCheck);
}

void ViewManager::CancelOpenMissionNoticeWindow()
{
    if (partsMissionNoticeWindow)
        partsMissionNoticeWindow->CancelOpen();
}

bool ViewManager::IsMissionNoticePermission() const { return ViewDefine::viewDataDic[currentViewId].isMissionNotice; }

void ViewManager::ShowDialogDateChanged()
{
    // Nothing has been reset when this method returns: the steps stand in the callback handed to
    // the dialog. Their order counts. The navigator and the user's data are prepared first, then
    // the dialogs are closed, and the restart comes last because it ends what the others work on.
    dialogMgr->OpenFrontSubmit(DialogSubmit::eType::DATE_IS_CHANGED, Bind(this, [this] {
                                   InitializeNaviCharaParam();
                                   UserData::Instance()->PreNextDayResetSetting();
                                   dialogMgr->CloseAll();
                                   SoftwareReset::exec();
                               }));
}

void ViewManager::ShowDialogInputProhibitedText()
{
    dialogMgr->OpenSubmit(ConstText::Name(eTextId::CRITICAL_ERROR_TITLE), ConstText::Name(eTextId::ERROR_PROHIBITED));
}

// The device's reminders go by the player, too.
void ViewManager::OnPlayerChange(PlayerEvents::eChange change)
{
    using enum PlayerEvents::eChange;
    auto reminders = LocalPushManager::Instance();
    // Each case returns by itself and there is no default, so a change without a case here is
    // passed over silently.
    switch (change) {
    case CURRENCY:
        return NotifyChangeUserGameCurrency();
    case JEWEL:
        return NotifyChangeJewel();
    case TEAM_LEVEL:
        return NotifyChangeTeamLevel();
    case PRESENT_ADDED:
        return NotifyChangePresentCount();
    // This one refreshes the footer's icons and doesn't reach the view; PRESENT_ADDED above is the
    // one that goes to the view, through NotifyChangePresentCount.
    case PRESENT_COUNT:
        if (footerController)
            footerController->UpdateFooterNoticeIconAll();
        return;
    case STORY:
        if (footerController)
            footerController->UpdateFooterNoticeIcon(eViewCategory::STORY);
        return;
    case FREE_GACHA:
        if (footerController)
            footerController->UpdateFooterNoticeIcon(eViewCategory::GACHA);
        return;
    // The header is told directly here, and the reminder for full stamina is requested anew since
    // it depends on the value that has just changed.
    case STAMINA:
        if (headerController)
            headerController->NotifyStamina();
        reminders->RequestLocalNotification(eLocalPushType::STAMINA_MAX);
        return;
    case FAVORITE:
        reminders->RequestLocalNotificationsFromCache();
        return;
    }
}

// The view comes first, then the dialogs, then the header. View and header may be missing and are
// checked; the dialog manager isn't, so it must be set before any change is passed on.
void ViewManager::NotifyChangeUserGameCurrency()
{
    if (currentView)
        currentView->NotifyChangeUserGameCurrency();
    dialogMgr->NotifyChangeUserGameCurrency();
    if (headerController)
        headerController->NotifyChangeUserGameCurrency();
}

void ViewManager::NotifyChangeTeamLevel()
{
    if (currentView)
        currentView->NotifyChangeTeamLevel();
    dialogMgr->NotifyChangeTeamLevel();
    if (headerController)
        headerController->NotifyChangeTeamLevel();
    // The footer gets no message of its own about the level; instead the locks of its icons are
    // checked again.
    if (footerController)
        footerController->CheckFooterIconLockedFlag(false);
}

// Leaves the header out, unlike the methods for jewels and team level: for stamina OnPlayerChange
// tells the header itself.
void ViewManager::NotifyChangeStamina()
{
    if (currentView)
        currentView->NotifyChangeStamina();
    dialogMgr->NotifyChangeStamina();
}

void ViewManager::NotifyChangeJewel()
{
    if (currentView)
        currentView->NotifyChangeJewel();
    dialogMgr->NotifyChangeJewel();
    if (headerController)
        headerController->NotifyChangeJewel();
}

// Goes to the current view alone; neither dialogs nor header hear of it from here.
void ViewManager::NotifyChangeMissionInfo()
{
    if (currentView)
        currentView->NotifyChangeMissionInfo();
}

void ViewManager::NotifyChangePresentCount()
{
    if (currentView)
        currentView->NotifyChangePresentCount();
}

// The count is handed on as the caller gives it; without a current view the message is lost.
void ViewManager::NotifyDialogOpen(int countVisibleDialog)
{
    if (currentView)
        currentView->NotifyDialogOpen(countVisibleDialog);
}

void ViewManager::NotifyDialogClose(int countVisibleDialog)
{
    if (currentView)
        currentView->NotifyDialogClose(countVisibleDialog);
}

void ViewManager::NotifyDialogFinishShow()
{
    if (currentView)
        currentView->NotifyDialogFinishShow();
    // Told after the view, so a tutorial step that starts now finds the view's own reaction done.
    // It is told even when there is no view.
    TellTutorial(TutorialDefine::eCallPhaseType::DIALOG_FINISH_SHOW);
}

void ViewManager::NotifyDialogStartHide(int countVisibleDialog)
{
    if (currentView)
        currentView->NotifyDialogStartHide(countVisibleDialog);
}

void ViewManager::NotifyDialogFinishHide()
{
    if (currentView)
        currentView->NotifyDialogFinishHide();
    TellTutorial(TutorialDefine::eCallPhaseType::DIALOG_FINISH_HIDE);
}

// Without a footer the mark is dropped, and a footer made later doesn't learn of it from here.
void ViewManager::NotifyFooterButton(eViewCategory category, bool hasNotice)
{
    if (footerController)
        footerController->SetFooterNoticeIcon(category, hasNotice);
}

void ViewManager::NotifyNewFooterButton(eViewCategory category, bool isNew)
{
    if (footerController)
        footerController->SetFooterNewIcon(category, isNew);
}

void ViewManager::ChangeMovie(eMovieType type, int64_t id, float fadeTime, Action<> startCallback,
                              Action<> finishCallback, int64_t index)
{
    // Mind the order: the index comes last in this method but third in the controller's. Both
    // callbacks are moved on and are spent after this call.
    backgroundController->ChangeMovie(type, id, index, fadeTime, std::move(startCallback), std::move(finishCallback));
}

void ViewManager::StopMovie() { backgroundController->StopMovie(); }
Ref<PartsBackGround> ViewManager::CurPartsBackGround() const { return backgroundController->CurPartsBackground(); }
Ref<PartsNaviCharacter> ViewManager::NaviCharacter() const { return backgroundController->NaviCharacter(); }
Ref<PartsUnitSkeleton> ViewManager::UnitSkeleton() const { return backgroundController->UnitSkeleton(); }
// Sets the comment to NONE, which leaves the navigator without one. The date change above uses it
// before the restart.
void ViewManager::InitializeNaviCharaParam() { backgroundController->SetNaviCharaParam(eNaviComment::NONE); }
void ViewManager::PlayNaviVoice() { backgroundController->PlayNaviVoice(currentViewId); }
void ViewManager::StopNaviVoice() { backgroundController->StopNaviVoice(); }

void ViewManager::SetEnableNaviCharacterAnchor(bool enable)
{
    // The background may have no navigator at the moment; then the call does nothing.
    if (NaviCharacter())
        NaviCharacter()->SetEnableAnchor(enable);
}

void ViewManager::CreateNoticeWindow()
{
    // An existing window is kept, so this may be called on its own before CreateResidentObjects,
    // which calls it again.
    if (partsNoticeWindow)
        return;
    partsNoticeWindow = resourceMgr->InstantiateAndGetComponent<PartsNoticeWindow>(eResourceId::PARTS_NOTICE_WINDOW,
                                                                                   noticeWindowParent);
    partsNoticeWindow->sceneObject->ChangeChildObjectLayer(LayerDefine::LAYER_DIALOG);   // over dialogs, too
    // Inactive from the start, so that an empty window isn't seen before the first notice.
    partsNoticeWindow->SetActive(false);
}

void ViewManager::CreateResidentObjects()
{
    // The flag is set before anything is made, so a second call, even one from within the creation
    // below, returns at once. Only DestroyResidentObjects clears it.
    if (std::exchange(hasResidentObjects, true))
        return;
    headerController = resourceMgr->InstantiateAndGetComponent<HeaderController>(eResourceId::PARTS_HEADER, viewArea);
    footerController = resourceMgr->InstantiateAndGetComponent<FooterController>(eResourceId::PARTS_FOOTER, viewArea);
    partsMissionNoticeWindow = resourceMgr->InstantiateAndGetComponent<MissionNoticeWindowBase>(
        eResourceId::PARTS_MISSION_NOTIFICATION, missionNoticeWindowParent);
    backgroundController->InstantiateParts(viewArea);
    CreateNoticeWindow();
    if (headerController) {
        headerController->Init();
        // The header's button takes the same way as OnBackKey, so an open dialog or a view answers
        // both alike.
        headerController->SetClickBackButton(Bind(this, &ViewManager::OnBackKey));
    }
    if (footerController) {
        footerController->Init();
        // A view may be current already when the parts are made. The footer is given that view's
        // category, after Init, as its starting state.
        footerController->SetStatus(ViewDefine::viewDataDic[currentViewId].viewCategory);
    }
    // Last, because the view adjusts header and footer, and both have to exist and be initialized
    // by then.
    if (currentView)
        currentView->HeaderAndFooterSetting();
}

// A template because the parts are of different component types. It destroys the whole scene
// object, not just the component, and passes over a part that was never made.
template <class Part>
static void DestroyPart(const Ref<Part>& part)
{
    if (part)
        part->sceneObject->Destroy();
}

void ViewManager::DestroyResidentObjects()
{
    // Cleared so that the next CreateResidentObjects builds the parts again instead of returning
    // early.
    hasResidentObjects = false;
    DestroyPart(headerController);
    DestroyPart(footerController);
    DestroyPart(partsMissionNoticeWindow);
    DestroyPart(partsNoticeWindow);
    backgroundController->DestroyParts();
}

float ViewManager::ActiveScreenWidth() const { return UIRoot::ActiveWidth(); }
float ViewManager::ActiveScreenHeight() const { return UIRoot::ActiveHeight(); }

float ViewManager::ActiveScreenWidthInUIRoot() const
{
    // The rate converts between the safe area's scale and that of the UI root: with a width of
    // 1000 and a rate of 1.1 the result is 1100.
    return ActiveScreenWidth() * ScreenWrapper::GetRestoreUiSafeAreaRate();
}

float ViewManager::ActiveScreenHeightInUIRoot() const
{
    return ActiveScreenHeight() * ScreenWrapper::GetRestoreUiSafeAreaRate();
}

// Half of the height that a picture of the base ratio, fitted to the width, would leave free, as a
// negative offset. With a base ratio of 1.5 and a screen of 1200 by 1000, the ratio is 1.2,
// missing is 1.2 / 1.5 - 1 = -0.2, and the offset 1000 * -0.2 / 2 = -100. On a screen as wide as
// the base or wider, min makes it 0. The height divides, so it must not be 0.
float ViewManager::CharacterOffsetY() const
{
    float height = ActiveScreenHeight();
    float missing = ActiveScreenWidth() / height / ViewDefine::BASE_GAME_SCREEN_ASPECT_RATIO - 1;
    return height * std::min(missing, 0.0f) / 2;
}

void ViewManager::ShowBand(bool show) { partsBand->SetActive(show); }
void ViewManager::FadeInBand(float seconds) { partsBand->StartFadeIn(seconds); }
void ViewManager::FadeOutBand(float seconds) { partsBand->StartFadeOut(seconds); }
void ViewManager::SetIsEnableTouchCollider(bool enable) { touchScreenCollider->SetEnabled(enable); }
bool ViewManager::IsEnableTouchCollider() const { return touchScreenCollider->IsEnabled(); }
void ViewManager::ChangeCameraCullingMask(int mask) { curCamera->cullingMask = mask; }

void ViewManager::ChangeDefaultCameraCullingMask()
{
    // The mask has one bit for each layer drawn: layer number 5 would give 1 << 5 = 32. The shift
    // binds tighter than the |, so no parentheses are needed. LAYER_DIALOG, where the notice
    // window lies, isn't among them.
    ChangeCameraCullingMask(1 << LayerDefine::LAYER_DEFAULT | 1 << LayerDefine::LAYER_UI);
}

void ViewManager::SetInVisibleAll()
{
    // The view is switched off through its own method before the manager's object goes inactive.
    if (currentView)
        currentView->SetInActiveAll();
    SetActive(false);
}
