// What the player is told when home has appeared: one thing after the other, each when it is due. Each is marked as
// told before the next is looked for, so the search simply begins anew. The last is the character's greeting.
#include "core/Toolbox.h"
#include "core/boot/BootSystem.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/eSystemId.h"
#include "engine/scene/World.h"
#include "modes/coop/session/CoopRequests.h"
#include "modes/coop/session/CoopTempData.h"
#include "modes/rizuzuz/RizuzuzTutorials.h"
#include "network/ApiManager.h"
#include "outgame/birthday/BirthdayDialogs.h"
#include "outgame/home/PartsBanner.h"
#include "outgame/home/PartsContentBanner.h"
#include "outgame/home/PartsHomeIcon.h"
#include "outgame/home/PartsHomeViewRotate.h"
#include "outgame/home/ViewHome.h"
#include "outgame/store/PaymentImpl.h"
#include "outgame/store/StoreDialogs.h"
#include "outgame/tutorial/TutorialManager.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "outgame/web/WebDialogs.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "rules/GachaRecords.h"
#include "rules/QuestUtility.h"
#include "rules/RoomUtil.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"
#include "ui/header/FooterController.h"
#include "ui/header/HeaderController.h"
#include "ui/header/UnlockContentsAnimation.h"
#include "ui/screen/UserNotices.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/PartsStarControl.h"

// Starts the moving parts of the screen first, then picks one path: a tutorial or release takes
// over, an arrival gets the long chain of notices from ArrivalStep, and a return from another
// screen gets the short one.
void ViewHome::FinishFadeIn()
{
    partsHomeViewRotate->Init();
    partsHomeCharacter->StartPlaceNameAnimation();
    partsBanner->StartChangeBanner();
    contentBanner->StartChangeBanner();
    PartsStarControl::StartTiming = World::Current().UnscaledTime();
    StartRoutine(playHomeIconAnimation());
    if (IsTakenOver())
        return;

    eViewId before = viewMgr->BeforeViewId();
    auto temp = TempData::Instance();
    bool isLogin = before == eViewId::LOGING_BONUS || before == eViewId::ANNIVERSARY_LOGIN_BONUS ||
                   before == eViewId::TITLE || before == eViewId::ASSETS_DOWNLOAD;
    // The flag asks for the arrival path even if the player came from another view. It is cleared
    // as it is read, so it works once.
    if (isLogin || std::exchange(temp->IsLoginHomeAccess, false))
        ArrivalStep();
    else
        finishFadeInDefaultAction();
}

// A tutorial has a button of this screen pressed, or another screen presents what is new there.
bool ViewHome::IsTakenOver()
{
    using enum TutorialDefine::SceneID;
    if (TutorialState::IsStartTutorial() || TutorialUtility::CheckAndStartForceExecTutorial(false))
        return true;
    if (TutorialState::IsClanReleaseTutorial()) {
        ReleaseClan();
        return true;
    }
    // Both shop tutorials point at the same icon and differ in their scene id. For the limited
    // shop the icon is first made active, so that there is a button to press.
    bool isLimitedShop = TutorialState::IsLimitedShopReleaseTutorial();
    if (isLimitedShop || TutorialState::IsDungeonCoinGetTutorial()) {
        if (isLimitedShop)
            shopIcon->SetIconActive(true);
        tutorialMgr->SetTutorialButtonInfo(
            {isLimitedShop ? LIMITED_SHOP_RELEASE_SHOP_BUTTON : DUNGEON_COIN_GET_SHOP_BUTTON, shopIcon->Button(),
             Bind(tutorialMgr, [this](TutorialDefine::SceneID) { tutorialMgr->SetTutorialBlockObject(true); })});
        return true;
    }
    return AnnounceRelease();
}

