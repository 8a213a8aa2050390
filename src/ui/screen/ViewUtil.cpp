/*
 * Loads the texts, then the common resources, and changes to the home screen only when those have
 * answered.
 */
#include "ui/screen/ViewUtil.h"

#include "core/dispatch/Answer.h"
#include "resource/ResourceCommon.h"
#include "resource/ResourceManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/text/ConstText.h"

Routine ViewUtil::CoroutineGotoLoginBonusOrHome()
{
    ResourceManager::Instance()->IsAllCommonAssetBundleDownloaded = true;
    ConstTextData::CreateInstanceAndLoadInitialize();
    Answer<> isLoaded;
    ResourceCommon::CreateInstanceAndLoadInitialize(isLoaded);
    // HOME uses these resources, so the change waits for them.
    co_await isLoaded;
    ViewManager::Instance()->ChangeView(eViewId::HOME);
}
