/*
 * Lists a sample call for each dialog that SettingDialogs.h declares.
 */
#include "data/eBattleCategory.h"
#include "ui/dialog/DialogSamples.h"
#include "ui/setting/PartsDialogSystemSetting.h"
#include "ui/setting/SettingDialogs.h"

SAMPLE_DIALOG(OpenSystemSettingDialog(eSystemSettingTab::CONFIG));
// An arena shows the locked frame rate with its warning.
SAMPLE_DIALOG(OpenSystemSettingBattleDialog(eBattleCategory::ARENA));
SAMPLE_DIALOG(OpenDownloadProgressShowSetting(true, nullptr));
SAMPLE_DIALOG(OpenFirstSettingEnableFavoriteCharaPushNotifyDialog(nullptr));
