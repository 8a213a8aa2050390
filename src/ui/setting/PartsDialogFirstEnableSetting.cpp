/*
 * Asks once whether the favourite character may speak the notifications. The opener fills a param
 * with the texts, the dialog shows them and writes the player's choice back into that param, and
 * the callback after hiding stores the choice, marks the question as asked and plans the
 * notifications again.
 */
#include "ui/setting/PartsDialogFirstEnableSetting.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/setting/PartsToggleSetting.h"
#include "ui/setting/SettingDialogs.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogFirstEnableSetting, toggleSameSetting, mainText, sectionTitle, sectionText, leftToggleText,
       rightToggleText, settingAlert)

ParamDialogFirstEnableSetting::ParamDialogFirstEnableSetting()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_FIRST_ENABLE_SETTING)
{
}

void Dialogs::OpenFirstSettingEnableFavoriteCharaPushNotifyDialog(Action<> finishHideCallback)
{
    // Already answered: the caller's next step runs at once, so it can rely on the callback either
    // way.
    if (SaveDataManager::Instance()->IsAlreadySetNotificationFavoriteChara()) {
        finishHideCallback();
        return;
    }
    auto param = MakeShared<ParamDialogFirstEnableSetting>();
    param->SetTitle(eTextId::NOTIF_TITLE_FAVORITE_CHARA);
    param->SetOneButtonParam(eTextId::SETTING, true);
    param->MainText = ConstText::Name(eTextId::NOTIF_FIRST_SETTING_FAVORITE_CHARA);
    param->SectionTitle = ConstText::Name(eTextId::NOTIF_SETTING_FAVORITE_CHARA);
    param->SectionText = ConstText::Name(eTextId::NOTIF_DETAIL_FAVORITE_CHARA_NEWLINE);
    param->LeftToggleText = ConstText::Name(eTextId::ON);
    param->RightToggleText = ConstText::Name(eTextId::OFF);
    param->ToggleAlertText = ConstText::Name(eTextId::GACHA_DLBAR_INFO3);
    // The param owns this callback, so the callback holds only a bare pointer to it; a Shared one
    // would make the param keep itself alive.
    param->FinishHideCallback = Bind(DialogManager::Instance(), [answer = param.Get(), finishHideCallback] {
        SaveDataManager::Instance()->SetIsAlreadySetNotificationFavoriteChara(true);
        SaveDataManager::Instance()->SetNotificationFavoriteCharaPush(static_cast<int>(answer->SettingState));
        SaveDataManager::Instance()->Save();
        // Comes after the answer is stored, because the title, words and picture of a notification
        // depend on it.
        UserUtil::RescheduleLocalPushNotifyByFavoriteUnitIdChange(UserData::Instance()->UserInfo->FavoriteUnitId);
        finishHideCallback();
    });
    DialogManager::Instance()->OpenMiddleCommon(eDialogId::FIRST_ENABLE_SETTING, param);
}

void PartsDialogFirstEnableSetting::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogFirstEnableSetting>();
    mainText->SetText(param->MainText);
    sectionTitle->SetText(param->SectionTitle);
    sectionText->SetText(param->SectionText);
    leftToggleText->SetText(param->LeftToggleText);
    rightToggleText->SetText(param->RightToggleText);
    settingAlert->SetText(param->ToggleAlertText);
    // Holds the param itself, so the choice lands in the object that the callback after hiding
    // reads. Until then nothing is saved.
    toggleSameSetting->InitParam(static_cast<int>(param->SettingState), Bind(this, [param](int index) {
        param->SettingState = static_cast<SystemSettingDefine::eTypeButtonState>(index);
    }));
}
