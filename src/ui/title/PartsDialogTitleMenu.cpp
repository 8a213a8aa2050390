/*
 * Opens the small menu of the title and serves its buttons. Three of them lead to the plain dialog
 * of PendingPages; clearing the cache asks first and then restarts the game. No file is deleted
 * here: ClearCache only leaves a mark in the saved data, which has to be stored before the
 * restart.
 */
#include "ui/title/PartsDialogTitleMenu.h"

#include "core/Toolbox.h"
#include "core/boot/SoftwareReset.h"
#include "core/device/CustomPreference.h"
#include "core/device/QualityManager.h"
#include "core/save/SaveDataManager.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/PartsDialogCommonText.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/LoadingManager.h"
#include "ui/text/ConstText.h"
#include "ui/text/TextId.h"
#include "ui/title/PendingPages.h"
#include "ui/title/StayAwake.h"

FIELDS(PartsDialogTitleMenu, btnInfo, btnCacheClear, btnInquiry, btnDownload)

ParamDialogTitleMenu::ParamDialogTitleMenu() : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_TITLE_MENU) {}

void DialogManager::OpenTitleMenu()
{
    auto param = MakeShared<ParamDialogTitleMenu>();
    param->SetTitle(eTextId::MENU);
    param->SetOneButtonParam(eTextId::CANCEL, false);
    OpenSmallCommon(eDialogId::TITLE_MENU, param);
}

void PartsDialogTitleMenu::InitOnAwake()
{
    btnInfo->onClick = {Bind(this, &PartsDialogTitleMenu::onClickInfo)};
    btnCacheClear->onClick = {Bind(this, &PartsDialogTitleMenu::onClickCacheClear)};
    btnInquiry->onClick = {Bind(this, &PartsDialogTitleMenu::onClickInquiry)};
    btnDownload->onClick = {Bind(this, &PartsDialogTitleMenu::onClickDownload)};
}

void PartsDialogTitleMenu::onClickInfo() { PendingPages::Open(eTextId::NOTICE); }
void PartsDialogTitleMenu::onClickInquiry() { PendingPages::Open(eTextId::CONTACT_US); }
void PartsDialogTitleMenu::onClickDownload() { PendingPages::Open(eTextId::ALL_DOWNLOAD); }

void PartsDialogTitleMenu::onClickCacheClear()
{
    // ClearCache is handed over as the callback of the question, so the tap on the menu's button
    // changes nothing by itself.
    dialogMgr->OpenConfirm(eDialogSize::Middle, ConstText::Name(eTextId::CACHE_CLEAR_TITLE),
                           ConstText::Name(eTextId::CACHE_CLEAR_DESCRIPTION),
                           Bind(this, &PartsDialogTitleMenu::ClearCache));
}

// The next start deletes the files, before anybody has opened one.
void PartsDialogTitleMenu::ClearCache()
{
    saveDataMgr->SetDataFileCacheClear(true);
    // The mark has to be written out before the reset, or the next start wouldn't find it.
    saveDataMgr->Save();
    dialogMgr->CloseAll();
    // These calls are static and need nothing of this dialog, which CloseAll closes along with the
    // others.
    SoftwareReset::setAction();
    SoftwareReset::exec();
}
