#include "outgame/account/RegisterAccount.h"

#include "outgame/account/AccountDialogs.h"
#include "outgame/account/PartsDialogDataLink.h"
#include "outgame/account/PartsDialogTransitionCode.h"
#include "outgame/account/PartsLinkServices.h"
#include "outgame/account/SocialServiceUtility.h"
#include "ui/dialog/DialogSamples.h"

void RegisterAccount()
{
    REGISTER(PartsDialogDataLinkAccountMiddle);
    REGISTER(PartsDialogDataLinkInput);
    REGISTER(PartsDialogDataLinkInputMiddle);
    REGISTER(PartsDialogDataLinkSelectService);
    REGISTER(PartsDialogDataLinkUserInfo);
    REGISTER(PartsDialogDataLinkWarnMiddle);
    REGISTER(PartsDialogDataLinkselectPasswordMiddle);
    REGISTER(PartsLinkServices);
    REGISTER(SocialServiceUtility);
    SAMPLE_DIALOG(OpenDialogSelectDataTransfer());
    SAMPLE_DIALOG(OpenGetAccountLinkDataDialog());
    SAMPLE_DIALOG(OpenDialogSelectTransferCodeProcess());
    SAMPLE_DIALOG(OpenDialogInputTransferCode(true));
    SAMPLE_DIALOG(OpenDialogInputTransferCode(false));
    SAMPLE_DIALOG(OpenDataTransferByTransitionCode(true));
}
