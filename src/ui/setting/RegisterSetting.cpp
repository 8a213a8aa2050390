/*
 * Passes the settings' manager, dialogs and widgets to REGISTER, one line for each type.
 */
#include "ui/setting/RegisterSetting.h"

#include "ui/setting/LocalPushManager.h"
#include "ui/setting/PartsDialogDownloadProgressShowSetting.h"
#include "ui/setting/PartsDialogFirstEnableSetting.h"
#include "ui/setting/PartsDialogSystemSetting.h"
#include "ui/setting/PartsDialogSystemSettingBattle.h"
#include "ui/setting/PartsSettingTwoButtons.h"
#include "ui/setting/PartsSystemSettingVolume.h"
#include "ui/setting/PartsToggleSetting.h"

void RegisterSetting()
{
    REGISTER(LocalPushManager);
    REGISTER(PartsDialogDownloadProgressShowSetting);
    REGISTER(PartsDialogFirstEnableSetting);
    REGISTER(PartsDialogSystemSetting);
    // PartsSettingBattle has no line of its own: it is a plain class without a base, held by value
    // in the dialogs that show it.
    REGISTER(PartsDialogSystemSettingBattle);
    REGISTER(PartsSettingTwoButtons);
    REGISTER(PartsSystemSettingVolume);
    REGISTER(PartsToggleSetting);
}
