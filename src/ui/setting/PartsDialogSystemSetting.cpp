/*
 * Shows the system settings on four pages and stores them when the dialog closes. The ROWS table
 * ties each toggle to a way of reading and storing its setting, and the loops in InitializeParam,
 * StartHide and StoreAndRestart go through it. Until closing, a choice lives only in its toggle,
 * while OnChosen keeps the warnings and the room's notification toggles in step. StartHide stores
 * the rows without a visible warning; the others wait for the player's consent, after which
 * StoreAndRestart stores them and restarts the game.
 */
#include "ui/setting/PartsDialogSystemSetting.h"

#include "core/device/QualityManager.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/ClanRecords.h"
#include "data/SystemSettingDefine.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UITable.h"
#include "engine/ui/scroll/UIScrollView.h"
#include "player/InitSettingParameter.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "sound/SoundManager.h"
#include "ui/boot/SoftwareReset.h"
#include "ui/dialog/DialogManager.h"
#include "ui/setting/LocalPushManager.h"
#include "ui/setting/PartsSystemSettingVolume.h"
#include "ui/setting/PartsToggleSetting.h"
#include "ui/setting/SettingDialogs.h"
#include "ui/setting/StoredChoice.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/TabObject.h"

FIELDS(PartsDialogSystemSetting, tabObject, systemTab, volumeTab, battleTab, notifyTab, scrollViewList,
       partsOrientation, partsVoiceAssetDownload, partsMovieQuality, partsApplySkinOtherUser,
       partsGachaDummyDownloadBar, partsPurchaseAlert, partsSupportGetManaNotify, partsUnreadStory, partsMyParty,
       partsSameCharaSetting, partsVoiceAssetDownloadWarning, partsMovieQualityWarning, partsSupportGetManaNotifyText,
       partsVolume, partsSettingBattle, partsFavoritePushNotif, partsStamina, partsRoomItemSkipTicket,
       partsRoomItemSnapTable, partsRoomItemPotion, partsRoomItemGold, partsRoomItemAll)

using Save = SaveDataManager;
// The toggles deal in plain indexes, so the enum's values are made ints to compare with them.
constexpr int ON = static_cast<int>(SystemSettingDefine::eTypeButtonState::ON);
constexpr int OFF = static_cast<int>(SystemSettingDefine::eTypeButtonState::OFF);

// Storing also tells QualityManager, which would otherwise go on with the former choice.
static constexpr StoredChoice VOICE_DOWNLOAD{
    FIRST_IS_TRUE<&Save::DownloadVoiceAsset, &Save::SetDownloadVoiceAsset>.Read,
    [](Save& save, int index) {
        FIRST_IS_TRUE<&Save::DownloadVoiceAsset, &Save::SetDownloadVoiceAsset>.Store(save, index);
        QualityManager::SetVoiceDataAvailable(index == ON);
    },
};

// The first place, index 0, stands for Level_2, the other for Level_1.
static constexpr StoredChoice MOVIE_QUALITY{
    FIRST_IS_TRUE<&Save::MovieQualityDownload, &Save::SetMovieQualityDownload>.Read,
    [](Save& save, int index) {
        FIRST_IS_TRUE<&Save::MovieQualityDownload, &Save::SetMovieQualityDownload>.Store(save, index);
        QualityManager::SetMovieQualityLevel(index == 0 ? MovieQualityLevel::Level_2 : MovieQualityLevel::Level_1);
    },
};

static constexpr StoredChoice GACHA_BAR{
    PLACE<&Save::GachaDummyDownloadBarState, &Save::SetGachaDummyDownloadBarState>.Read,
    [](Save& save, int index) {
        save.SetGachaDummyDownloadBarState(index);
        save.SetGachaDummyDownloadBarFirstSetting(true);   // the gacha needn't ask any more
    },
};

// The toggle and the warning are pointers to members, so one static table serves whichever dialog
// is open; this->*row.toggle finds its own toggle. A row without a warning is stored on closing
// without a question.
struct PartsDialogSystemSetting::Row {
    Ref<PartsToggleSetting> PartsDialogSystemSetting::* toggle;
    StoredChoice choice;
    Ref<CustomUILabel> PartsDialogSystemSetting::* warning = nullptr;   // of those that need a restart
};