// What has opened is announced on the screen that shows it.
bool ViewHome::AnnounceRelease()
{
    // The first dungeon release goes before the registered content and has its own way: its
    // parameters are set, then the quest map opens.
    if (QuestUtility::IsFirstDungeonRelease()) {
        TutorialUtility::SetDungeonContentReleaseParam();
        viewMgr->ChangeView(eViewId::QUEST_MAP);
        return true;
    }
    eSystemId opened = TutorialUtility::GetRegistReleaseContent();
    eViewId presentation = TutorialUtility::GetReleaseContentStartViewId();
    if (presentation == eViewId::NONE) {
        // Nothing presents this content, so its registration is dropped here. The result is false,
        // and the usual notices follow.
        if (opened == eSystemId::COOP_QUEST || opened == eSystemId::TOWER)   // has been closed again
            saveDataMgr->ClearContentReleaseSystemIds();
        return false;
    }
    // The registered room floor is not open at the present time and its tutorial has not begun:
    // the touch block is lifted and the registration dropped instead of changing the view.
    if (opened == eSystemId::ROOM_3F && saveDataMgr->RoomTutorialStep3F() == 0 &&
        !RoomUtil::IsRoom3FReleased(UserData::Instance()->NowUnixTime())) {
        tutorialMgr->SetTutorialBlockObject(false);
        saveDataMgr->ClearContentReleaseSystemIds();
        return true;
    }
    viewMgr->ChangeView(presentation);
    return true;
}

void ViewHome::ReleaseClan()
{
    // The controller is kept in a member because the animation outlives this call. Only when it
    // ends does the lock vanish and the tutorial get the clan button, so the player can't be led
    // to it while it still looks locked.
    unlockAnimation = std::make_unique<UnlockContentsAnimationController>(sceneObject);
    unlockAnimation->AddItem({clanIcon->Button(), clanIcon->LockIconSprite(), nullptr});
    unlockAnimation->StartAnimation(Bind(this, [this] {
        clanIcon->SetVisibleLockIcon(false);
        tutorialMgr->SetTutorialButtonInfo({TutorialDefine::SceneID::CLAN_RELEASE_CLAN_BUTTON, clanIcon->Button()});
        tutorialMgr->ExecTutorialCommand(TutorialDefine::eCallPhaseType::SPECIFIC);
    }));
}

// An unfinished coop quest is asked about before anything else. The back key can't close that
// question, so it ends in coopResume or cancelCoopResume, and both take the quest out of UserData.
void ViewHome::ArrivalStep()
{
    if (UserData::Instance()->CooperationQuestResume)
        dialogMgr->OpenConfirm(ConstText::Name(eTextId::COOP_WANT_RETURN_TITLE),
                               ConstText::Name(eTextId::COOP_WANT_RETURN_DETAIL), Bind(this, &ViewHome::coopResume),
                               {.onCancel = Bind(this, &ViewHome::cancelCoopResume), .closesOnBackKey = false});
    else if (BootSystem::GetSkipBoot())
        deleteSNSFlag();
    else
        openWebInformation();
}

void ViewHome::coopResume()
{
    // Taking the quest out leaves null behind, so the next arrival doesn't ask again. The local
    // keeps it alive while its ids are copied.
    Shared<CooperationQuestResume> quest = std::exchange(UserData::Instance()->CooperationQuestResume, nullptr);
    // The temporary coop data is made anew, so nothing of an earlier session remains beside the
    // two ids.
    CoopTempData::DeleteInstance();
    CoopTempData::CreateInstance()->LobbyId = quest->LobbyId;
    CoopTempData::Instance()->QuestId = quest->QuestId;
    viewMgr->ChangeView(eViewId::COOP_RESUME);
}

void ViewHome::cancelCoopResume()
{
    Shared<CooperationQuestResume> quest = std::exchange(UserData::Instance()->CooperationQuestResume, nullptr);
    // Tells the server that the player won't resume. The web information waits for the callback of
    // this request.
    apiMgr->AddCoopCheckResumePostParam({.lobbyId = quest->LobbyId, .doResume = 0});
    apiMgr->Exec(Bind(this, &ViewHome::openWebInformation));
}

void ViewHome::openWebInformation()
{
    Dialogs::OpenWebInformation(Bind(this, &ViewHome::afterOpenInformationCallback));
}

// A purchase may still wait in the store for its end. Whatever the store answers first, the player goes on.
void ViewHome::afterOpenInformationCallback()
{
    // Three store callbacks share goOn, and more than one may arrive. The first finds the flag set
    // and clears it; if the product list comes after a timeout, it finds false and does nothing.
    // Without this the chain would run twice.
    isWaitingForStore = true;
    Action<> goOn = Bind(this, [this] {
        if (std::exchange(isWaitingForStore, false))
            executeShowDialogChainProcess();
    });
    Toolbox::PaymentImpl->InitializePayment({.PurchaseSuccessCallback = Bind(this, &ViewHome::OnPurchaseFinished),
                                             .ProductListSucceededCallback = goOn,
                                             .ProductListFailedCallback = goOn,
                                             .TimeoutCallback = goOn});
}

