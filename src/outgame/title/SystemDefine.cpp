/*
 * Opens the splash view through ViewManager, whose instance must already stand.
 */
#include "outgame/title/SystemDefine.h"

#include "ui/screen/ViewManager.h"

void SystemDefine::StartSplash() { ViewManager::Instance()->ChangeView(eViewId::SPLASH, false); }
