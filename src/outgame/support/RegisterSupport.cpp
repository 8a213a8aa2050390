#include "outgame/support/RegisterSupport.h"

#include "outgame/support/PartsDialogAgeVerification.h"
#include "outgame/support/PartsDialogAgreement.h"
#include "outgame/support/PartsDialogBulkSupportSmall.h"
#include "outgame/support/PartsDialogInquiry.h"
#include "outgame/support/SupportDialogs.h"
#include "ui/dialog/DialogSamples.h"

LaunchSetting<std::string> supportAddress("support-address", "support@localhost", "who gets the mails to the support");

void RegisterSupport()
{
    LaunchSettings::Add(supportAddress);
    REGISTER(PartsDialogAgeVerification);
    REGISTER(PartsDialogAgreement);
    REGISTER(PartsDialogBulkSupportSmall);
    REGISTER(PartsDialogInputBirthdayResult);
    REGISTER(PartsDialogInquiry);
    SAMPLE_DIALOG(OpenAgeVerification(nullptr));
    SAMPLE_DIALOG(OpenBirthdayResult(nullptr));
    SAMPLE_DIALOG(OpenSupport());
    SAMPLE_DIALOG(OpenAgreement(nullptr));
    SAMPLE_DIALOG(OpenInquiry(nullptr));
}