#define ROW(toggle, ...) {&PartsDialogSystemSetting::toggle, __VA_ARGS__}
const PartsDialogSystemSetting::Row PartsDialogSystemSetting::ROWS[] = {
    ROW(partsOrientation, PLACE<&Save::ScreenRotation, &Save::SetScreenRotation>),
    ROW(partsVoiceAssetDownload, VOICE_DOWNLOAD, &PartsDialogSystemSetting::partsVoiceAssetDownloadWarning),
    ROW(partsMovieQuality, MOVIE_QUALITY, &PartsDialogSystemSetting::partsMovieQualityWarning),
    ROW(partsApplySkinOtherUser,
        FIRST_IS_TRUE<&Save::ApplySkinSettingsFromOtherUsers, &Save::SetApplySkinSettingsFromOtherUsers>),
    ROW(partsGachaDummyDownloadBar, GACHA_BAR),
    ROW(partsPurchaseAlert, FIRST_IS_TRUE<&Save::PurchaseAlertIndicate, &Save::SetPurchaseAlertIndicate>),
    ROW(partsSupportGetManaNotify,
        FIRST_IS_TRUE<&Save::ClanSupportGetManaDialogDisplay, &Save::SetClanSupportGetManaDialogDisplay>),
    ROW(partsUnreadStory, FIRST_IS_TRUE<&Save::UnreadStoryDialogDisplay, &Save::SetUnreadStoryDialogDisplay>),
    ROW(partsMyParty,
        FIRST_IS_TRUE<&Save::MyPartyNotificationDialogDisplay, &Save::SetMyPartyNotificationDialogDisplay>),
    ROW(partsSameCharaSetting, FIRST_IS_TRUE<&Save::PartySameCharaPossible, &Save::SetPartySameCharaPossible>),
    ROW(partsFavoritePushNotif, PLACE<&Save::NotificationFavoriteCharaPush, &Save::SetNotificationFavoriteCharaPush>),
    ROW(partsStamina, PLACE<&Save::NotificationStamina, &Save::SetNotificationStamina>),
    ROW(partsRoomItemSkipTicket,
        PLACE<&Save::NotificationRoomItemSkipTicket, &Save::SetNotificationRoomItemSkipTicket>),
    ROW(partsRoomItemSnapTable, PLACE<&Save::NotificationRoomItemStamina, &Save::SetNotificationRoomItemStamina>),
    ROW(partsRoomItemPotion, PLACE<&Save::NotificationRoomItemPotion, &Save::SetNotificationRoomItemPotion>),
    ROW(partsRoomItemGold, PLACE<&Save::NotificationRoomItemGold, &Save::SetNotificationRoomItemGold>),
    ROW(partsRoomItemAll, PLACE<&Save::NotificationRoomItemAll, &Save::SetNotificationRoomItemAll>),
};
#undef ROW

ParamDialogSystemSetting::ParamDialogSystemSetting(eSystemSettingTab tab)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_SYSTEM_SETTING), TabType(tab)
{
}

void Dialogs::OpenSystemSettingDialog(eSystemSettingTab tab)
{
    auto param = MakeShared<ParamDialogSystemSetting>(tab);
    param->SetTitle(eTextId::VIEW_MENU_TOP_SYSTEM);
    param->SetOneButtonParam(eTextId::CLOSE, false);
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::UNIT_PROFILE, param);
}

void PartsDialogSystemSetting::InitOnAwake()
{
    tabObject->SetTabButtonCallback(Bind(this, &PartsDialogSystemSetting::ShowPage));
}

void PartsDialogSystemSetting::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogSystemSetting>();
    // A param of another kind leaves the dialog as it is.
    if (!param)
        return;
    auto user = UserData::Instance();
    for (const Row& row : ROWS) {
        Ref<PartsToggleSetting> toggle = this->*row.toggle;
        // The toggle itself is bound as the first argument, so a single handler serves all rows
        // and still knows which one was touched.
        toggle->InitParam(row.choice.Read(*saveDataMgr), Bind(this, &PartsDialogSystemSetting::OnChosen, toggle));
    }
    partsSettingBattle.Init();
    partsVolume->Init();
    // Compares the toggles with the save data, so it must follow the loop that sets them.
    UpdateWarnings();

    // Where this toggle is hidden, Store passes over it, and the saved setting stays as it was.
    partsSameCharaSetting->sceneObject->SetActive(user && user->IsSameCharaHave);
    // Without a user, the settings from the server or a clan part in them, the text shows a border
    // of 0.
    Shared<ClanSetting> clan = user && user->InitSettingParameter ? user->InitSettingParameter->ClanSetting : nullptr;
    partsSupportGetManaNotifyText->SetText(eTextId::SUPPORT_GET_GOLD_NOTIFICATION_TEXT,
                                           clan ? clan->NotifySupportGoldBorder : 0);
    tabObject->SetSelectedTab(static_cast<int>(param->TabType));
    ShowPage(tabObject->CurSelectedTab());
}

// The scroll views have panels of their own, which must lie one above the dialog: at a depth of 10
// they get 11.
void PartsDialogSystemSetting::SetDepth(int depth)
{
    for (const auto& view : scrollViewList) {
        auto panel = view->GetComponent<UIPanel>();
        panel->SetDepth(depth + 1);
        panel->SetSortingOrder(depth + 1);
    }
}

