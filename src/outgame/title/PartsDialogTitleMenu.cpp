/*
 * Opens the title's menu and runs its actions. Notices and inquiries just open other dialogs,
 * while clearing the cache and downloading everything end in a software reset. The download runs
 * as two routines: the first brings in the lists and asks with the size, the second fetches what
 * is missing once the player agrees. Both block input and show the loading bar while they work,
 * and take both away before a dialog opens.
 */
#include "outgame/title/PartsDialogTitleMenu.h"

#include "core/Toolbox.h"
#include "core/device/CustomPreference.h"
#include "core/device/QualityManager.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "outgame/support/SupportDialogs.h"
#include "outgame/title/StayAwake.h"
#include "outgame/title/TitleDialogs.h"
#include "outgame/web/WebDialogs.h"
#include "player/SaveDataManager.h"
#include "resource/AssetBundleEditorTag.h"
#include "resource/AssetManager.h"
#include "resource/ResourceId.h"
#include "ui/boot/SoftwareReset.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/PartsDialogCommonText.h"
#include "ui/download/DownloadManager.h"
#include "ui/download/DownloadUtil.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/LoadingManager.h"

FIELDS(PartsDialogTitleMenu, btnInfo, btnCacheClear, btnInquiry, btnDownload)

ParamDialogTitleMenu::ParamDialogTitleMenu() : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_TITLE_MENU) {}

void Dialogs::OpenTitleMenu()
{
    auto param = MakeShared<ParamDialogTitleMenu>();
    param->SetTitle(eTextId::MENU);
    param->SetOneButtonParam(eTextId::CANCEL, false);
    DialogManager::Instance()->OpenSmallCommon(eDialogId::TITLE_MENU, param);
}

// Unless the player wants them.
static void LeaveOutVoices()
{
    // Has to run before the size is summed and before missing files are listed, or voices the
    // player does without would still count. That is why both routines call it ahead of those
    // steps.
    if (!QualityManager::GetVoiceDataAvailable())
        Toolbox::AssetManager->setIsRedownloadAll("v/", false);
}

void PartsDialogTitleMenu::InitOnAwake()
{
    btnInfo->onClick = {Bind(this, &PartsDialogTitleMenu::onClickInfo)};
    btnCacheClear->onClick = {Bind(this, &PartsDialogTitleMenu::onClickCacheClear)};
    btnInquiry->onClick = {Bind(this, &PartsDialogTitleMenu::onClickInquiry)};
    btnDownload->onClick = {Bind(this, &PartsDialogTitleMenu::onClickDownload)};
}

void PartsDialogTitleMenu::onClickInfo() { Dialogs::OpenWebInformation(); }
void PartsDialogTitleMenu::onClickInquiry() { Dialogs::OpenInquiry(nullptr); }
void PartsDialogTitleMenu::onClickDownload() { StartRoutine(openDownloadDialogRoutine()); }

void PartsDialogTitleMenu::onClickCacheClear()
{
    dialogMgr->OpenConfirm(eDialogSize::Middle, ConstText::Name(eTextId::CACHE_CLEAR_TITLE),
                           ConstText::Name(eTextId::CACHE_CLEAR_DESCRIPTION),
                           Bind(this, &PartsDialogTitleMenu::ClearCache));
}

// The next start deletes the files, before anybody has opened one.
void PartsDialogTitleMenu::ClearCache()
{
    saveDataMgr->SetDataFileCacheClear(true);
    // Saved before the reset, so that the request outlives it.
    saveDataMgr->Save();
    dialogMgr->CloseAll();
    SoftwareReset::setAction();
    SoftwareReset::exec();
}

// The lists of files come first: they tell how much is missing.
Routine PartsDialogTitleMenu::openDownloadDialogRoutine()
{
    auto& observer = Toolbox::AssetManager->ObserveManager;
    blockLayerMgr->SetBlockCommon(true);
    observer.InitializeStatus(1, 0, 1, 0, 0);
    loadingMgr->SetActiveStatusOnLoadingBarTitle(true, true);
    co_await downloadMgr->InitializeAssets(AssetBundleEditorTag::strCommonShaderName);
    observer.codeStep.StepCodeCountAdd();
    co_await NextFrame();   // the full bar is seen
    co_await NextFrame();
    loadingMgr->SetActiveStatusOnLoadingBarTitle(false, false);
    LeaveOutVoices();
    // The block is lifted before the question, or the player could not press its buttons.
    blockLayerMgr->SetBlockCommon(false);

    std::string size =
        DownloadUtil::MakeDownloadDataSizeStringFromBytes(DownloadManager::GetDownloadTotalSizeCommonAll());
    dialogMgr->OpenConfirm(ConstText::Name(eTextId::ALL_DOWNLOAD), ConstText::Name(eTextId::ALL_DOWNLOAD_TEXT) + size,
                           Bind(this,
                                [this] {
                                    dialogMgr->StartRoutine(runDownloadRoutine());   // goes on without the menu
                                    dialogMgr->CloseAll();
                                }),
                           {.onCancel = Bind(this, [] { Toolbox::AssetManager->ClearAssetCacheAssetBundle(); })});
}

Routine PartsDialogTitleMenu::runDownloadRoutine()
{
    auto& observer = Toolbox::AssetManager->ObserveManager;
    blockLayerMgr->SetBlockCommon(true);
    // Stays true across the whole download and falls just before the input block is lifted.
    observer.isStillInProcess = true;
    observer.InitializeDownloadStatus();
    loadingMgr->SetActiveStatusOnLoadingBarTitle(true, false);
    LeaveOutVoices();
    CustomPreference::createResourcePath();
    downloadMgr->CheckAssetDiffList(AssetBundleEditorTag::ARRAY_DOWNLOAD_CATEGORY_COMMON);
    // When nothing is missing the download is skipped, but the finishing message and the reset
    // still follow.
    if (downloadMgr->IsNeedDownload()) {
        // Lives in the routine's frame across the wait and ends with this block, so the earlier
        // sleep setting returns once the download is over, before the message waits for the
        // player.
        StayAwake untilThere;
        co_await downloadMgr->DifferentalDownload(nullptr);
    }
    loadingMgr->SetActiveStatusOnLoadingBarTitle(false, false);
    observer.isStillInProcess = false;
    blockLayerMgr->SetBlockCommon(false);
    // The reset hangs on closing, so the player can read the message first and the game then
    // starts over.
    dialogMgr->OpenSubmit(ConstText::Name(eTextId::ALL_DOWNLOAD), ConstText::Name(eTextId::ALL_DOWNLOAD_FINISH_TEXT),
                          {.onClose = &SoftwareReset::exec});
}
