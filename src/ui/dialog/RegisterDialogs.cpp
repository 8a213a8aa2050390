#include "ui/dialog/RegisterDialogs.h"

#include "ui/dialog/DialogCommonAbstract.h"
#include "ui/dialog/DialogFocusObject.h"
#include "ui/dialog/DialogFundationObject.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/DialogPullDownPrein.h"
#include "ui/dialog/DialogSamples.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"
#include "ui/dialog/PartsDialogAlerts.h"
#include "ui/dialog/PartsDialogCommonText.h"
#include "ui/dialog/PartsDialogDarkFilter.h"
#include "ui/dialog/PartsPulldownElement.h"

void RegisterDialogs()
{
    REGISTER(DialogCommonBig);
    REGISTER(DialogCommonFullSize);
    REGISTER(DialogCommonMiddle);
    REGISTER(DialogCommonSmall);
    REGISTER(DialogCommonWide);
    REGISTER(DialogCommonWideSmall);
    REGISTER(DialogFocusObject);
    REGISTER(DialogFundationObject);
    REGISTER(DialogManager);
    REGISTER(DialogPullDown);
    REGISTER(DialogPullDownPrein);
    REGISTER(PartsDialogBulkConfirm);
    REGISTER(PartsDialogCommonAlertOnly);
    REGISTER(PartsDialogCommonText);
    REGISTER(PartsDialogDarkFilter);
    REGISTER(PartsDialogUpAlertCommonText);
    REGISTER(PartsPulldownElement);
    REGISTER(PullDownScrollController);

    DialogSamples::AddScriptStep();
    SAMPLE_DIALOG(OpenConfirm(DialogConfirm::eType::MOVIE_DOWNLOAD, nullptr));
    SAMPLE_DIALOG(OpenSubmit(DialogSubmit::eType::NETWORK_ERROR_PLEASE_RETRY));
    SAMPLE_DIALOG(OpenFrontSubmit("Title", "Message", {.alert = "Alert"}));
    SAMPLE_DIALOG(OpenFocus(nullptr, {}));
    SAMPLE_DIALOG(OpenGameExit());
}
