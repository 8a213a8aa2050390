#include "ui/setting/RegisterSetting.h"

#include "data/eBattleCategory.h"
#include "ui/dialog/DialogSamples.h"
#include "ui/setting/LocalPushManager.h"
#include "ui/setting/PartsDialogDownloadProgressShowSetting.h"
#include "ui/setting/PartsDialogFirstEnableSetting.h"
#include "ui/setting/PartsDialogSystemSetting.h"
#include "ui/setting/PartsDialogSystemSettingBattle.h"
#include "ui/setting/PartsSettingTwoButtons.h"
#include "ui/setting/PartsSystemSettingVolume.h"
#include "ui/setting/PartsToggleSetting.h"
#include "ui/setting/SettingDialogs.h"

void RegisterSetting()
{
    REGISTER(LocalPushManager);
    REGISTER(PartsDialogDownloadProgressShowSetting);
    REGISTER(PartsDialogFirstEnableSetting);
    REGISTER(PartsDialogSystemSetting);
    REGISTER(PartsDialogSystemSettingBattle);
    REGISTER(PartsSettingTwoButtons);
    REGISTER(PartsSystemSettingVolume);
    REGISTER(PartsToggleSetting);

    SAMPLE_DIALOG(OpenSystemSettingDialog(eSystemSettingTab::CONFIG));
    SAMPLE_DIALOG(OpenSystemSettingBattleDialog(eBattleCategory::ARENA));
    SAMPLE_DIALOG(OpenDownloadProgressShowSetting(true, nullptr));
    SAMPLE_DIALOG(OpenFirstSettingEnableFavoriteCharaPushNotifyDialog(nullptr));
}