// Home has gone on by then, and something else may be open.
void ViewHome::OnPurchaseFinished(const std::string& productName, int, int)
{
    viewMgr->OpenNoticeWindow(eTextId::DIALOG_PAYMENT_SUCCESS, productName);
}

// Opens at most one notice per call and is handed on as the callback that looks for the next. The
// order of the branches is the order of importance. A branch whose condition stayed true after its
// callback would open the same notice again and again.
void ViewHome::executeShowDialogChainProcess()
{
    Action<> goOn = Bind(this, &ViewHome::executeShowDialogChainProcess);
    // May be null, hence the check before IsExchange.
    const Shared<GachaCeilingPointInfo>& points = UserData::Instance()->CeilingPointInfo;
    if (StartsTutorial())
        return;
    if (UserUtil::IsReleaseDailyJewelPackAlert())
        openDailyJewelPackExpiredDialog();
    else if (isBirthDayInputEnable())
        openBirthDayInput(goOn);
    else if (isBirthDayTutorialEnable())
        startBirthDayTutorial(goOn);
    else if (isDispExchangeAnnounce && points && points->IsExchange())
        openGachaExchangeInfoDialog();
    else
        fadeInEndLastExecuteCallback();
}

// Whoever comes back from elsewhere is told less.
void ViewHome::finishFadeInDefaultAction()
{
    Action<> goOn = Bind(this, &ViewHome::finishFadeInDefaultAction);
    if (StartsTutorial())
        return;
    if (isBirthDayInputEnable())
        openBirthDayInput(goOn);
    else if (isBirthDayTutorialEnable())
        startBirthDayTutorial(goOn);
    else
        finishFadeInEndAction();
}

void ViewHome::finishFadeInEndAction()
{
    Action<> last = Bind(this, &ViewHome::fadeInEndLastExecuteCallback);
    // The callback is taken out as it is read, so it runs for one return only. It receives the
    // last step and has to call it for the greeting to come.
    if (auto afterStory = std::exchange(TempData::Instance()->EventTeaserStoryReturnCallback, nullptr))
        afterStory(last);
    else
        last();
}

// About the missions on the second day, or about the quests of an event. These take over.
bool ViewHome::StartsTutorial()
{
    if (saveDataMgr->ReserveTutorialLogin2DayExec()) {
        TutorialUtility::StartLogin2DayTutorial(missonIcon->Button());
        return true;
    }
    if (!RizuzuzUtility::IsQuestOpenTutorialEnable())
        return false;
    RizuzuzUtility::StartQuestOpenTutorial();
    return true;
}

// The birthday is asked for once; later it can be told on the profile.
bool ViewHome::isBirthDayInputEnable() const
{
    return UserData::Instance()->IsBirthDayInputPossible() && !saveDataMgr->UserBirthdayFirstInputHome();
}

void ViewHome::openBirthDayInput(const Action<>& callback)
{
    // The flag is set before the callback, since the callback searches from the top and would
    // otherwise open this dialog again. The callback is captured by value because the dialog
    // outlasts this call.
    auto onEnd = [this, callback] {
        saveDataMgr->SetUserBirthdayFirstInputHome(true);
        callback();
    };
    Dialogs::OpenBirthDayInputDialog(Bind(this,
                                          [this, onEnd] {
                                              // If the birthday just entered has its voices
                                              // enabled now, the character must be updated before
                                              // it greets. playHomeCharacterVoice reads this flag.
                                              isHomeCharacterUpdate = UserData::Instance()->IsBirthDayVoiceEnable();
                                              onEnd();
                                          }),
                                     Bind(this, onEnd));
}

// As the chain starts over after the input dialog, a birthday entered a moment ago can lead
// straight to this tutorial.
bool ViewHome::isBirthDayTutorialEnable() const
{
    return !saveDataMgr->TutorialBirthDay() && UserData::Instance()->IsBirthDayVoiceEnable();
}

void ViewHome::startBirthDayTutorial(const Action<>& callback)
{
    // Marked before the start, so the callback at the end finds it done and moves on to the next
    // notice.
    saveDataMgr->SetTutorialBirthDay(true);
    tutorialMgr->BirthDayTutorialEntry(TutorialDefine::CommonTutorialStep::START, callback);
    tutorialMgr->ExecTutorialCommand(TutorialDefine::eCallPhaseType::SPECIFIC);
}

