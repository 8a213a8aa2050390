/*
 * Lists the support dialogs as samples, with nullptr wherever one takes a callback.
 */
#include "outgame/support/SupportDialogs.h"
#include "ui/dialog/DialogSamples.h"

SAMPLE_DIALOG(OpenAgeVerification(nullptr));
SAMPLE_DIALOG(OpenBirthdayResult(nullptr));
SAMPLE_DIALOG(OpenSupport());
SAMPLE_DIALOG(OpenAgreement(nullptr));
SAMPLE_DIALOG(OpenInquiry(nullptr));
