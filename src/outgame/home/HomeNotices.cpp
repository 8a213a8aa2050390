// What the player is told when home has appeared: one thing after the other, each when it is due. Each is marked as
// told before the next is looked for, so the search simply begins anew. The last is the character's greeting.
#include "core/Toolbox.h"
#include "core/boot/BootSystem.h"
#include "core/save/SaveDataManager.h"
#include "data/player/TempData.h"
#include "data/player/UserData.h"
#include "data/player/UserUtil.h"
#include "outgame/gacha/GachaRecords.h"
#include "outgame/home/HomeQuestions.h"
#include "outgame/home/PartsBanner.h"
#include "outgame/home/PartsContentBanner.h"
#include "outgame/home/PartsHomeViewRotate.h"
#include "outgame/home/ViewHome.h"
#include "ui/dialog/DialogManager.h"
#include "ui/header/FooterController.h"
#include "ui/screen/ViewManager.h"
#include "ui/text/ConstText.h"
#include "ui/text/TextId.h"
#include "ui/util/ExtensionMethods.h"

void ViewHome::FinishFadeIn()
{
    partsHomeViewRotate->Init();
    partsBanner->StartChangeBanner();
    contentBanner->StartChangeBanner();
    StartRoutine(playHomeIconAnimation());

    eViewId before = viewMgr->BeforeViewId();
    auto temp = TempData::Instance();
    bool isLogin = before == eViewId::LOGING_BONUS || before == eViewId::ANNIVERSARY_LOGIN_BONUS ||
                   before == eViewId::TITLE || before == eViewId::ASSETS_DOWNLOAD;
    if (isLogin || std::exchange(temp->IsLoginHomeAccess, false))
        ArrivalStep();
    else
        finishFadeInDefaultAction();
}

void ViewHome::ArrivalStep()
{
    if (UserData::Instance()->CooperationQuestResume)
        dialogMgr->OpenConfirm(ConstText::Name(eTextId::COOP_WANT_RETURN_TITLE),
                               ConstText::Name(eTextId::COOP_WANT_RETURN_DETAIL), Bind(this, &ViewHome::coopResume),
                               {.onCancel = Bind(this, &ViewHome::cancelCoopResume), .closesOnBackKey = false});
    else if (BootSystem::GetSkipBoot())
        Toolbox::BootSystem->SetSkipBoot(false);
    else
        openWebInformation();
}

void ViewHome::coopResume()
{
    UserData::Instance()->CooperationQuestResume = nullptr;
    viewMgr->ChangeView(eViewId::COOP_RESUME);
}

void ViewHome::cancelCoopResume()
{
    UserData::Instance()->CooperationQuestResume = nullptr;
    openWebInformation();
}

void ViewHome::openWebInformation()
{
    dialogMgr->OpenWebInformation(Bind(this, &ViewHome::executeShowDialogChainProcess));
}

void ViewHome::executeShowDialogChainProcess()
{
    const Shared<GachaCeilingPointInfo>& points = UserData::Instance()->CeilingPointInfo;
    bool canExchange = points && points->MaxPoint > 0 && points->CurrentPoint >= points->MaxPoint;
    if (UserUtil::IsReleaseDailyJewelPackAlert())
        openDailyJewelPackExpiredDialog();
    else if (isDispExchangeAnnounce && canExchange)
        openGachaExchangeInfoDialog();
    else
        fadeInEndLastExecuteCallback();
}

// Whoever comes back from elsewhere is told less.
void ViewHome::finishFadeInDefaultAction() { finishFadeInEndAction(); }

void ViewHome::finishFadeInEndAction()
{
    Action<> story = std::exchange(TempData::Instance()->EventTeaserStoryReturnCallback, nullptr);
    story();
    fadeInEndLastExecuteCallback();
}

void ViewHome::openDailyJewelPackExpiredDialog()
{
    auto user = UserData::Instance();
    bool isEarly = UserUtil::GetSeasonPackAlertType() == UserUtil::eSeasonPackAlertType::ExpireAlertEarly;
    int64_t left = std::max<int64_t>(0, UserUtil::GetDailyJewelPackExpiredUnixTime() - user->NowUnixTime());
    int64_t days = (left + TimeUtil::DAY_SECOND - 1) / TimeUtil::DAY_SECOND;
    std::string title = ConstText::Name(isEarly ? eTextId::DAILY_JEWELPACK_PERIOD_NOTIFICATION_TITLE
                                                : eTextId::DAILY_JEWELPACK_EXPIRED_NOTIFICATION_TITLE);
    std::string text = isEarly ? ConstText::Format(eTextId::DAILY_JEWELPACK_PERIOD_NOTIFICATION_TEXT, days)
                               : ConstText::Name(eTextId::DAILY_JEWELPACK_EXPIRED_NOTIFICATION_TEXT);

    user->DailyJewelAlert = 0;
    TempData::Instance()->RetainDailyJewelAlert = 0;
    TempData::Instance()->RetainDailyJewelPackExpiredUnixTime = 0;
    Action<> goOn = Bind(this, &ViewHome::executeShowDialogChainProcess);
    dialogMgr->OpenConfirm(title, text, Bind(this, [goOn] { HomeQuestions::OpenChargesJewel(goOn); }),
                           {.okText = ConstText::Name(eTextId::GOTO_JEWELPACK_PURCHASE),
                            .cancelText = ConstText::Name(eTextId::CLOSE),
                            .onCancel = goOn});
}

void ViewHome::openGachaExchangeInfoDialog()
{
    isDispExchangeAnnounce = false;
    auto user = UserData::Instance();
    Action<> toGacha = Bind(this, [this] { footerInstance->CallTouchIconAction(eViewCategory::GACHA); });
    dialogMgr->OpenConfirm(
        ConstText::Name(eTextId::DIALOG_GACHA_EXCHANGE_CONFIRM_TITLE),
        ConstText::Format(eTextId::DIALOG_GACHA_EXCHANGE_ANNOUNCE_TO_VIEWHOME_TEXT, user->CeilingPointInfo->MaxPoint),
        toGacha,
        {.okText = ConstText::Name(eTextId::GACHA_RESULT_EXCHANGE_BUTTON_TEXT),
         .cancelText = ConstText::Name(eTextId::CLOSE),
         .onCancel = Bind(this, &ViewHome::executeShowDialogChainProcess)});
    saveDataMgr->SetGachaExchangeAnnounceDatetime(user->TimeData.GetNextDayTime().ToString("yyyy/MM/dd HH:mm:ss"));
    saveDataMgr->Save();
}

void ViewHome::fadeInEndLastExecuteCallback()
{
    Action<> greet = Bind(partsHomeCharacter, &PartsHomeCharacter::PlayVoice);
    UserUtil::OpenMaintenanceAnnounceDialog(
        Bind(this, [this, greet] { StartRoutine(Timer(AUTO_VOICE_CALL_TIME, greet)); }));
}