// Two buttons: the left one closes, and either way the player goes on.
void ViewHome::OpenNotice(eTextId title, const std::string& text, eTextId right, Action<> onClose, Action<> onRight)
{
    auto param = MakeShared<ParamDialogBulkConfirm>(eDialogSize::Small);
    param->SetTitle(title);
    param->SetBlank(ParamDialogBulkConfirm::MIDIUM);
    param->SetBlank(ParamDialogBulkConfirm::SMALL);
    param->SetText(text);
    param->SetTwoButtonParam(eTextId::CLOSE, std::move(onClose), right, std::move(onRight));
    dialogMgr->OpenSmallCommon(eDialogId::BULK_CONFIRM_SMALL, param);
}

void ViewHome::openDailyJewelPackExpiredDialog()
{
    auto user = UserData::Instance();
    bool isEarly = UserUtil::GetSeasonPackAlertType() == UserUtil::eSeasonPackAlertType::ExpireAlertEarly;
    int64_t left = std::max<int64_t>(0, UserUtil::GetDailyJewelPackExpiredUnixTime() - user->NowUnixTime());
    // Rounds up to whole days: with 90000 seconds left and days of 86400 it shows 2, and with
    // exactly 86400 it shows 1. Time already past was raised to 0 above.
    int64_t days = (left + TimeUtil::DAY_SECOND - 1) / TimeUtil::DAY_SECOND;

    // Clears the alert and both retained values before the chain resumes. Closing the notice calls
    // it directly, while the other button passes it to the jewel store.
    Action<> goOn = Bind(this, [this, user] {
        user->DailyJewelAlert = 0;
        TempData::Instance()->RetainDailyJewelAlert = 0;
        TempData::Instance()->RetainDailyJewelPackExpiredUnixTime = 0;
        executeShowDialogChainProcess();
    });
    OpenNotice(isEarly ? eTextId::DAILY_JEWELPACK_PERIOD_NOTIFICATION_TITLE
                       : eTextId::DAILY_JEWELPACK_EXPIRED_NOTIFICATION_TITLE,
               isEarly ? ConstText::Format(eTextId::DAILY_JEWELPACK_PERIOD_NOTIFICATION_TEXT, days)
                       : ConstText::Name(eTextId::DAILY_JEWELPACK_EXPIRED_NOTIFICATION_TEXT),
               eTextId::GOTO_JEWELPACK_PURCHASE, goOn, Bind(this, [goOn] { Dialogs::OpenJewelStore(goOn); }));
}

void ViewHome::openGachaExchangeInfoDialog()
{
    // Cleared before the dialog opens, so the chain skips this branch when closing the notice
    // brings it back.
    isDispExchangeAnnounce = false;
    auto user = UserData::Instance();
    OpenNotice(
        eTextId::DIALOG_GACHA_EXCHANGE_CONFIRM_TITLE,
        ConstText::Format(eTextId::DIALOG_GACHA_EXCHANGE_ANNOUNCE_TO_VIEWHOME_TEXT, user->CeilingPointInfo->MaxPoint),
        eTextId::GACHA_RESULT_EXCHANGE_BUTTON_TEXT, Bind(this, &ViewHome::executeShowDialogChainProcess),
        Bind(footerInstance, &FooterController::CallTouchIconAction, eViewCategory::GACHA));
    // Written as soon as the dialog is opened, whichever button is pressed later. The time stored
    // is that of the next day.
    saveDataMgr->SetGachaExchangeAnnounceDatetime(user->TimeData.GetNextDayTime().ToString("yyyy/MM/dd HH:mm:ss"));
    saveDataMgr->Save();
}

void ViewHome::fadeInEndLastExecuteCallback()
{
    // The greeting waits for the maintenance announcement to call back, and then for the delay, so
    // the voice doesn't start while that step is still going on.
    UserUtil::OpenMaintenanceAnnounceDialog(Bind(this, [this] {
        StartRoutine(Timer(AUTO_VOICE_CALL_TIME, Bind(this, &ViewHome::playHomeCharacterVoice)));
    }));
}

// On the player's birthday the character has other things to say.
void ViewHome::playHomeCharacterVoice()
{
    // Reading the flag also clears it: UpdateParty replaces the plain PlayVoice once after a
    // birthday was entered, and later greetings go the usual way.
    if (std::exchange(isHomeCharacterUpdate, false))
        partsHomeCharacter->UpdateParty(false);
    else
        partsHomeCharacter->PlayVoice();
}
