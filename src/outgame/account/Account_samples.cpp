/*
 * Registers the account dialogs as samples, each with the arguments that lead to the wanted
 * variant.
 */
#include "outgame/account/AccountDialogs.h"
#include "ui/dialog/DialogSamples.h"

SAMPLE_DIALOG(OpenDialogSelectDataTransfer());
SAMPLE_DIALOG(OpenDialogSelectDataTransferPC());
SAMPLE_DIALOG(openProcessAccountLinkDialog());
// Needs true: with false it would open no dialog but start the takeover.
SAMPLE_DIALOG(openProcessAccountOverwriteDialog(true));
SAMPLE_DIALOG(showSocialAccountUnlinkComfirm());
SAMPLE_DIALOG(processDataTransferOrAccountLink());
SAMPLE_DIALOG(OpenMessageTest());
SAMPLE_DIALOG(OpenGetAccountLinkDataDialog());
SAMPLE_DIALOG(OpenDialogSelectTransferCodeProcess());
SAMPLE_DIALOG(OpenDialogInputTransferCode(true));
SAMPLE_DIALOG(OpenDialogInputTransferCode(false));
SAMPLE_DIALOG(OpenDataTransferByTransitionCode(true));