void PartsDialogSystemSetting::ShowPage(int tab)
{
    // The order must match the tab's indexes: tab 2 shows battleTab and hides the other three.
    const Ref<SceneObject> pages[] = {systemTab, volumeTab, battleTab, notifyTab};
    for (int i = 0; i < std::ssize(pages); i++)
        pages[i]->SetActive(i == tab);
    // Runs after the pages are switched, since only a view that is now active is laid out. The
    // table is arranged first, so that the scroll position is reset against its final size.
    for (const auto& view : scrollViewList)
        if (view->sceneObject->IsActive()) {
            view->sceneObject->GetComponentInChildren<UITable>()->Reposition();
            view->ResetPosition();
        }
}

void PartsDialogSystemSetting::UpdateWarnings()
{
    // Only turning the voices on, from a saved OFF, needs a restart. Turning them off shows no
    // warning and is stored on closing like the rest.
    bool fetchesVoices = partsVoiceAssetDownload->Selected() == ON && VOICE_DOWNLOAD.Read(*saveDataMgr) == OFF;
    partsVoiceAssetDownloadWarning->SetActive(fetchesVoices);
    // Here a change in either direction warns, and going back to the saved choice takes the
    // warning away.
    partsMovieQualityWarning->SetActive(partsMovieQuality->Selected() != MOVIE_QUALITY.Read(*saveDataMgr));
}

void PartsDialogSystemSetting::OnChosen(Ref<PartsToggleSetting> toggle, int index)
{
    // Comes before the check for ON, because switching something off can also bring or remove a
    // warning.
    UpdateWarnings();
    if (index != ON)
        return;
    // One notification for everything in the room, or one for each thing: never both.
    List<Ref<PartsToggleSetting>> things{partsRoomItemSkipTicket, partsRoomItemSnapTable, partsRoomItemPotion,
                                         partsRoomItemGold};
    // Turning on the gold, for instance, turns off the one for everything. If SelectToggle reports
    // back here, its OFF ends at the check above, so the two sides can't call each other in a
    // circle.
    if (things.Contains(toggle))
        partsRoomItemAll->SelectToggle(OFF);
    if (toggle == partsRoomItemAll)
        for (const auto& thing : things)
            thing->SelectToggle(OFF);
}

// Skips a hidden toggle and an unchanged one, so the extra steps in a choice's Store run only on a
// real change. IsActiveSelf asks about the toggle alone; the toggles on pages that aren't showing
// still count.
void PartsDialogSystemSetting::Store(const Row& row)
{
    const PartsToggleSetting& toggle = *(this->*row.toggle);
    if (toggle.sceneObject->IsActiveSelf() && toggle.Selected() != row.choice.Read(*saveDataMgr))
        row.choice.Store(*saveDataMgr, toggle.Selected());
}

// Everything is kept but what needs a restart: that asks first.
void PartsDialogSystemSetting::StartHide()
{
    bool needsRestart = false;
    for (const Row& row : ROWS) {
        // The visible warning is itself the mark that a restart is due, so UpdateWarnings must
        // have run since the last choice.
        if (row.warning && (this->*row.warning)->sceneObject->IsActiveSelf())
            needsRestart = true;
        else
            Store(row);
    }
    partsSettingBattle.SaveBattleSetting();
    soundMgr->SaveSoundParam();
    // Must follow the loop above, since the planning reads the notification toggles from the save
    // data. The cache is enough: the settings change which notifications come, not when things are
    // full.
    LocalPushManager::Instance()->RequestLocalNotificationsFromCache();   // saves all that was set here
    partsVolume->RemoveCueSheet();
    // If the player refuses, the voice and movie settings keep their saved values, as the loop
    // above left them out.
    if (needsRestart)
        dialogMgr->OpenConfirm(ConstText::Name(eTextId::DATA_SETTINGCHANGE_CONFIRM),
                               ConstText::Name(eTextId::DATA_SETTINGCHANGE_CONFIRM_DESCRIPTION),
                               Bind(this, &PartsDialogSystemSetting::StoreAndRestart),
                               {.firstAlert = ConstText::Name(eTextId::DATA_SETTINGCHANGE_CONFIRM_WARN2),
                                .secondAlert = ConstText::Name(eTextId::DATA_SETTINGCHANGE_CONFIRM_WARN1)});
}

// Runs only after the player agrees. Both rows with a warning are tried, but Store passes over the
// one that hasn't changed.
void PartsDialogSystemSetting::StoreAndRestart()
{
    for (const Row& row : ROWS)
        if (row.warning)
            Store(row);
    // These rows were stored after StartHide had done its saving, so they need their own save, and
    // it must come before the restart.
    saveDataMgr->Save();
    SoftwareReset::setAction();
    SoftwareReset::exec();
}
