/*
 * Offers two downloads of different size as a pair of tick boxes. A click reports the choice
 * through param's callback and then redraws ticks and footer; the dialog's own two buttons only
 * confirm or cancel. The caller therefore has to remember the last reported choice, since
 * okCallback carries none.
 */
#include "outgame/title/PartsDialogSelectionDownloadMethod.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "engine/ui/UISprite.h"
#include "outgame/title/TitleDialogs.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/download/DownloadUtil.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogSelectionDownloadMethod, downloadAllBtn, downloadOnlyTutorialBtn, downloadAllCheck,
       downloadOnlyTutorialCheck, footerLabel)

ParamDialogSelectionDownloadMethod::ParamDialogSelectionDownloadMethod(Action<bool> onSelect, int64_t allSize,
                                                                       int64_t tutorialSize)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_SELECTION_DOWNLOAD_METHOD),
      OnSelectDownloadMethod(std::move(onSelect)), DownloadAllSize(allSize), DownloadTutorial0Size(tutorialSize)
{
}

void Dialogs::OpenSelectionDownloadMethod(int64_t downloadAllSize, int64_t tutorialSize, Action<bool> callbackDownload,
                                          Action<> okCallback, Action<> cancelCallback)
{
    auto param = MakeShared<ParamDialogSelectionDownloadMethod>(callbackDownload, downloadAllSize, tutorialSize);
    param->SetTitle(eTextId::FNP_DOWNLOAD_METHOD_TITLE);
    param->SetTwoButtonParam(eTextId::CANCEL, std::move(cancelCallback), eTextId::FNP_SELECT, std::move(okCallback));
    // The opener waits for one of the two buttons, as ViewTitle::AskForDownloadMethod does, so the
    // back key must not close the dialog without an answer.
    param->IsCloseBackKey = false;
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::SELECTION_DOWNLOAD_METHOD, param);
}

void PartsDialogSelectionDownloadMethod::InitOnAwake()
{
    downloadAllBtn->onClick = {Bind(this, &PartsDialogSelectionDownloadMethod::Choose, true)};
    downloadOnlyTutorialBtn->onClick = {Bind(this, &PartsDialogSelectionDownloadMethod::Choose, false)};
}

void PartsDialogSelectionDownloadMethod::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    param = given.As<ParamDialogSelectionDownloadMethod>();
    // The first part is ticked without calling OnSelectDownloadMethod. A caller must start from
    // the same default, or confirming without a click would give something other than what is
    // shown.
    Show(false);
}

void PartsDialogSelectionDownloadMethod::Choose(bool isAll)
{
    param->OnSelectDownloadMethod(isAll);
    Show(isAll);
}

void PartsDialogSelectionDownloadMethod::Show(bool isAll)
{
    downloadAllCheck->SetActive(isAll);
    downloadOnlyTutorialCheck->SetActive(!isAll);
    // The sizes stay in bytes, 64 bits wide, and become text only for the footer.
    int64_t size = isAll ? param->DownloadAllSize : param->DownloadTutorial0Size;
    footerLabel->SetText(ConstText::Name(eTextId::FNP_ADD_DATA_DOWNLOAD) +
                         DownloadUtil::MakeDownloadDataSizeStringFromBytes(size));
}
