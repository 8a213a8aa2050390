// The player's settings.
#pragma once

#include "engine/base/Callback.h"

enum class eBattleCategory : int;
enum class eSystemSettingTab : int;

namespace Dialogs {

void OpenDownloadProgressShowSetting(bool isFirstSetting, Action<> closeCallback);   // of the gacha
void OpenSystemSettingDialog(eSystemSettingTab tab);
void OpenSystemSettingBattleDialog(eBattleCategory battle);
void OpenFirstSettingEnableFavoriteCharaPushNotifyDialog(Action<> finishHideCallback);   // until it was answered

}
