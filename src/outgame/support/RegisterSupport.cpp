/*
 * Adds the support address to the launch settings and registers the dialog parts of this
 * directory, so that they are known by type. The address is "support@localhost" unless the launch
 * settings give another.
 */
#include "outgame/support/RegisterSupport.h"

#include "outgame/support/PartsDialogAgeVerification.h"
#include "outgame/support/PartsDialogAgreement.h"
#include "outgame/support/PartsDialogBulkSupportSmall.h"
#include "outgame/support/PartsDialogInquiry.h"

LaunchSetting<std::string> supportAddress("support-address", "support@localhost", "who gets the mails to the support");

void RegisterSupport()
{
    LaunchSettings::Add(supportAddress);
    REGISTER(PartsDialogAgeVerification);
    REGISTER(PartsDialogAgreement);
    REGISTER(PartsDialogBulkSupportSmall);
    REGISTER(PartsDialogInputBirthdayResult);
    REGISTER(PartsDialogInquiry);
}
