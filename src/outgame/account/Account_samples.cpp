#include "outgame/account/AccountDialogs.h"
#include "ui/dialog/DialogSamples.h"

SAMPLE_DIALOG(OpenDialogSelectDataTransfer());
SAMPLE_DIALOG(OpenGetAccountLinkDataDialog());
SAMPLE_DIALOG(OpenDialogSelectTransferCodeProcess());
SAMPLE_DIALOG(OpenDialogInputTransferCode(true));
SAMPLE_DIALOG(OpenDialogInputTransferCode(false));
SAMPLE_DIALOG(OpenDataTransferByTransitionCode(true));
