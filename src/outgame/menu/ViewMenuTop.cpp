/*
 * Connects the menu's buttons and closes the gaps left by those that a player lacks. StartView
 * decides which buttons are visible before PlaceOptionalButtons moves them. The way to the
 * achievements is the longest: the mission counts are sent to the server, the earned achievements
 * are reported, and the platform's list is opened. As the player may sign in or out there, the
 * state is read again when the application resumes.
 */
#include "outgame/menu/ViewMenuTop.h"

#include "core/Toolbox.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "engine/app/LaunchSettings.h"
#include "engine/ui/UISprite.h"
#include "network/ApiManager.h"
#include "outgame/account/AccountDialogs.h"
#include "outgame/account/AccountLink.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/mission/AchievementImpl.h"
#include "outgame/mission/MissionRequests.h"
#include "outgame/support/SupportDialogs.h"
#include "outgame/web/WebDialogs.h"
#include "outgame/web/WebViewManager.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "ui/boot/SoftwareReset.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/UserNotices.h"
#include "ui/screen/ViewManager.h"
#include "ui/setting/PartsDialogSystemSetting.h"
#include "ui/setting/SettingDialogs.h"
#include "ui/widget/CustomUIButton.h"

FIELDS_ON(ViewBase, ViewMenuTop, shopButton, itemButton, albumButton, profileButton, supportButton, helpButton,
          systemButton, titleButton, cartoonButton, dataTransferButton, accountTransferButton, performanceButton,
          emblemButton, buttonPositionList, emblemNewIcon, debugButton)

static LaunchSetting<bool> hasDebugMenu("debug-menu", false, "the menu has a button for developers");

void ViewMenuTop::AddLaunchSettings() { LaunchSettings::Add(hasDebugMenu); }

void ViewMenuTop::StartView()
{
    // The view is captured by value, because the handler runs long after this call has returned.
    auto leadTo = [this](Ref<CustomUIButton> button, eViewId view) {
        button->onClick = {Bind(this, [this, view] { viewMgr->ChangeView(view); })};
    };
    leadTo(shopButton, eViewId::MENU_JEWEL_STORE);
    leadTo(itemButton, eViewId::MENU_ITEM_LIST);
    leadTo(albumButton, eViewId::MENU_ALBUM_TOP);
    leadTo(profileButton, eViewId::MENU_PLAYER_PROFILE);
    cartoonButton->onClick = {&ViewUtil::ChangeCartoon};
    emblemButton->onClick = {Bind(this, &ViewMenuTop::onClickEmblem)};
    systemButton->onClick = {Bind(this, [] { Dialogs::OpenSystemSettingDialog(eSystemSettingTab::CONFIG); })};
    supportButton->onClick = {Bind(this, [] { Dialogs::OpenSupport(); })};
    helpButton->onClick = {Bind(this, [] { Dialogs::OpenWebView(eUrlId::HELP_MENU); })};
    titleButton->onClick = {Bind(this, &ViewMenuTop::onClickTitle)};
    dataTransferButton->onClick = {&AccountLink::OpenDataTransfer};
    accountTransferButton->onClick = {&AccountLink::OpenAccountLinkWarning};
    performanceButton->onClick = {Bind(this, &ViewMenuTop::onClickAchievement)};

    debugButton->onClick = {&Dialogs::OpenMessageTest};
    // The button is connected in any case and merely hidden without the launch setting.
    debugButton->SetActive(*hasDebugMenu);
    cartoonButton->SetActive(UserData::Instance()->IsCartoonOpenSP);
    emblemButton->SetActive(UserUtil::IsReleaseEmblem());
    emblemNewIcon->SetActive(saveDataMgr->IsAppearMenuEmblemNewIcon());
    // Reads which buttons are active, so it has to follow the SetActive calls above; earlier, it
    // would leave places for hidden ones.
    PlaceOptionalButtons();
    callbackStartView();
}

void ViewMenuTop::PlaceOptionalButtons()
{
    // Counts visible buttons only, in the order of the list below. With neither cartoon nor
    // emblem, data transfer, account transfer and performance get places 0, 1 and 2. With all five
    // visible, buttonPositionList needs five entries.
    int place = 0;
    for (const auto& button :
         {cartoonButton, dataTransferButton, accountTransferButton, performanceButton, emblemButton})
        if (button->sceneObject->IsActiveSelf()) {
            button->sceneObject->SetParent(buttonPositionList[place++], false);
            // The button still has the offset from its former parent; resetting it puts the button
            // right on its new place.
            button->sceneObject->InitTransform();
        }
}

void ViewMenuTop::FinishFadeIn()
{
    // The maintenance notice is opened from the first dialog's callback, so that the two don't
    // compete for the screen.
    Dialogs::OpenFirstSettingEnableFavoriteCharaPushNotifyDialog(
        Bind(this, [] { UserUtil::OpenMaintenanceAnnounceDialog(nullptr); }));
}

void ViewMenuTop::onClickEmblem()
{
    // The mark for something new goes out with the first visit, and is saved before the view
    // changes so that it stays out.
    saveDataMgr->SetIsAppearMenuEmblemNewIcon(false);
    saveDataMgr->Save();
    viewMgr->ChangeView(eViewId::MENU_EMBLEM);
}

void ViewMenuTop::onClickTitle()
{
    // The reset runs only from the confirmation's callback; until then the menu stays as it is.
    dialogMgr->OpenConfirm(DialogConfirm::eType::RETURN_TITLE, Bind(this, [] {
        SoftwareReset::setAction();
        SoftwareReset::exec();
    }));
}

// What he has earned meanwhile is counted first.
void ViewMenuTop::onClickAchievement()
{
    // The handler below holds this shared pointer, so the data it resets is the same that was
    // sent, even if UserData gets another by then.
    Shared<MissionData> missions = UserData::Instance()->UsualMissionData;
    apiMgr->AddMissionIndexPostParam(
        {missions->GetMissionRequestFlag()},
        Bind(this, [missions](const MissionIndexReceiveParam&) { missions->ResetMissionRequestFlag(); }));
    apiMgr->Exec(Bind(this, [this] {
        auto achievements = AchievementImpl::Instance();
        // The id 0 adds no mission; the call just reports those already remembered.
        achievements->RegistoryAchivementToSavedata(true, 0);
        // Tells CheckSignInOut that the next return to the application may come from the
        // platform's list.
        isAchievementOn = true;
        achievements->ShowAchievements(Bind(this, [this](bool isSignedIn) {
            if (!isSignedIn)
                dialogMgr->OpenSubmit(ConstText::Name(eTextId::SERVER_ERROR_0002),
                                      ConstText::Format(eTextId::SOCIAL_NO_RESPONSE,
                                                        SocialServiceUtility::GetSocialServiceName()));
        }));
    }));
}

void ViewMenuTop::OnApplicationPause(bool isPaused)
{
    // Only the return matters, as the player can have signed in or out while the application was
    // paused.
    if (isPaused)
        return;
    // A quick second return replaces the check that still waits, so at most one is under way.
    StopRoutine(signInCheck);
    signInCheck = StartRoutine(CheckSignInOut());
}

Routine ViewMenuTop::CheckSignInOut()
{
    // Leaves the platform's service half a second to settle before its state is read.
    co_await Seconds(0.5f);
    // The exchange clears the mark while reading it, so one visit leads to one update, and other
    // pauses leave the saved login as it is.
    if (std::exchange(isAchievementOn, false))
        saveDataMgr->SetSnsAccountLogin(Toolbox::SocialServiceUtility->IsLoggedIn());
}
