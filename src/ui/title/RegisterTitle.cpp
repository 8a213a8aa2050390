/*
 * Passes the title's views, dialogs and parts to REGISTER, then lists three of its dialogs as
 * samples with fixed arguments.
 */
#include "ui/title/RegisterTitle.h"

#include "ui/dialog/DialogSamples.h"
#include "ui/title/PartsAssetsDownload.h"
#include "ui/title/PartsDialogDownloadSetting.h"
#include "ui/title/PartsDialogSelectionDownloadMethod.h"
#include "ui/title/PartsDialogTitleAgreementConfirm.h"
#include "ui/title/PartsDialogTitleMenu.h"
#include "ui/title/PartsTitleUI.h"
#include "ui/title/TitleDialogs.h"
#include "ui/title/ViewAssetsDownload.h"
#include "ui/title/ViewSplash.h"
#include "ui/title/ViewTitle.h"

void RegisterTitle()
{
    REGISTER(PartsAssetsDownload);
    REGISTER(PartsDialogDownloadSetting);
    REGISTER(PartsDialogSelectionDownloadMethod);
    REGISTER(PartsDialogTitleAgreementConfirm);
    REGISTER(PartsDialogTitleMenu);
    REGISTER(PartsTitleUI);
    REGISTER(ViewAssetsDownload);
    REGISTER(ViewSplash);
    REGISTER(ViewTitle);

    // Samples are listed in the same function, so one call of RegisterTitle brings both.
    SAMPLE_DIALOG(OpenTitleMenu());
    SAMPLE_DIALOG(OpenAgreementConfirm(nullptr, nullptr));
    // The two amounts lie far apart: 5 << 20 is 5 * 1048576, or 5242880, against 187654321.
    SAMPLE_DIALOG(OpenSelectionDownloadMethod(187654321, 5 << 20, nullptr, nullptr, nullptr));
}
