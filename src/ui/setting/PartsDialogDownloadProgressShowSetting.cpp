/*
 * Opens the dialog with the single toggle for the gacha's loading bar, and ties that toggle to the
 * state in the save data.
 */
#include "ui/setting/PartsDialogDownloadProgressShowSetting.h"

#include "core/text/TextId.h"
#include "player/SaveDataManager.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/setting/PartsToggleSetting.h"
#include "ui/setting/SettingDialogs.h"

FIELDS(PartsDialogDownloadProgressShowSetting, loadProgressToggle)

ParamDialogDownloadProgressShowSetting::ParamDialogDownloadProgressShowSetting()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_DOWNLOAD_PROGRESS_SHOW_SETTING)
{
}

void Dialogs::OpenDownloadProgressShowSetting(bool isFirstSetting, Action<> closeCallback)
{
    // The first time, 0 is stored before the dialog opens, so InitializeParam reads it and the
    // toggle starts at its first place.
    if (isFirstSetting) {
        SaveDataManager::Instance()->SetGachaDummyDownloadBarState(0);
        SaveDataManager::Instance()->Save();
    }
    auto param = MakeShared<ParamDialogDownloadProgressShowSetting>();
    param->SetTitle(eTextId::GACHA_SETTING_TITLE);
    param->SetOneButtonParam(eTextId::SETTING, true, std::move(closeCallback));
    DialogManager::Instance()->OpenMiddleCommon(eDialogId::DOWNLOAD_PROGRESS_SHOW_SETTING, param);
}

void PartsDialogDownloadProgressShowSetting::InitializeParam(Shared<ParamDialogCommonAbstract>)
{
    // What the toggle reports goes straight into the save data, with no step on closing that
    // gathers the answer.
    loadProgressToggle->InitParam(saveDataMgr->GachaDummyDownloadBarState(),
                                  Bind(this, [this](int index) { saveDataMgr->SetGachaDummyDownloadBarState(index); }));
}
